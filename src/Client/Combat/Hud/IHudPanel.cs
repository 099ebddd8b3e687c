using Ardo.Ui;

namespace Ardo.Combat;

/// <summary>Something that the player opens on the screen of the game itself. The back key closes it first.</summary>
public interface IHudPanel
{
    /// <summary>Whether there was anything to close.</summary>
    bool Close();

    /// <summary>Goes back from whichever is open on the screen; false when none is.</summary>
    static bool CloseOpen() => UIManager.Instance?.Node.GetAll<IHudPanel>(below: true).Exists(static panel => panel.Close()) == true;
}
