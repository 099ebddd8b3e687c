namespace Ardo.World;

/// <summary>Keeps the rig behind a unit: it comes nearer when scenery stands between, and turns after the unit while that runs.</summary>
public sealed class FollowTarget : Component
{
    const float TURN_AROUND = 3, LOWEST = -40, HIGHEST = 40;

    /// <summary>Degrees a second for each unit of turning.</summary>
    public float m_MoveSpeed = 200;

    public float m_Height = 0.3f;
    public float m_CollisionOffset = 0.2f;
    public float m_FollowTurnRate = 0.01f;
    public float m_BackTurnRate = 0.01f;

    /// <summary>Who runs towards the camera, within this angle, doesn't turn it.</summary>
    public float m_TurnExceptAngle = 60;

    /// <summary>How steeply the rig looks down when it begins to follow.</summary>
    public float m_StartPitch = 6;

    readonly int m_nColliderMaskLayer = Layers.Mask("Background_ViewBlock_Passless", "Background_Terrain");

    UnitController? m_TargetUnitObj;
    Vector3 m_Rotation;
    float m_fShownDistance, m_fEyeHeight;
    bool m_bLock;

    /// <summary>Metres from the unit to the rig when nothing stands between.</summary>
    public float BackDistance { get; set; } = 5;

    /// <summary>How far the unit stands beside the middle of the picture.</summary>
    public float Right { get; set; }

    public bool IsTarget => m_TargetUnitObj.Live() is not null;

    /// <summary>Holds the direction while the player turns it.</summary>
    public void Lock() => m_bLock = true;

    public void EndRotate() => m_bLock = false;

    /// <summary>Stands behind a unit at once.</summary>
    public void SetTargetNPosition(UnitController unit)
    {
        m_TargetUnitObj = unit;
        m_Rotation = new(m_StartPitch, unit.Yaw, 0);
        m_fShownDistance = BackDistance;
        m_bLock = false;
        StopRoutines();
        Place();
    }

    public void LookTarget(UnitController? unit) => m_TargetUnitObj = unit;

    public void UpdateRotateY(float fRotY) => m_Rotation.Y += Clock.Delta * fRotY * m_MoveSpeed * TURN_AROUND;

    public void UpdateRotateX(float fRotX) => m_Rotation.X = Math.Clamp(m_Rotation.X - Clock.Delta * fRotX * m_MoveSpeed, LOWEST, HIGHEST);

    /// <summary>Swings round until the rig looks where the unit looks.</summary>
    public void TurnBackTarget()
    {
        StopRoutines();
        StartRoutine(coTurnBackTarget());
    }

    protected override void LateStep()
    {
        if (!IsTarget) return;
        if (!m_bLock) FollowTurn();
        Place();
    }

    void FollowTurn()
    {
        UnitController unit = m_TargetUnitObj!;
        if (unit.p_UnitState.CurrentState != UnitState.eSTATE.Move) return;
        float apart = MathF.Abs(Math.Abs(unit.Yaw - Space.Angles(Node.Rotation).Y) - 180);
        if (apart < m_TurnExceptAngle / 2) return;
        Quaternion behind = Space.Euler(m_Rotation.X, unit.Yaw, 0);
        m_Rotation.Y = Space.Angles(Space.Turn(Space.Euler(m_Rotation.X, m_Rotation.Y, 0), behind, unit.p_UnitData.p_MoveSpeed * m_FollowTurnRate / 3)).Y;
    }

    void Place()
    {
        Node.Rotation = Space.Euler(m_Rotation.X, m_Rotation.Y, 0);
        Vector3 pivot = Pivot();
        float free = FreeDistance(pivot);
        // At once before a wall, without haste when it has passed.
        m_fShownDistance = free < m_fShownDistance ? free : Space.Lerp(m_fShownDistance, free, Clock.Delta * 6);
        Node.Position = pivot - Node.Forward * m_fShownDistance;
    }

    /// <summary>The point that the rig looks at: the unit's own one, or its height on bodies without.</summary>
    Vector3 Pivot()
    {
        UnitController unit = m_TargetUnitObj!;
        Vector3 at = unit.p_Transform.Position;
        float height = unit.p_UnitParts?.p_dummy_cam is { } eye ? eye.Position.Y - at.Y : (float)unit.p_UnitData.UnitMetaData.Height * 0.75f;
        // The breath of the body moves its bones, not the picture.
        m_fEyeHeight = m_fEyeHeight == 0 ? height : Space.Lerp(m_fEyeHeight, height, Clock.Delta * 3);
        return at + Vector3.UnitY * (m_fEyeHeight + m_Height) + Node.Right * Right;
    }

    /// <summary>Four rays around the view find even thin things.</summary>
    float FreeDistance(Vector3 pivot)
    {
        float distance = BackDistance;
        Vector3 aside = Node.Right * m_CollisionOffset, up = Node.Up * m_CollisionOffset;
        foreach (Vector3 offset in (ReadOnlySpan<Vector3>)[up - aside, up + aside, aside - up, -aside - up])
            if (Physics.Cast(new(pivot + offset, -Node.Forward), BackDistance, m_nColliderMaskLayer, out Hit hit)) distance = Math.Min(distance, hit.Distance);
        return distance;
    }

    IEnumerator coTurnBackTarget()
    {
        if (!IsTarget) yield break;
        (Quaternion from, Quaternion to) = (Space.Euler(0, m_Rotation.Y, 0), Space.Euler(0, m_TargetUnitObj!.Yaw, 0));
        for (float rate = 0; rate < 1; rate += m_BackTurnRate * 3)
        {
            m_Rotation.Y = Space.Angles(Space.Turn(from, to, rate)).Y;
            yield return null;
        }
    }
}
