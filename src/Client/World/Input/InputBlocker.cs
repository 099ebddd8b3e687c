namespace Ardo.World;

/// <summary>While its object shows, nobody can touch, press or run.</summary>
public sealed class InputBlocker : Component
{
    protected override void OnEnabled() => InputManager.Instance?.BlockInput(true, this);

    protected override void OnDisabled() => InputManager.Instance?.BlockInput(false, this);
}
