/*
 * Remembers in SpringDirection the edge past which the content is being pulled, and hands it to
 * the restrict callbacks. Each drag measures the correction that would bring the content back, and
 * Record turns its sign into an edge. The value lasts until the correction is small, the spring
 * arrives or the spring is disabled.
 */
namespace Ardo.Ui;

/// <summary>The scroll view under every recycling grid: it tells the edge past which its content was dragged.</summary>
public sealed class UIReuseScrollView : ScrollView
{
    Action<ESPRING_DIRECTION>? m_onStartRestrictCallback;

    /// <summary>The player let go, whether or not the content springs back.</summary>
    public Signal onDragFinishedNoSpring { get; } = new();

    public Signal onDrag { get; } = new();

    public ESPRING_DIRECTION SpringDirection { get; private set; }

    public void AddStartRestrict(Action<ESPRING_DIRECTION> callback) => m_onStartRestrictCallback += callback;

    /// <summary>
    /// Delegates are matched by target and method, so pass the same callback that was added; a
    /// newly written lambda removes nothing.
    /// </summary>
    public void RemoveStartRestrict(Action<ESPRING_DIRECTION> callback) => m_onStartRestrictCallback -= callback;

    /// <summary>
    /// UIReuseGrid calls this before it lays its cells out anew. The edge is forgotten too, through
    /// the override of DisableSpring.
    /// </summary>
    public void StopScroll()
    {
        ShouldMove = false;
        DisableSpring();
    }

    public override void DisableSpring()
    {
        base.DisableSpring();
        SpringDirection = ESPRING_DIRECTION.None;
    }

    public void CheckSpringDirection() =>
        Record(Correction(horizontal: true, vertical: false).X, ESPRING_DIRECTION.Left, ESPRING_DIRECTION.Right);

    public void CheckSpringDirectionVertical() =>
        Record(Correction(horizontal: false, vertical: true).Y, ESPRING_DIRECTION.Bottom, ESPRING_DIRECTION.Top);

    protected override void OnRestricted() => m_onStartRestrictCallback?.Invoke(SpringDirection);

    protected override void OnSpringArrived() => SpringDirection = ESPRING_DIRECTION.None;

    /// <summary>
    /// The base handles the release first, so listeners see the view as it stands afterwards.
    /// </summary>
    protected override void OnReleased()
    {
        base.OnReleased();
        onDragFinishedNoSpring.Invoke();
    }

    protected override void OnDragged()
    {
        // Edges are recorded only under these settings, but onDrag is raised for every drag.
        if (restrictWithinPanel && panel.Clips && dragEffect == DragEffect.MomentumAndSpring)
        {
            if (canMoveHorizontally) CheckSpringDirection();
            if (canMoveVertically) CheckSpringDirectionVertical();
        }
        onDrag.Invoke();
    }

    /// <summary>
    /// The first edge sticks: after a correction of -20 gave the lower one, +20 does not change it.
    /// Only a correction of at most 1 in size clears it, and then the other edge can be recorded.
    /// </summary>
    void Record(float correction, ESPRING_DIRECTION below, ESPRING_DIRECTION above)
    {
        if (MathF.Abs(correction) <= 1) SpringDirection = ESPRING_DIRECTION.None;
        else if (SpringDirection == ESPRING_DIRECTION.None) SpringDirection = correction < 0 ? below : above;
    }
}
