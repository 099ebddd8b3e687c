namespace Ardo.Engine;

/// <summary>A touch or held mouse button, from its start to its end. The object may be kept to check <see cref="Pressed"/> later.</summary>
public sealed class UiTouch
{
    internal UiTouch(int id, Vector2 position, UiCamera? camera)
    {
        (Id, Position, Start, Camera) = (id, position, position, camera);
        Pressed = true;
    }

    public int Id { get; }

    /// <summary>Position in pixels from the lower left of the window.</summary>
    public Vector2 Position { get; internal set; }

    /// <summary>Movement in pixels since the last frame.</summary>
    public Vector2 Delta { get; internal set; }

    /// <summary>Movement in pixels since the start.</summary>
    public Vector2 TotalDelta => Position - Start;

    /// <summary>False after the touch has ended or its target has disappeared.</summary>
    public bool Pressed { get; internal set; }

    /// <summary>The node on which the touch started, or null.</summary>
    public Node? Target { get; internal set; }

    /// <summary>Set by components that move with a drag. The touch then only counts as a click if it has hardly moved.</summary>
    public bool ClickNeedsRest { get; set; }

    /// <summary>Whether the touch has moved far enough to be a drag.</summary>
    public bool Dragging { get; internal set; }

    /// <summary>The camera that shows the target.</summary>
    public UiCamera? Camera { get; }

    internal Vector2 Start { get; }

    /// <summary>Whether the touch has moved too far for a click if <see cref="ClickNeedsRest"/> is set.</summary>
    internal bool Moved;

    /// <summary>Whether the touch started too soon after a click at the same place and is ignored; see <see cref="MisclickGuard"/>.</summary>
    internal bool Hasty;

    /// <summary>The scroll view that moves with the touch if the target itself doesn't handle drags.</summary>
    internal ScrollView? Scroll;

    /// <summary>Returns the point on a node's plane, in the node's local space, that lies under the touch or under another screen position.</summary>
    public Vector3 On(Node plane, Vector2? position = null) =>
        Camera?.Camera.RayAt(position ?? Position) is { } ray ? UiHit.OnPlane(ray, plane) ?? default : default;
}
