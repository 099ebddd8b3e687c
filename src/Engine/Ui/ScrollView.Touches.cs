namespace Ardo.Engine;

// Scrolling by touch and by mouse wheel.
public partial class ScrollView
{
    /// <summary>Called when a touch on the content starts or ends.</summary>
    public virtual void Press(bool pressed)
    {
        if (smoothDragStart && pressed)
            (mDragStarted, mDragStartOffset) = (false, default);
        if (!Runs)
            return;
        if (!pressed && mDragID == UiCamera.Touch?.Id)
            mDragID = NoDrag;
        m_measured = -1;
        mShouldMove = shouldMove;
        if (!mShouldMove)
            return;
        mPressed = pressed;
        if (pressed)
        {
            mMomentum = Vector3.Zero;
            mScroll = 0;
            DisableSpring();
            mLastPos = PointUnder(Vector2.Zero);
            Vector3 place = Node.LocalPosition;
            Node.LocalPosition = new(MathF.Round(place.X), MathF.Round(place.Y), place.Z);
            panel.ClipOffset = new(MathF.Round(panel.ClipOffset.X), MathF.Round(panel.ClipOffset.Y));
            return;
        }
        if (restrictWithinPanel && panel.Clips && dragEffect == DragEffect.MomentumAndSpring && RestrictWithinBounds(instant: false))
            OnRestricted();
        if (!smoothDragStart || mDragStarted)
            OnReleased();
    }

    /// <summary>Called when the touch that holds the content has moved.</summary>
    public virtual void Drag()
    {
        if (!Runs || !mShouldMove || UiCamera.Touch is not { } touch)
            return;
        if (mDragID == NoDrag)
        {
            mDragID = touch.Id;
            onDragStarted.Invoke();
        }
        touch.ClickNeedsRest = true;
        if (smoothDragStart && !mDragStarted)
            (mDragStarted, mDragStartOffset) = (true, touch.TotalDelta);
        Vector3 point = PointUnder(mDragStartOffset), step = point - mLastPos;
        mLastPos = point;
        if (step != Vector3.Zero)
        {
            step = Allowed(ToParentStep(step));
            mMomentum = Vector3.Lerp(mMomentum, mMomentum + ToWorldStep(step) * (0.01f * momentumAmount), 0.67f);
            if (iOSDragEmulation && Correction(canMoveHorizontally, canMoveVertically).Length() > 1)
            {
                MoveRelative(step * 0.5f);
                mMomentum *= 0.5f;
            }
            else
                MoveRelative(step);
            if (restrictWithinPanel && panel.Clips && dragEffect != DragEffect.MomentumAndSpring)
                RestrictWithinBounds(instant: true);
        }
        OnDragged();
    }

    /// <summary>Called when the mouse wheel is turned over the content.</summary>
    public virtual void Scroll(float delta)
    {
        if (!Runs || scrollWheelFactor == 0)
            return;
        DisableSpring();
        mShouldMove = shouldMove;
        if (MathF.Sign(mScroll) != MathF.Sign(delta))
            mScroll = 0;
        mScroll += delta * scrollWheelFactor;
    }

    /// <summary>Called when the player releases the content, before it continues to move by its momentum.</summary>
    protected virtual void OnReleased() => onDragFinished.Invoke();

    /// <summary>Called when the content starts to move back into its bounds after a drag.</summary>
    protected virtual void OnRestricted()
    {
    }

    /// <summary>Called after the content has moved with the touch.</summary>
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

    /// <summary>Returns the world position under the touch, minus the pixels that the touch had moved before the drag began.</summary>
    Vector3 PointUnder(Vector2 pixelsBack) =>
        UiCamera.Touch is { } touch ? Node.ToWorld(touch.On(Node, touch.Position - pixelsBack)) : mLastPos;

    Vector3 ToWorldStep(Vector3 step) => Node.Parent is { } parent ? Vector3.TransformNormal(step, parent.WorldMatrix) : step;
}
