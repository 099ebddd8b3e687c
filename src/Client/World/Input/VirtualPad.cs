using Ardo.Data;

namespace Ardo.World;

/// <summary>The virtual stick on the screen. Its handle follows the finger and sets the direction in which the character runs.</summary>
public sealed class VirtualPad : Component, IPress, IDrag, IClick, IDoubleClick
{
    /// <summary>Up to this share of the pad's radius the character doesn't move.</summary>
    public const float MIN_WEIGHT = 0.2f;

    public Sprite m_Frame = null!;
    public Sprite m_Handle = null!;

    /// <summary>Whether the pad is hidden while no finger uses it.</summary>
    public bool m_HideUnUsed = true;

    /// <summary>Shown while a finger uses the pad.</summary>
    public Node? m_OnPad;

    /// <summary>Marks around the ring. The first one is at the right, the others follow anticlockwise.</summary>
    public List<Node> m_DirectionGuides = [];

    /// <summary>The area in which the handle can move; null keeps it inside the ring.</summary>
    public Widget? m_MoveArea;

    Node m_frameTransform = null!, m_handleTransform = null!;
    Routine? m_coPress;
    EAnkType m_AnkType;
    IDisposable? m_onStop, m_onStatic;
    float m_fGuideRate;
    bool m_bNoReset;

    /// <summary>Whether the pad stays at its place or appears under the finger.</summary>
    public enum EAnkType
    {
        STATIC = 0,
        DYNAMIC = 1,
    }

    /// <summary>The direction on the screen, with x to the right and y up.</summary>
    public Vector2 Direction { get; private set; }

    /// <summary>Distance of the finger from the centre: 1 is the edge of the ring.</summary>
    public float Weight { get; private set; }

    public bool Pressed { get; private set; }

    /// <summary>Whether the pad shows directions without moving the character.</summary>
    public bool BlockMove { get; private set; }

    /// <summary>The handle's node, which the tutorial moves.</summary>
    public Node HandleTransform => m_handleTransform;

    public void Initialize()
    {
        m_AnkType = DataManager.Instance.Access<SystemOption>().IsStaticVirtualPad ? EAnkType.STATIC : EAnkType.DYNAMIC;
        (m_fGuideRate, Pressed, m_bNoReset) = (1f / Math.Max(m_DirectionGuides.Count, 1), false, false);
        m_onStop ??= MessageManager.Instance?.On<Message.GameVirtualPadStop>(_ => OnPress(false));
        m_onStatic ??= MessageManager.Instance?.On<Message.StaticVirtualPad>(message => OnStaticVirtualPad(message.bStaticVirtualPad));
        Reset();
    }

    /// <summary>
    /// Blocks or releases the character's movement. If the pad wasn't blocked before, releasing it must not interrupt the finger that uses it.
    /// </summary>
    public void SetBlockMove(bool bBlock)
    {
        m_bNoReset = !BlockMove && !bBlock;
        BlockMove = bBlock;
        Reset();
    }

    /// <summary>Sets the direction of another stick, so that all code can read the direction from this pad.</summary>
    public void UpdateMoveStick(Vector3 dir) => (Direction, Weight) = (new(dir.X, dir.Z), 0);

    /// <summary>Ends the control by the finger, but leaves ring and handle where they are, so that the tutorial can move them.</summary>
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
        if (!OnSetInitPosition(touch))
        {
            // While the pad counts as pressed, keys don't move the character.
            Pressed = false;
            return;
        }
        m_Frame.Active = m_Handle.Active = true;
        m_OnPad?.Active = true;
        m_coPress = StartRoutine(coPress(touch));
    }

    /// <summary>Does nothing, but receives the drag, so that no list around the pad scrolls.</summary>
    public void OnDrag(Vector2 delta)
    {
    }

    /// <summary>Passes a tap on to the unit behind the pad.</summary>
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

    /// <summary>Follows the finger. Routines run right after the touches of a frame, so the character reacts without delay.</summary>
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

    /// <summary>Returns whether a touch can control the pad. A dynamic pad moves to the finger; a static one has to be touched at its handle.</summary>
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

    /// <summary>Shows or hides the pad while no finger uses it. A static pad stays visible, because the player has to touch its handle.</summary>
    void ShowAtRest() => m_Frame.Active = m_Handle.Active = !m_HideUnUsed || m_AnkType == EAnkType.STATIC;

    /// <summary>
    /// Returns the handle's position for a finger, inside the area. If the finger is beyond the right edge, the handle stays at that edge at its last height,
    /// and the direction is calculated from there.
    /// </summary>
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

    /// <summary>Highlights the mark that is nearest to the direction.</summary>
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
