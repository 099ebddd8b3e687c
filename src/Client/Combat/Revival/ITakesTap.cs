namespace Ardo.Combat;

/// <summary>A window that handles clicks on certain players itself, in place of <see cref="PlayerTap"/>.</summary>
public interface ITakesTap
{
    /// <summary>Called for a click on another player. Returns whether the window has handled the click.</summary>
    bool OnTap(int nInstantId);
}
