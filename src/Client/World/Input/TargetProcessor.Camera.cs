namespace Ardo.World;

// The camera keeps to the target: always while the player wants it, else to those that ask for it.
public sealed partial class TargetProcessor
{
    const float DEFAULT_LIMIT_DISTANCE = 20;

    /// <summary>Seconds between two looks at it.</summary>
    public float m_TargetSearchTime = 0.15f;

    float m_fCurrentUpdateTime, m_limitDistance = DEFAULT_LIMIT_DISTANCE;

    /// <summary>How near a unit must be to have the camera.</summary>
    public void SetLimitDistance(float fDistance) => m_limitDistance = fDistance;

    void UpdateLockOn()
    {
        m_fCurrentUpdateTime += Clock.Delta;
        if (m_fCurrentUpdateTime < m_TargetSearchTime || CameraHandler.Instance is not { } view) return;
        m_fCurrentUpdateTime -= m_TargetSearchTime;
        UpdateMusic();
        if (!view.IsZoneLockOnState)
        {
            UpdateTargetCamera(view);
            return;
        }
        if (!IsTarget())
        {
            InitTargetInfo();
            SetTarget(TryFindTarget(0, 0), 0);
        }
        if (p_Target is { } target && view.CurFollowTargetCam?.LockOnTarget != target.Node)
            view.SetLockOnTarget(target.Node, rotateX: false, isProlouge: false);
    }

    /// <summary>The target wants to be looked at, and is near enough for it.</summary>
    bool IsGreatOneNear() => IsTarget() && WantsCamera(p_Target!);

    bool WantsCamera(UnitController unit) =>
        unit.p_UnitData.UnitMetaData.UseTargetCamera && Vector3.Distance(unit.p_Transform.Position, Node.Position) <= m_limitDistance;

    /// <summary>Whom the view keeps to: in a fight with a great one that is he, also while the player strikes one of his crowd.</summary>
    UnitController? GreatOne() => IsGreatOneNear() ? p_Target
        : m_Owner is { IsBattle: true } owner && UnitManager.Instance?.FindNearestBoss(owner, m_limitDistance) is { } foe && WantsCamera(foe) ? foe : null;

    void UpdateTargetCamera(CameraHandler view)
    {
        UnitController? great = GreatOne();
        // The player may have switched the turning off, so the view's target counts and not only its state.
        Node? held = view.CurFollowTargetCam?.LockOnTarget;
        if (great is not null ? held == great.Node : held is null && !view.IsUnitLockOnState) return;
        view.SetLockOnTarget(great?.Node, rotateX: false, isProlouge: false);
        view.SetNonZoneLockOnStateFollowCamera(great is not null);
    }
}
