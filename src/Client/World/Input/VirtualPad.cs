namespace Ardo.World;

/// <summary>The move stick on the screen: it comes to the finger and gives the direction in which that lies.</summary>
public sealed class VirtualPad : Component, IPress, IDrag, IDoubleClick
{
    /// <summary>At or below this share of the pad's radius nothing moves.</summary>
    public const float MIN_WEIGHT = 0.2f;

    public Sprite m_Frame = null!;
    public Sprite m_Handle = null!;

    UiTouch? m_touch;

    /// <summary>To the right and up on the screen.</summary>
    public Vector2 Direction { get; private set; }

    /// <summary>How far the finger is from the middle: 1 is the rim.</summary>
    public float Weight { get; private set; }

    public bool Pressed { get; private set; }

    public bool BlockMove { get; private set; }

    public void Initialize() => Reset();

    public void SetBlockMove(bool bBlock)
    {
        BlockMove = bBlock;
        if (bBlock) Reset();
    }

    public void OnPress(bool pressed)
    {
        if (pressed == Pressed) return;
        Pressed = pressed;
        if (!pressed)
        {
            Reset();
            return;
        }
        m_touch = UiCamera.Touch;
        m_Frame.Active = m_Handle.Active = true;
        m_Frame.Node.LocalPosition = m_Handle.Node.LocalPosition = m_touch?.On(Node) ?? default;
    }

    /// <summary>The pad listens, so that no list around it scrolls.</summary>
    public void OnDrag(Vector2 delta)
    {
    }

    public void OnDoubleClick() => InputManager.Instance?.InputTurnbackCamera();

    protected override void Update()
    {
        if (!Pressed || m_touch is null) return;
        Node frame = m_Frame.Node;
        Vector3 way = m_touch.On(Node) - frame.LocalPosition;
        float radius = m_Frame.Width / 2f;
        Weight = way.Length() / radius;
        Vector3 unit = Space.Unit(way);
        Direction = new(unit.X, unit.Y);
        m_Handle.Node.LocalPosition = frame.LocalPosition + unit * Math.Min(way.Length(), radius);
        InputManager.Instance?.InputMoveDir(Weight > MIN_WEIGHT ? new(Direction.X, 0, Direction.Y) : Vector3.Zero, BlockMove);
    }

    protected override void OnDisabled() => OnPress(false);

    void Reset()
    {
        (Direction, Weight, m_touch) = (default, 0, null);
        m_Frame.Active = m_Handle.Active = false;
        InputManager.Instance?.InputMoveDir(Vector3.Zero, BlockMove);
    }
}
