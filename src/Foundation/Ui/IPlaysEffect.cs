namespace Ardo.Ui;

/// <summary>A window that stays open after its effect has ended. Code that waits for the window should wait for the effect only.</summary>
public interface IPlaysEffect
{
    /// <summary>Whether the effect of the current page is playing or about to play.</summary>
    bool ChkPlayEffect();
}
