namespace Ardo.Engine;

// Fingers and the wheel move the content.
public partial class ScrollView
{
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

    /// <summary>The player let go, before any momentum.</summary>
    protected virtual void OnReleased() => onDragFinished.Invoke();

    /// <summary>The content starts to spring back into its bounds after a drag.</summary>
    protected virtual void OnRestricted()
    {
    }

    /// <summary>The content followed the finger.</summary>
    protected virtual void OnDragged()
    {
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
}
