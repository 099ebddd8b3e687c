namespace Ardo.Ui;

/// <summary>For buttons that only confirm that the player has read something. The keys that advance a dialogue also click these buttons.</summary>
public sealed class PressedByDialogKeys : Component
{
    // The player may still be pressing keys to skip the dialogue, so this button ignores them for a moment.
    protected override void OnEnabled() => UIManager.Instance?.ResetReadTime();
}
