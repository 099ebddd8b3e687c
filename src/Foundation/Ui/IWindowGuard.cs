namespace Ardo.Ui;

/// <summary>A manager that asks the windows to keep still for a while; each answers the questions that are its own.</summary>
public interface IWindowGuard
{
    /// <summary>A guide leads the player, so the back key does nothing.</summary>
    bool IsGuide => false;

    /// <summary>The player is busy with a pet: the back key closes no window, and an empty stack shows no hidden one.</summary>
    bool IsCommuneAnimationPlay() => false;

    /// <summary>Whether the window may open now; whoever refuses it tells the player why.</summary>
    bool CanOpenUI(eUI_TYPE type) => true;

    /// <summary>A window opened: a guide may have waited for it.</summary>
    void CheckAndStartGuideQuest(eUI_TYPE type)
    {
    }
}
