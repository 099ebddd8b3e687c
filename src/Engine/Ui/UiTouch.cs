namespace Ardo.Engine;

/// <summary>One finger, or the mouse button, from the moment it came down; it may be kept and asked whether it still is.</summary>
public sealed class UiTouch
{
    internal UiTouch(int id, Vector2 position, UiCamera? camera)
    {
        (Id, Position, Start, Camera) = (id, position, position, camera);
        Pressed = true;
    }

    public int Id { get; }

    /// <summary>In pixels from the lower left of the window.</summary>
    public Vector2 Position { get; internal set; }

    /// <summary>Move since the last frame.</summary>
    public Vector2 Delta { get; internal set; }

    /// <summary>Move since it came down.</summary>
    public Vector2 TotalDelta => Position - Start;

    /// <summary>False once it was lifted, or lost its object.</summary>
    public bool Pressed { get; internal set; }

    /// <summary>What it came down on.</summary>
    public Node? Target { get; internal set; }

    /// <summary>Set while dragging by what moves under the finger: then a click needs a still one.</summary>
    public bool ClickNeedsRest { get; set; }

    /// <summary>It moved far enough to be no tap.</summary>
    public bool Dragging { get; internal set; }

    /// <summary>The camera that looks at its target.</summary>
    public UiCamera? Camera { get; }

    internal Vector2 Start { get; }

    /// <summary>It moved too far for a click that needs rest.</summary>
    internal bool Moved;

    /// <summary>It came down where something else had been clicked a moment before: it means nothing.</summary>
    internal bool Hasty;

    /// <summary>The list that moves with it, where its target itself takes no drags.</summary>
    internal ScrollView? Scroll;

    /// <summary>Where a line from the eye through a screen point meets the plane of an object, in the object's space.</summary>
    public Vector3 On(Node plane, Vector2? position = null) =>
        Camera?.Camera.RayAt(position ?? Position) is { } ray ? UiHit.OnPlane(ray, plane) ?? default : default;
}
