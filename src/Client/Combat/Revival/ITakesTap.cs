namespace Ardo.Combat;

/// <summary>A window that answers clicks on a figure itself.</summary>
public interface ITakesTap
{
    /// <summary>Called for a click on a player's figure. Returns whether the figure belongs to this window.</summary>
    bool OnTap(int nInstantId);
}
