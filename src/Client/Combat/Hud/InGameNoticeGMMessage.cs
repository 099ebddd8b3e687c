namespace Ardo.Combat;

/// <summary>A line of its own for the announcements of the game's operators. Each scrolls across the screen once.</summary>
public sealed class InGameNoticeGMMessage : InGameNoticeItem
{
    protected override int Times => 1;
}
