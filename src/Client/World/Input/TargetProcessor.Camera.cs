namespace Ardo.World;

// Locks the camera on the target: on any target if the player wants that, otherwise only on enemies that require it, such as bosses.
public sealed partial class TargetProcessor
{
    internal const float DEFAULT_LIMIT_DISTANCE = 20;

    /// <summary>Seconds between two checks whether the camera has to be locked on a target.</summary>
    public float m_TargetSearchTime = 0.15f;

    float m_fCurrentUpdateTime, m_limitDistance = DEFAULT_LIMIT_DISTANCE;

    /// <summary>Sets the distance in metres up to which the camera is locked on a unit.</summary>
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

    /// <summary>Whether the camera has to be locked on the target, and the target is near enough for that.</summary>
    bool IsCameraTargetNear() => IsTarget() && WantsCamera(p_Target!);

    bool WantsCamera(UnitController unit) =>
        unit.p_UnitData.UnitMetaData.UseTargetCamera && Vector3.Distance(unit.p_Transform.Position, Node.Position) <= m_limitDistance;

    /// <summary>
    /// Returns the enemy on which the camera has to be locked; null for none. In a fight with a boss this is the boss, even if the player attacks another
    /// monster.
    /// </summary>
    UnitController? CameraTarget() => IsCameraTargetNear() ? p_Target
        : m_Owner is { IsBattle: true } owner && UnitManager.Instance?.FindNearestBoss(owner, m_limitDistance) is { } foe && WantsCamera(foe) ? foe : null;

    void UpdateTargetCamera(CameraHandler view)
    {
        UnitController? great = CameraTarget();
        // If the player has switched off this lock, IsUnitLockOnState is always false. So the target of the camera's view is checked, too.
        Node? held = view.CurFollowTargetCam?.LockOnTarget;
        if (great is not null ? held == great.Node : held is null && !view.IsUnitLockOnState) return;
        view.SetLockOnTarget(great?.Node, rotateX: false, isProlouge: false);
        view.SetNonZoneLockOnStateFollowCamera(great is not null);
    }
}
