using Ardo.Auto;

namespace Ardo.World;

// The direction of the camera rig: as the player turns it, behind a moving unit, or towards an enemy.
public abstract partial class FollowTarget
{
    const string PROLOGUE_BONE = "bip001", CENTER_BONE = "dummy_center";
    const float EXACT = 1, BEHIND = 3;

    Node? m_LockOnTargetUnitObj, m_TargetPivotLockOn;
    Routine? m_coTurnBackTarget;
    bool m_bRotateX, m_isProlouge;

    public Node? LockOnTarget => m_LockOnTargetUnitObj.Live();

    /// <summary>The enemy on which the camera is locked; null if the player has switched the lock off.</summary>
    Node? CameraLockTarget => m_UseUserDisableLockOn && m_isUserDisableLockOnTarget ? null : LockOnTarget;

    public void UpdateRotateY(float fRotY)
    {
        if (fRotY == 0) return;
        // The player's input ends an automatic turn that is still running.
        m_coTurnBackTarget?.Stop();
        m_Rotation.Y += Clock.Delta * fRotY * m_MoveSpeed * TURN_AROUND;
        m_Transform.Rotation = Heading;
    }

    public void UpdateRotateX(float fRotX)
    {
        if (fRotX == 0) return;
        m_Rotation.X = Math.Clamp(m_Rotation.X - Clock.Delta * fRotX * m_MoveSpeed, LOWEST, HIGHEST);
        m_Transform.Rotation = Heading;
    }

    public void SetTargetRotate() => m_Rotation = new(m_fFirstPitch, GetTarget()?.Yaw ?? m_Rotation.Y, 0);

    public void SetLockOnTarget(Node? target, bool rotateX, bool isProlouge)
    {
        (m_LockOnTargetUnitObj, m_TargetPivotLockOn, m_bRotateX) = (target, null, rotateX);
        if (target is not null) m_isProlouge = isProlouge;
        Handler?.IsUnitLockOnState = target is not null;
        MessageSender.Instance.GameTargetCameraEnable(target is not null);
    }

    public void StopLockOnRotateX() => m_bRotateX = false;

    public void UpdateOnTarget(Node? target)
    {
        SetLockOnTarget(target, rotateX: false, isProlouge: false);
        if (target is null) return;
        m_Rotation.Y = SpaceMath.Angles(SpaceMath.Look(target.Position - m_Transform.Position)).Y;
        Place();
    }

    public void TurnBackTarget()
    {
        StopTurnBackTarget();
        m_coTurnBackTarget = StartRoutine(coTurnBackTarget());
    }

    public void StopTurnBackTarget() => m_coTurnBackTarget?.Stop();

    /// <summary>Returns the angle between two directions on the ground in degrees, up to 180.</summary>
    static float Apart(float yaw, float other) => MathF.Abs(MathF.IEEERemainder(yaw - other, 360));

    /// <summary>
    /// Whether the player runs towards the camera, which means that he wants to keep the view. Always false with auto-play, since the camera then follows in
    /// any case.
    /// </summary>
    bool RunsAtCamera(UnitController unit) =>
        unit.p_UnitState.IsMove() && 180 - Apart(unit.Yaw, m_Rotation.Y) < m_TurnExceptAngle / 2 && !AutoPlayManager.Instance.IsAuto;

    void FollowTurn(UnitController unit)
    {
        if (!unit.p_UnitState.IsMove() || Apart(unit.Yaw, m_Rotation.Y) <= EXACT) return;
        m_Rotation.Y = Towards(SpaceMath.Euler(m_Rotation.X, unit.Yaw, m_Rotation.Z), m_fTurnRate).Y;
    }

    void LockOnTurn(UnitController unit)
    {
        if (CameraLockTarget is not { } foe) return;
        if (Vector3.Distance(foe.Position, unit.p_Transform.Position) <= m_MinDistanceLockOn) return;
        // The enemy's model may be loaded later than the enemy, so the bone is searched until it is found.
        m_TargetPivotLockOn = m_TargetPivotLockOn.Live() ?? EngineFunc.FindChildByName(m_isProlouge ? PROLOGUE_BONE : CENTER_BONE, foe);
        Vector3 aim = m_TargetPivotLockOn?.Position ?? foe.Position;
        Vector3 angles = Towards(SpaceMath.Look(aim - m_Transform.Position), m_LockOnRotationDamp);
        m_Rotation.Y = angles.Y;
        // Angles above 180 degrees have to be negative here, since they mean looking up.
        if (m_bRotateX) m_Rotation.X = MathF.IEEERemainder(angles.X, 360);
    }

    /// <summary>
    /// With auto-play, turns the camera behind the character if its target stands in the way, so that the target isn't a transparent unit in the foreground.
    /// </summary>
    void StepBehind(UnitController unit)
    {
        if (!AutoPlayManager.Instance.IsAuto || (unit as PCController)?.p_TargetProcessor.p_Target is not { } foe || !m_dicSheer.ContainsKey(foe)) return;
        Vector3 way = (foe.p_Transform.Position - unit.p_Transform.Position) with { Y = 0 };
        if (way.Length() > m_MinDistanceLockOn)
            m_Rotation.Y = Towards(SpaceMath.Euler(m_Rotation.X, SpaceMath.Angles(SpaceMath.Look(way)).Y, m_Rotation.Z), m_LockOnRotationDamp).Y;
    }

    Vector3 Towards(Quaternion goal, float share) => SpaceMath.Angles(SpaceMath.Slerp(Look(0), goal, InThisFrame(share)));

    IEnumerator coTurnBackTarget()
    {
        if (GetTarget() is not { } unit || Apart(unit.Yaw, m_Rotation.Y) <= BEHIND) yield break;
        (Quaternion from, Quaternion to) = (SpaceMath.Euler(0, m_Rotation.Y, 0), SpaceMath.Euler(0, unit.Yaw, 0));
        for (float progress = 0; progress < 1;)
        {
            progress += m_BackTurnRate * FRAMES * Clock.Delta;
            m_Rotation.Y = SpaceMath.Angles(SpaceMath.Slerp(from, to, progress)).Y;
            yield return null;
        }
    }
}
