namespace Ardo.Engine;

/// <summary>Scrolls the content of a clipping panel by touch, momentum and mouse wheel, and keeps it within its bounds.</summary>
public partial class ScrollView : Component
{
    internal const float Dampening = 9;

    const int NoDrag = -10;
    const float SpringBack = 13, WheelEase = 20, SmallestMomentum = 0.0001f;

    public Movement movement = Movement.Vertical;
    public DragEffect dragEffect = DragEffect.MomentumAndSpring;
    public bool restrictWithinPanel = true, disableDragIfFits, smoothDragStart = true, iOSDragEmulation = true;
    public float scrollWheelFactor = 0.25f, momentumAmount = 35;
    public Vector2 customMovement = new(1, 0), relativePositionOnReset;

    bool mPressed;
    Panel? m_panel;
    Bounds mBounds;
    bool m_boundsGiven, mIgnoreCallbacks, mDragStarted;
    int m_measured = -1;
    Vector3 mMomentum, mLastPos, m_springTarget;
    Vector2 mDragStartOffset;
    float mScroll, m_springStrength;
    Action? m_springEnd;
    int mDragID = NoDrag;

    public enum Movement
    {
        Horizontal = 0,
        Vertical = 1,
        Unrestricted = 2,
        Custom = 3,
    }

    public enum DragEffect
    {
        None = 0,
        Momentum = 1,
        MomentumAndSpring = 2,
    }

    public enum ShowCondition
    {
        Always = 0,
        OnlyIfNeeded = 1,
        WhenDragging = 2,
    }

    /// <summary>Invoked when the content starts to move with a touch.</summary>
    public Signal onDragStarted { get; } = new();

    /// <summary>Invoked when the player releases the content, and again when it has stopped moving.</summary>
    public Signal onDragFinished { get; } = new();

    /// <summary>The clipping panel on the same node.</summary>
    public Panel panel => m_panel ??= Node.Get<Panel>() ?? Node.Add<Panel>();

    /// <summary>The area that the content covers, in the panel's local space. It is measured unless it has been set.</summary>
    [NotCopied]
    public Bounds bounds
    {
        get
        {
            if (!m_boundsGiven && m_measured != Clock.Frame)
                Measure();
            return mBounds;
        }
        set
        {
            mBounds = value;
            m_boundsGiven = true;
        }
    }

    /// <summary>The corner or edge of the content that is visible after <see cref="ResetPosition"/>.</summary>
    public Pivot ContentPivot
    {
        get => (Pivot)((int)MathF.Round(relativePositionOnReset.Y * 2) * 3 + (int)MathF.Round(relativePositionOnReset.X * 2));
        set => relativePositionOnReset = new(value.Offset().X, 1 - value.Offset().Y);
    }

    public bool canMoveHorizontally => movement is Movement.Horizontal or Movement.Unrestricted || (movement == Movement.Custom && customMovement.X != 0);

    public bool canMoveVertically => movement is Movement.Vertical or Movement.Unrestricted || (movement == Movement.Custom && customMovement.Y != 0);

    public virtual bool shouldMoveHorizontally => bounds.Size.X + 2 * SoftEdge.X > panel.Width;

    public virtual bool shouldMoveVertically => bounds.Size.Y + 2 * SoftEdge.Y > panel.Height;

    /// <summary>Whether the content may scroll now. Updated at each press and turn of the mouse wheel.</summary>
    protected bool mShouldMove { get; set; }

    /// <summary>Whether the content may scroll. With disableDragIfFits, only if it doesn't fit into the region.</summary>
    protected virtual bool shouldMove => !disableDragIfFits || CheckScrollableSize();

    /// <summary>The content's speed, as its movement in world space per 1/60 s.</summary>
    [NotCopied]
    public Vector3 currentMomentum
    {
        get => mMomentum;
        set
        {
            mMomentum = value;
            mShouldMove = true;
        }
    }

    Vector2 SoftEdge => panel.Clips ? panel.Softness : Vector2.Zero;

    /// <summary>Whether the content is larger than the region in a direction in which it can scroll.</summary>
    public bool CheckScrollableSize()
    {
        Rect clip = panel.Area;
        Bounds content = bounds;
        return (canMoveHorizontally && (content.Min.X < clip.X - 0.01f || content.Max.X > clip.Right + 0.01f))
            || (canMoveVertically && (content.Min.Y < clip.Y - 0.01f || content.Max.Y > clip.Top + 0.01f));
    }

    /// <summary>Scrolls to the start of the content, or to the part that <see cref="ContentPivot"/> selects.</summary>
    public virtual void ResetPosition()
    {
        if (!Node.ActiveInTree)
            return;
        m_measured = -1;
        SetDragAmount(relativePositionOnReset.X, relativePositionOnReset.Y, false);
        SetDragAmount(relativePositionOnReset.X, relativePositionOnReset.Y, true);
    }

    /// <summary>Scrolls to a position, given as shares from 0 to 1 from the left and from the top.</summary>
    public virtual void SetDragAmount(float x, float y, bool updateScrollbars)
    {
        DisableSpring();
        Bounds content = bounds;
        if (content.IsEmpty || content.Size.X == 0 || content.Size.Y == 0)
            return;
        Rect clip = panel.FinalClip;
        clip = clip.Width > 0 ? clip : panel.Area;
        Vector2 half = new(MathF.Round(clip.Width) / 2, MathF.Round(clip.Height) / 2), middle = clip.Center, soft = SoftEdge;
        float left = content.Min.X + half.X - soft.X, right = content.Max.X - half.X + soft.X;
        float bottom = content.Min.Y + half.Y - soft.Y, top = content.Max.Y - half.Y + soft.Y;
        if (right < left) // Content that is smaller than the region stays at its start.
            right = left = relativePositionOnReset.X > 0.5f ? right : left;
        if (top < bottom)
            top = bottom = relativePositionOnReset.Y > 0.5f ? bottom : top;
        Vector2 next = new(MathF.Round(left + (right - left) * x), MathF.Round(top + (bottom - top) * y));
        next = new(canMoveHorizontally ? next.X : middle.X, canMoveVertically ? next.Y : middle.Y);
        if (!updateScrollbars)
            Node.LocalPosition += new Vector3(middle - next, 0);
        panel.ClipOffset = next - panel.ClipRegion.Center;
        if (updateScrollbars)
            UpdateScrollbars(recalculateBounds: mDragID == NoDrag);
    }

    /// <summary>Moves the content by a distance in local space. The clipping region stays in place.</summary>
    public virtual void MoveRelative(Vector3 relative)
    {
        Node.LocalPosition += relative;
        panel.ClipOffset -= new Vector2(relative.X, relative.Y);
        UpdateScrollbars(recalculateBounds: false);
    }

    public void MoveAbsolute(Vector3 absolute) => MoveRelative(ToParentStep(absolute));

    protected override void OnCreated()
    {
        if (Node.Get<TouchArea>() == null)
            Node.Add<TouchArea>(); // So that drags and the mouse wheel also work in the gaps between rows.
    }

    protected override void Start()
    {
        UpdateScrollbars(recalculateBounds: true);
        Follow(horizontalScrollBar, OnHorizontalBar);
        Follow(verticalScrollBar, OnVerticalBar);
        FadeBars(float.MaxValue);
    }

    protected override void LateStep()
    {
        float seconds = Clock.RealDelta;
        FadeBars(seconds);
        if (m_springStrength > 0)
            MoveSpring(seconds);
        if (!mShouldMove || mPressed)
        {
            mScroll = 0;
            Spring.Dampen(ref mMomentum, Dampening, seconds);
            return;
        }
        if (mScroll != 0)
        {
            float turned = 0.05f * Spring.Dampen(ref mScroll, WheelEase, seconds);
            mMomentum -= movement switch
            {
                Movement.Vertical => new(0, turned, 0),
                Movement.Horizontal => new(-turned, 0, 0), // Turning the wheel down scrolls to the right.
                Movement.Custom => new Vector3(customMovement, 0) * turned,
                _ => new(turned, 0, 0),
            };
        }
        if (mMomentum.Length() <= SmallestMomentum)
        {
            mMomentum = Vector3.Zero;
            mScroll = 0;
            return;
        }
        MoveAbsolute(Spring.Dampen(ref mMomentum, Dampening, seconds));
        if (restrictWithinPanel && panel.Clips && !Springing)
            RestrictWithinBounds(instant: false);
        if (mMomentum.Length() < SmallestMomentum)
            onDragFinished.Invoke();
    }

    protected override void OnDisabled()
    {
        mPressed = false;
        mDragID = NoDrag;
    }

    void Measure()
    {
        m_measured = Clock.Frame;
        mBounds = UiBounds.Below(Node);
    }

    Vector3 ToParentStep(Vector3 step) => Node.Parent is { } parent ? parent.ToLocal(step) - parent.ToLocal(Vector3.Zero) : step;
}
