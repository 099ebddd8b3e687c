namespace Ardo.World;

/// <summary>Blocks all input while its node is active.</summary>
public sealed class InputBlocker : Component
{
    protected override void OnEnabled() => InputManager.Instance?.BlockInput(true, this);

    protected override void OnDisabled() => InputManager.Instance?.BlockInput(false, this);
}
