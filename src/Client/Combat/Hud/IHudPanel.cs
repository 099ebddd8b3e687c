namespace Ardo.Combat;

/// <summary>Something that the player opens on the screen of the game itself. The back key closes it first.</summary>
public interface IHudPanel
{
    /// <summary>Whether there was anything to close.</summary>
    bool Close();
}
