namespace Ardo.Engine;

/// <summary>Turns an object about its upright axis while the player drags over this one.</summary>
public sealed class DragTurn : Component, IDrag
{
    /// <summary>Its own object when none is set.</summary>
    public Node? Target { get; set; }

    /// <summary>Half a degree for each pixel, times this.</summary>
    public float Speed { get; set; } = 1;

    public void OnDrag(Vector2 delta)
    {
        if (UiCamera.Touch is { } touch)
            touch.ClickNeedsRest = true;
        Node target = Target.Live() ?? Node;
        target.LocalRotation = SpaceMath.Euler(0, -0.5f * delta.X * Speed, 0) * target.LocalRotation;
    }
}
