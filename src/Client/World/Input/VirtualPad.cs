using Ardo.Data;

namespace Ardo.World;

/// <summary>The move stick on the screen: its knob goes after the finger and gives the direction in which the character runs.</summary>
public sealed class VirtualPad : Component, IPress, IDrag, IClick, IDoubleClick
{
    /// <summary>At or below this share of the pad's radius nothing moves.</summary>
    public const float MIN_WEIGHT = 0.2f;

    public Sprite m_Frame = null!;
    public Sprite m_Handle = null!;

    /// <summary>A floating pad is shown only under a finger.</summary>
    public bool m_HideUnUsed = true;

    /// <summary>Shown while the finger leads.</summary>
    public Node? m_OnPad;

    /// <summary>Marks around the ring, the first to the right, the others against the clock.</summary>
    public List<Node> m_DirectionGuides = [];

    /// <summary>Where the knob may go; without one it keeps to the ring.</summary>
    public Widget? m_MoveArea;

    Node m_frameTransform = null!, m_handleTransform = null!;
    Routine? m_coPress;
    EAnkType m_AnkType;
    IDisposable? m_onStop, m_onStatic;
    float m_fGuideRate;
    bool m_bNoReset;

    /// <summary>Whether the pad stays in its place or comes to the finger.</summary>
    public enum EAnkType
    {
        STATIC = 0,
        DYNAMIC = 1,
    }

    /// <summary>To the right and up on the screen.</summary>
    public Vector2 Direction { get; private set; }

    /// <summary>How far the finger is from the middle: 1 is the rim.</summary>
    public float Weight { get; private set; }

    public bool Pressed { get; private set; }

    /// <summary>Directions are shown, but nobody moves.</summary>
    public bool BlockMove { get; private set; }

    /// <summary>The knob, for a guide that shows how it is moved.</summary>
    public Node HandleTransform => m_handleTransform;

    public void Initialize()
    {
        m_AnkType = DataManager.Instance.Access<SystemOption>().IsStaticVirtualPad ? EAnkType.STATIC : EAnkType.DYNAMIC;
        (m_fGuideRate, Pressed, m_bNoReset) = (1f / Math.Max(m_DirectionGuides.Count, 1), false, false);
        m_onStop ??= MessageManager.Instance?.On<Message.GameVirtualPadStop>(_ => OnPress(false));
        m_onStatic ??= MessageManager.Instance?.On<Message.StaticVirtualPad>(message => OnStaticVirtualPad(message.bStaticVirtualPad));
        Reset();
    }

    /// <summary>Letting a pad go that was free anyway keeps the finger on it.</summary>
    public void SetBlockMove(bool bBlock)
    {
        m_bNoReset = !BlockMove && !bBlock;
        BlockMove = bBlock;
        Reset();
    }

    /// <summary>Takes the direction of another stick, so that all read one.</summary>
    public void UpdateMoveStick(Vector3 dir) => (Direction, Weight) = (new(dir.X, dir.Z), 0);

    /// <summary>The finger no longer leads; ring and knob stay for a guide to move them.</summary>
    public void StopAllCotasksNoReset() => m_coPress?.Stop();

    public void SetHandlePos(Vector3 localPos) => m_handleTransform.LocalPosition = localPos;

    public void OnPress(bool pressed)
    {
        if (pressed == Pressed) return;
        Pressed = pressed;
        if (!pressed || UiCamera.Touch is not { } touch)
        {
            Reset();
            return;
        }
        if (!OnSetInitPosition(touch)) return;
        m_Frame.Active = m_Handle.Active = true;
        m_OnPad?.Active = true;
        m_coPress = StartRoutine(coPress(touch));
    }

    /// <summary>The pad listens, so that no list around it scrolls.</summary>
    public void OnDrag(Vector2 delta)
    {
    }

    /// <summary>A tap that leads nowhere is meant for who stands behind the pad.</summary>
    public void OnClick()
    {
        if (UiCamera.Touch is { } touch) InputManager.Instance?.Tap(touch.Position);
    }

    public void OnDoubleClick() => InputManager.Instance?.InputTurnbackCamera();

    protected override void OnCreated() => (m_frameTransform, m_handleTransform) = (m_Frame.Node, m_Handle.Node);

    protected override void OnDisabled() => OnPress(false);

    protected override void OnDestroyed()
    {
        m_onStop?.Dispose();
        m_onStatic?.Dispose();
    }

    static Vector2 Flat(Vector3 way) => new(SpaceMath.Normalize(way).X, SpaceMath.Normalize(way).Y);

    /// <summary>Routines run right after the touches, so no frame is lost between finger and character.</summary>
    IEnumerator coPress(UiTouch touch)
    {
        while (touch.Pressed)
        {
            Follow(touch);
            yield return null;
        }
    }

    void Follow(UiTouch touch)
    {
        Vector3 center = m_frameTransform.LocalPosition, finger = touch.On(Node), way = finger - center;
        float radius = m_Frame.Width / 2f;
        (Direction, Weight) = (Flat(way), way.Length() / radius);
        SetHandlePos(m_MoveArea is { } area ? Within(area, center, finger) : center + SpaceMath.Normalize(way) * Math.Min(way.Length(), radius));
        UpdateDirectionGuide();
        InputManager.Instance?.InputMoveDir(Weight > MIN_WEIGHT ? new(Direction.X, 0, Direction.Y) : Vector3.Zero, BlockMove);
    }

    /// <summary>A floating pad comes to the finger; one that stays is taken by its knob only.</summary>
    bool OnSetInitPosition(UiTouch touch)
    {
        Vector3 finger = touch.On(Node);
        if (m_AnkType == EAnkType.STATIC) return Vector3.Distance(finger, m_handleTransform.LocalPosition) <= m_Handle.Width;
        m_frameTransform.LocalPosition = m_handleTransform.LocalPosition = finger;
        return true;
    }

    void OnStaticVirtualPad(bool bStatic)
    {
        m_AnkType = bStatic ? EAnkType.STATIC : EAnkType.DYNAMIC;
        if (!Pressed) ShowAtRest();
    }

    /// <summary>A knob that must be hit has to be seen.</summary>
    void ShowAtRest() => m_Frame.Active = m_Handle.Active = !m_HideUnUsed || m_AnkType == EAnkType.STATIC;

    /// <summary>Beyond the right edge the knob keeps its height, and the character runs to where it is.</summary>
    Vector3 Within(Widget area, Vector3 center, Vector3 finger)
    {
        Vector3 middle = Node.ToLocal(area.Node.Position);
        (float right, float top) = (area.Width / 2f, area.Height / 2f);
        if (finger.X > middle.X + right)
        {
            finger = new(middle.X + right, m_handleTransform.LocalPosition.Y, 0);
            Direction = Flat(finger - center);
        }
        return new(Math.Max(finger.X, middle.X - right), Math.Clamp(finger.Y, middle.Y - top, middle.Y + top), 0);
    }

    /// <summary>Lights the mark that lies nearest to the direction.</summary>
    void UpdateDirectionGuide()
    {
        float sector = MathF.Tau * m_fGuideRate, angle = MathF.Atan2(Direction.Y, Direction.X);
        for (int i = 0; i < m_DirectionGuides.Count; i++)
            m_DirectionGuides[i].Active = Weight > MIN_WEIGHT && MathF.Abs(MathF.IEEERemainder(angle - i * sector, MathF.Tau)) < sector / 2;
    }

    void Reset()
    {
        if (m_bNoReset)
        {
            m_bNoReset = false;
            return;
        }
        m_coPress?.Stop();
        (Direction, Weight) = (default, 0);
        ShowAtRest();
        m_frameTransform.LocalPosition = m_handleTransform.LocalPosition = Vector3.Zero;
        m_OnPad?.Active = false;
        foreach (Node guide in m_DirectionGuides) guide.Active = false;
        InputManager.Instance?.InputMoveDir(Vector3.Zero, BlockMove);
    }
}
