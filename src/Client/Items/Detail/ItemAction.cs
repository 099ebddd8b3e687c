namespace Ardo.Items;

/// <summary>Something that the player can do with an item.</summary>
/// <param name="Word">Text of the button.</param>
/// <param name="Run">Runs the action.</param>
/// <param name="Enabled">Whether the action is possible now.</param>
/// <param name="IsMain">Whether this is the item's main action.</param>
/// <param name="Sign">Icon of the action; empty for the actions on the two buttons of the <see cref="ItemPage"/>.</param>
/// <param name="DisabledReason">Shown when the action is disabled; null when the reason is the class or level that the item requires.</param>
/// <param name="IsStop">Whether the main action ends something that is running, so that its button is red.</param>
public sealed record ItemAction(
    string Word, Action Run, bool Enabled = true, bool IsMain = false, string Sign = "", string? DisabledReason = null, bool IsStop = false)
{
    public bool IsWay => Sign != "";
}
