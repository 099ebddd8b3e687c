namespace Ardo.Combat;

/// <summary>A panel that the player opens on the main screen. The back key closes it before anything else.</summary>
public interface IHudPanel
{
    /// <summary>Closes the panel. Returns false when it wasn't open.</summary>
    bool Close();
}
