namespace Ardo.Commerce;

/// <summary>What the page of the running event opens with.</summary>
public static class PopupEventUI
{
    /// <param name="ForceOpen">Also when the player has put it away for today.</param>
    /// <param name="OneDay">The player may put it away for today.</param>
    public sealed record PopupEventParam(bool ForceOpen, string Url, bool OneDay);
}
