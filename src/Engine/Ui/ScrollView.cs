namespace Ardo.Engine;

/// <summary>Moves the content of a clipping panel by dragging, momentum and the wheel, and springs it back inside its bounds.</summary>
public class ScrollView : Component
{
    internal const float Dampening = 9;

    const float SpringBack = 13, WheelEase = 20, SmallestMomentum = 0.0001f;

    public Movement movement = Movement.Vertical;
    public DragEffect dragEffect = DragEffect.MomentumAndSpring;
    public bool restrictWithinPanel = true, disableDragIfFits, smoothDragStart = true, iOSDragEmulation = true;
    public float scrollWheelFactor = 0.25f, momentumAmount = 35;
    public ScrollBar? horizontalScrollBar, verticalScrollBar;
    public ShowCondition showScrollBars = ShowCondition.OnlyIfNeeded;
    public Vector2 customMovement = new(1, 0), relativePositionOnReset;

    bool _pressed;
    Panel? _panel;
    Bounds _bounds;
    bool _boundsGiven, _ignoreBars, _dragStarted;
    int _measured = -1;
    Vector3 _momentum, _lastPoint, _springTarget;
    Vector2 _dragStart;
    float _wheel, _springStrength;
    Action? _springEnd;
    UiTouch? _drag;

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

    /// <summary>Called when the content begins to follow the finger.</summary>
    public Signal onDragStarted { get; } = new();

    /// <summary>Called when the player lets go, and again when the content has come to rest.</summary>
    public Signal onDragFinished { get; } = new();

    /// <summary>The clipping panel on the same object.</summary>
    public Panel panel => _panel ??= Node.Get<Panel>() ?? Node.Add<Panel>();

    /// <summary>What the content covers, in the panel's space; measured unless somebody sets it.</summary>
    [NotCopied]
    public Bounds bounds
    {
        get
        {
            if (!_boundsGiven && _measured != Clock.Frame)
                Measure();
            return _bounds;
        }
        set
        {
            _bounds = value;
            _boundsGiven = true;
        }
    }

    /// <summary>Which corner or edge of the content shows after a reset.</summary>
    public Pivot ContentPivot
    {
        get => (Pivot)((int)MathF.Round(relativePositionOnReset.Y * 2) * 3 + (int)MathF.Round(relativePositionOnReset.X * 2));
        set => relativePositionOnReset = new(value.Offset().X, 1 - value.Offset().Y);
    }

    public bool canMoveHorizontally => movement is Movement.Horizontal or Movement.Unrestricted || (movement == Movement.Custom && customMovement.X != 0);

    public bool canMoveVertically => movement is Movement.Vertical or Movement.Unrestricted || (movement == Movement.Custom && customMovement.Y != 0);

    public virtual bool shouldMoveHorizontally => bounds.Size.X + 2 * SoftEdge.X > panel.Width;

    public virtual bool shouldMoveVertically => bounds.Size.Y + 2 * SoftEdge.Y > panel.Height;

    /// <summary>Whether it moves now; looked up anew at each press and turn of the wheel.</summary>
    protected bool ShouldMove { get; set; }

    /// <summary>Whether a drag or the wheel could move anything.</summary>
    protected virtual bool shouldMove => !disableDragIfFits || CheckScrollableSize();

    /// <summary>Speed of the content, as its move in the world in a sixtieth of a second.</summary>
    [NotCopied]
    public Vector3 currentMomentum
    {
        get => _momentum;
        set
        {
            _momentum = value;
            ShouldMove = true;
        }
    }

    /// <summary>Whether a spring moves the content.</summary>
    public bool Springing => _springStrength > 0;

    Vector2 SoftEdge => panel.Clips ? panel.Softness : Vector2.Zero;

    /// <summary>Whether the content reaches out of the region on an axis that can move.</summary>
    public bool CheckScrollableSize()
    {
        Rect clip = panel.Area;
        Bounds content = bounds;
        return (canMoveHorizontally && (content.Min.X < clip.X - 0.01f || content.Max.X > clip.Right + 0.01f))
            || (canMoveVertically && (content.Min.Y < clip.Y - 0.01f || content.Max.Y > clip.Top + 0.01f));
    }

    public bool RestrictWithinBounds(bool instant) => RestrictWithinBounds(instant, canMoveHorizontally, canMoveVertically);

    /// <summary>Brings content that left its bounds back, at once or with a spring; false when there is nothing to do.</summary>
    public bool RestrictWithinBounds(bool instant, bool horizontal, bool vertical)
    {
        Vector3 correction = Correction(horizontal, vertical);
        if (correction.Length() <= 1)
            return false;
        if (!instant && dragEffect == DragEffect.MomentumAndSpring)
            SpringTo(Rounded(Node.LocalPosition + correction), SpringBack, OnSpringArrived);
        else
        {
            MoveRelative(correction);
            _momentum = Vector3.Zero;
            _wheel = 0;
        }
        return true;
    }

    /// <summary>Has the content approach a place of the panel's object; strength 1000 means at once.</summary>
    public void SpringTo(Vector3 position, float strength, Action? end = null)
    {
        (_springTarget, _springStrength, _springEnd) = (position, Math.Max(0.1f, strength), end);
        if (strength >= 1000)
            MoveSpring(0);
    }

    public virtual void DisableSpring() => (_springStrength, _springEnd) = (0, null);

    /// <summary>Shows the start of the content, or the part that <see cref="ContentPivot"/> names.</summary>
    public virtual void ResetPosition()
    {
        if (!Node.ActiveInTree)
            return;
        _measured = -1;
        SetDragAmount(relativePositionOnReset.X, relativePositionOnReset.Y, false);
        SetDragAmount(relativePositionOnReset.X, relativePositionOnReset.Y, true);
    }

    /// <summary>Shows the part that lies at these shares of the way, from the left and from the top.</summary>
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
        if (right < left) // smaller than the region: it keeps to its start
            right = left = relativePositionOnReset.X > 0.5f ? right : left;
        if (top < bottom)
            top = bottom = relativePositionOnReset.Y > 0.5f ? bottom : top;
        Vector2 next = new(MathF.Round(left + (right - left) * x), MathF.Round(top + (bottom - top) * y));
        next = new(canMoveHorizontally ? next.X : middle.X, canMoveVertically ? next.Y : middle.Y);
        if (!updateScrollbars)
            Node.LocalPosition += new Vector3(middle - next, 0);
        panel.ClipOffset = next - panel.ClipRegion.Center;
        if (updateScrollbars)
            UpdateScrollbars(recalculateBounds: _drag == null);
    }

    /// <summary>Moves the content by this much in its own space; the region stays where it is.</summary>
    public virtual void MoveRelative(Vector3 relative)
    {
        Node.LocalPosition += relative;
        panel.ClipOffset -= new Vector2(relative.X, relative.Y);
        UpdateScrollbars(recalculateBounds: false);
    }

    public void MoveAbsolute(Vector3 absolute) => MoveRelative(ToParentStep(absolute));

    public virtual void UpdateScrollbars(bool recalculateBounds)
    {
        if (recalculateBounds)
        {
            _measured = -1;
            ShouldMove = shouldMove;
        }
        if (horizontalScrollBar.Live() == null && verticalScrollBar.Live() == null)
            return;
        _ignoreBars = true;
        Rect clip = panel.Area;
        Vector2 soft = SoftEdge;
        Bounds content = bounds;
        if (horizontalScrollBar.Live() is { } across && content.Size.X > 0)
            SetBar(across, clip.X + soft.X - content.Min.X, content.Max.X - clip.Right + soft.X, content.Size.X, fromEnd: false);
        if (verticalScrollBar.Live() is { } upright && content.Size.Y > 0)
            SetBar(upright, clip.Y + soft.Y - content.Min.Y, content.Max.Y - clip.Top + soft.Y, content.Size.Y, fromEnd: true);
        _ignoreBars = false;
    }

    /// <summary>A touch came down on the list, or left it.</summary>
    public virtual void Press(bool pressed)
    {
        if (smoothDragStart && pressed)
            (_dragStarted, _dragStart) = (false, default);
        if (!Runs)
            return;
        if (!pressed && ReferenceEquals(_drag, UiCamera.Touch))
            _drag = null;
        _measured = -1;
        ShouldMove = shouldMove;
        if (!ShouldMove)
            return;
        _pressed = pressed;
        if (pressed)
        {
            _momentum = Vector3.Zero;
            _wheel = 0;
            DisableSpring();
            _lastPoint = PointUnder(Vector2.Zero);
            Vector3 place = Node.LocalPosition;
            Node.LocalPosition = new(MathF.Round(place.X), MathF.Round(place.Y), place.Z);
            panel.ClipOffset = new(MathF.Round(panel.ClipOffset.X), MathF.Round(panel.ClipOffset.Y));
            return;
        }
        if (restrictWithinPanel && panel.Clips && dragEffect == DragEffect.MomentumAndSpring && RestrictWithinBounds(instant: false))
            OnRestricted();
        if (!smoothDragStart || _dragStarted)
            OnReleased();
    }

    /// <summary>The touch that holds the list moved.</summary>
    public virtual void Drag()
    {
        if (!Runs || !ShouldMove || UiCamera.Touch is not { } touch)
            return;
        if (_drag == null)
        {
            _drag = touch;
            onDragStarted.Invoke();
        }
        touch.ClickNeedsRest = true;
        if (smoothDragStart && !_dragStarted)
            (_dragStarted, _dragStart) = (true, touch.TotalDelta);
        Vector3 point = PointUnder(_dragStart), step = point - _lastPoint;
        _lastPoint = point;
        if (step != Vector3.Zero)
        {
            step = Allowed(ToParentStep(step));
            _momentum = Vector3.Lerp(_momentum, _momentum + ToWorldStep(step) * (0.01f * momentumAmount), 0.67f);
            if (iOSDragEmulation && Correction(canMoveHorizontally, canMoveVertically).Length() > 1)
            {
                MoveRelative(step * 0.5f);
                _momentum *= 0.5f;
            }
            else
                MoveRelative(step);
            if (restrictWithinPanel && panel.Clips && dragEffect != DragEffect.MomentumAndSpring)
                RestrictWithinBounds(instant: true);
        }
        OnDragged();
    }

    /// <summary>The wheel turned over the list.</summary>
    public virtual void Scroll(float delta)
    {
        if (!Runs || scrollWheelFactor == 0)
            return;
        DisableSpring();
        ShouldMove |= shouldMove;
        if (MathF.Sign(_wheel) != MathF.Sign(delta))
            _wheel = 0;
        _wheel += delta * scrollWheelFactor;
    }

    protected override void OnCreated()
    {
        if (Node.Get<TouchArea>() == null)
            Node.Add<TouchArea>(); // the gaps between the rows take drags and the wheel too
    }

    protected override void Start()
    {
        UpdateScrollbars(recalculateBounds: true);
        foreach (ScrollBar? bar in (ReadOnlySpan<ScrollBar?>)[horizontalScrollBar, verticalScrollBar])
            if (bar.Live() != null)
            {
                bar!.Changed.Add(OnBar);
                bar.List = this;
            }
        FadeBars(float.MaxValue);
    }

    protected override void LateStep()
    {
        float seconds = Clock.RealDelta;
        FadeBars(seconds);
        if (_springStrength > 0)
            MoveSpring(seconds);
        if (!ShouldMove || _pressed)
        {
            _wheel = 0;
            Spring.Dampen(ref _momentum, Dampening, seconds);
            return;
        }
        if (_wheel != 0)
        {
            float turned = 0.05f * Spring.Dampen(ref _wheel, WheelEase, seconds);
            _momentum -= movement switch
            {
                Movement.Vertical => new(0, turned, 0),
                Movement.Custom => new Vector3(customMovement, 0) * turned,
                _ => new(turned, 0, 0),
            };
        }
        if (_momentum.Length() <= SmallestMomentum)
        {
            _momentum = Vector3.Zero;
            _wheel = 0;
            return;
        }
        MoveAbsolute(Spring.Dampen(ref _momentum, Dampening, seconds));
        if (restrictWithinPanel && panel.Clips && !Springing)
            RestrictWithinBounds(instant: false);
        if (_momentum.Length() < SmallestMomentum)
            onDragFinished.Invoke();
    }

    protected override void OnDisabled()
    {
        _pressed = false;
        _drag = null;
    }

    /// <summary>The player let go, before any momentum.</summary>
    protected virtual void OnReleased() => onDragFinished.Invoke();

    /// <summary>The content starts to spring back into its bounds after a drag.</summary>
    protected virtual void OnRestricted()
    {
    }

    /// <summary>That spring has arrived.</summary>
    protected virtual void OnSpringArrived()
    {
    }

    /// <summary>The content followed the finger.</summary>
    protected virtual void OnDragged()
    {
    }

    /// <summary>How far the content must move to lie right again; small content belongs to its start.</summary>
    protected Vector3 Correction(bool horizontal, bool vertical)
    {
        Bounds content = bounds;
        if (content.IsEmpty)
            return Vector3.Zero;
        Rect clip = panel.Area;
        Vector2 correction = panel.Correction(content), room = new(clip.Width - content.Size.X, clip.Height - content.Size.Y);
        if (room.X > 0 && canMoveHorizontally)
            correction.X = clip.X + room.X * relativePositionOnReset.X - content.Min.X;
        if (room.Y > 0 && canMoveVertically)
            correction.Y = clip.Y + room.Y * (1 - relativePositionOnReset.Y) - content.Min.Y;
        return new(horizontal ? correction.X : 0, vertical ? correction.Y : 0, 0);
    }

    void Measure()
    {
        _measured = Clock.Frame;
        _bounds = UiBounds.Below(Node);
    }

    void SetBar(ScrollBar bar, float before, float after, float size, bool fromEnd)
    {
        (before, after) = (Math.Clamp(before / size, 0, 1), Math.Clamp(after / size, 0, 1));
        float hidden = before + after, value = hidden > 0.001f ? before / hidden : 0;
        bar.BarSize = 1 - hidden;
        bar.Value = fromEnd && hidden > 0.001f ? 1 - value : value;
    }

    void OnBar()
    {
        if (!_ignoreBars)
            SetDragAmount(horizontalScrollBar.Live()?.Value ?? 0, verticalScrollBar.Live()?.Value ?? 0, false);
    }

    void FadeBars(float seconds)
    {
        bool moving = showScrollBars != ShowCondition.WhenDragging || _drag != null || _momentum.Length() > 0.01f;
        Fade(horizontalScrollBar, shouldMoveHorizontally);
        Fade(verticalScrollBar, shouldMoveVertically);

        void Fade(ScrollBar? bar, bool needed)
        {
            if (bar.Live() != null)
                bar!.Alpha += showScrollBars == ShowCondition.Always || (needed && moving) ? Math.Min(1, seconds * 6) : -Math.Min(1, seconds * 3);
        }
    }

    void MoveSpring(float seconds)
    {
        Vector3 place = Node.LocalPosition, next = _springStrength >= 1000 ? _springTarget : Spring.Lerp(place, _springTarget, _springStrength, seconds);
        bool there = Vector3.DistanceSquared(next, _springTarget) < 0.01f;
        MoveRelative((there ? _springTarget : next) - place);
        if (!there)
            return;
        Action? end = _springEnd;
        DisableSpring();
        end?.Invoke();
    }

    Vector3 Allowed(Vector3 step) => movement switch
    {
        Movement.Horizontal => new(step.X, 0, 0),
        Movement.Vertical => new(0, step.Y, 0),
        Movement.Custom => new(step.X * customMovement.X, step.Y * customMovement.Y, 0),
        _ => new(step.X, step.Y, 0),
    };

    /// <summary>The point of the world under the touch, less the pixels that it wandered before the drag began.</summary>
    Vector3 PointUnder(Vector2 pixelsBack) =>
        UiCamera.Touch is { } touch ? Node.ToWorld(touch.On(Node, touch.Position - pixelsBack)) : _lastPoint;

    Vector3 ToWorldStep(Vector3 step) => Node.Parent is { } parent ? Vector3.TransformNormal(step, parent.WorldMatrix) : step;

    static Vector3 Rounded(Vector3 v) => new(MathF.Round(v.X), MathF.Round(v.Y), MathF.Round(v.Z));

    Vector3 ToParentStep(Vector3 step) => Node.Parent is { } parent ? parent.ToLocal(step) - parent.ToLocal(Vector3.Zero) : step;
}
