namespace Ardo.Engine;

/// <summary>Rotates a node about its vertical axis while the player drags over the component's own node.</summary>
public sealed class DragTurn : Component, IDrag
{
    /// <summary>The node to rotate; null for this component's own node.</summary>
    public Node? Target { get; set; }

    /// <summary>Speed of the rotation; 1 is half a degree per pixel.</summary>
    public float Speed { get; set; } = 1;

    public void OnDrag(Vector2 delta)
    {
        if (UiCamera.Touch is { } touch)
            touch.ClickNeedsRest = true;
        Node target = Target.Live() ?? Node;
        target.LocalRotation = SpaceMath.Euler(0, -0.5f * delta.X * Speed, 0) * target.LocalRotation;
    }
}
