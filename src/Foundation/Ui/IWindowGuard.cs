namespace Ardo.Ui;

/// <summary>A manager that can block windows for a while.</summary>
public interface IWindowGuard
{
    /// <summary>Whether a tutorial is running; the back key then does nothing.</summary>
    bool IsGuide => false;

    /// <summary>
    /// Whether the animation of the player's pet with another player's pet is playing or about to start. Meanwhile the back key closes no window, and hidden
    /// windows stay hidden.
    /// </summary>
    bool IsCommuneAnimationPlay() => false;

    /// <summary>Whether the window may be opened now. A manager that returns false also tells the player why.</summary>
    bool CanOpenUI(eUI_TYPE type) => true;

    /// <summary>Called when a window has opened, since a tutorial may wait for it.</summary>
    void CheckAndStartGuideQuest(eUI_TYPE type)
    {
    }
}
