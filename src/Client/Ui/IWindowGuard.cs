namespace Ardo.Ui;

/// <summary>A manager that asks the windows to keep still for a while: a guide that leads the player, a zone that loads.</summary>
public interface IWindowGuard
{
    /// <summary>The back key does nothing.</summary>
    bool HoldsBackKey => false;

    /// <summary>The back key closes no window, and an empty stack shows no hidden one.</summary>
    bool HoldsWindows => false;

    /// <summary>A window opened: a guide may have waited for it.</summary>
    void CheckAndStartGuideQuest(eUI_TYPE type)
    {
    }
}
