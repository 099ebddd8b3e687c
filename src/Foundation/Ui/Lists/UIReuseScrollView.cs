/*
 * Tracks the edge past which a drag has pulled the content, and passes it on when the view
 * restricts itself. OnDragged checks each movable axis, and Record sets or clears the shared
 * mSpringDirection. OnRestricted hands that direction to the callbacks added with
 * AddStartRestrict. The direction is cleared when the spring arrives or is disabled, so handlers
 * must read it before then.
 */
namespace Ardo.Ui;

/// <summary>The scroll view of a UIReuseGrid. Also reports the edge past which the content was dragged.</summary>
public sealed class UIReuseScrollView : ScrollView
{
    /// <summary>Another way for templates to set the scroll direction: 1 for each axis that can be scrolled.</summary>
    public Vector3 scale;

    Action<ESPRING_DIRECTION>? m_onStartRestrictCallback;
    ESPRING_DIRECTION mSpringDirection;

    /// <summary>Raised when the player ends a drag, even if the content doesn't spring back.</summary>
    public Signal onDragFinishedNoSpring { get; } = new();

    public Signal onDrag { get; } = new();

    public ESPRING_DIRECTION SpringDirection => mSpringDirection;

    public void AddStartRestrict(Action<ESPRING_DIRECTION> callback) => m_onStartRestrictCallback += callback;

    public void RemoveStartRestrict(Action<ESPRING_DIRECTION> callback) => m_onStartRestrictCallback -= callback;

    public void StopScroll()
    {
        mShouldMove = false;
        DisableSpring();
    }

    public override void DisableSpring()
    {
        base.DisableSpring();
        mSpringDirection = ESPRING_DIRECTION.None;
    }

    public void CheckSpringDirection() =>
        Record(Correction(horizontal: true, vertical: false).X, ESPRING_DIRECTION.Left, ESPRING_DIRECTION.Right);

    public void CheckSpringDirectionVertical() =>
        Record(Correction(horizontal: false, vertical: true).Y, ESPRING_DIRECTION.Bottom, ESPRING_DIRECTION.Top);

    protected override void OnCreated()
    {
        base.OnCreated();
        // A scale near zero leaves the movement as it was set, and so does a movement that is
        // already Custom.
        if (movement == Movement.Custom || scale.Length() <= 0.001f) return;
        // Only exact values match: (0, 1) becomes Vertical, whereas (0.5, 1) becomes Custom and is
        // kept as customMovement.
        movement = (scale.X, scale.Y) switch
        {
            (1, 0) => Movement.Horizontal,
            (0, 1) => Movement.Vertical,
            (1, 1) => Movement.Unrestricted,
            _ => Movement.Custom,
        };
        if (movement == Movement.Custom) customMovement = new(scale.X, scale.Y);
        scale = default;
    }

    protected override void OnRestricted() => m_onStartRestrictCallback?.Invoke(mSpringDirection);

    protected override void OnSpringArrived() => mSpringDirection = ESPRING_DIRECTION.None;

    protected override void OnReleased()
    {
        base.OnReleased();
        onDragFinishedNoSpring.Invoke();
    }

    protected override void OnDragged()
    {
        if (restrictWithinPanel && panel.Clips && dragEffect == DragEffect.MomentumAndSpring)
        {
            if (canMoveHorizontally) CheckSpringDirection();
            if (canMoveVertically) CheckSpringDirectionVertical();
        }
        // Raised after the checks, so that handlers see the direction of this drag step.
        onDrag.Invoke();
    }

    void Record(float correction, ESPRING_DIRECTION below, ESPRING_DIRECTION above)
    {
        // Corrections of up to 1 count as inside. Beyond that the first edge sticks: a horizontal
        // -5 records Left, and a later 5 still leaves Left until the direction is cleared.
        if (MathF.Abs(correction) <= 1) mSpringDirection = ESPRING_DIRECTION.None;
        else if (mSpringDirection == ESPRING_DIRECTION.None) mSpringDirection = correction < 0 ? below : above;
    }
}
