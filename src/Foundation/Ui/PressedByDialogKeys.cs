namespace Ardo.Ui;

/// <summary>On a button that only wants to hear that one has read something: the keys that turn the pages of a talk press it, too.</summary>
public sealed class PressedByDialogKeys : Component
{
    // Whoever turns pages in haste hasn't seen what came after the last one.
    protected override void OnEnabled() => UIManager.Instance?.ResetReadTime();
}
