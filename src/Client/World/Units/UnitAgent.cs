using unit_meta;

namespace Ardo.World;

/// <summary>Moves a unit over the ground from point to point.</summary>
public sealed class UnitAgent : UnitComponet
{
    const float FAR = 50;

    /// <summary>The longest step in metres. Walls are thicker than this.</summary>
    const float LONGEST_STEP = 0.1f;

    /// <summary>If a push brings the unit closer to its destination by less than this share of a step, an obstacle is in the way.</summary>
    const float LEAST_PUSH = 0.2f;

    readonly Queue<Vector3> m_points = new();

    Vector3 m_vDest;
    bool m_bPushed, m_bKeepDirection;

    public bool p_IsMove { get; private set; }

    /// <summary>Whether a hit is pushing the unit, so that it doesn't walk by itself.</summary>
    public bool IsPushed => p_IsMove && m_bPushed;

    /// <summary>Metres per second.</summary>
    public float Speed { get; private set; }

    /// <summary>The animation for the current movement. If none is set, it depends on the speed.</summary>
    public AniType_e AniType { get; private set; }

    /// <summary>The direction in which the last step really led.</summary>
    public Vector3 Heading { get; private set; }

    public override void Release()
    {
        (p_IsMove, Speed) = (false, 0);
        releasePath();
        base.Release();
    }

    /// <summary>Walks to a place along a path. Returns false, and stops the unit, if there is no path.</summary>
    public bool MoveTo(Vector3 dest, float speed)
    {
        Prepare();
        if (NavMeshManager.findPath(Node.Position, dest) is not { Length: > 1 } path || speed <= 0)
        {
            MoveStop();
            return false;
        }
        foreach (Vector3 point in path.Skip(2)) m_points.Enqueue(point);
        Begin(path[1], speed);
        return true;
    }

    /// <summary>Walks straight to a point.</summary>
    public void MoveStraight(Vector3 dest, float speed, AniType_e aniType = AniType_e._BEGIN, bool keepDirection = false)
    {
        Prepare();
        (AniType, m_bKeepDirection) = (aniType, keepDirection);
        NavMeshManager.getNearestPoint(dest, ref dest);
        Begin(dest, speed);
    }

    /// <summary>Walks in a direction until the unit is stopped.</summary>
    public void MoveAlong(Vector3 direction, float speed)
    {
        Prepare();
        if (!p_IsMove) Heading = direction;
        Begin(Node.Position + direction * FAR, speed);
    }

    /// <summary>Pushes the unit to a place without a walking animation.</summary>
    public void Push(Vector3 dest, float speed)
    {
        Prepare();
        (m_bPushed, m_bKeepDirection) = (true, true);
        Begin(NavMeshManager.GetReachablePoint(Node.Position, dest, checkNearestPoint: false), speed);
    }

    /// <summary>Moves the unit to a place at once. Returns its new position.</summary>
    public Vector3 MoveWarp(Vector3 dest, bool checkNearestPoint, bool checkRayCast) =>
        Node.Position = m_vDest = NavMeshManager.GetReachablePoint(Node.Position, dest, checkNearestPoint, checkRayCast);

    public void MoveStop()
    {
        (p_IsMove, m_bPushed) = (false, false);
        m_vDest = Node.Position;
        releasePath();
    }

    public void releasePath() => m_points.Clear();

    /// <summary>Moves the unit for one frame, never past its destination.</summary>
    public void UpdateCurrentPosition()
    {
        // A unit that staggers or attacks stands still now, and walks on afterwards.
        if (m_Owner is null || (!m_bPushed && !m_Owner.p_UnitState.IsMove())) return;
        // The time that is left at a corner is used for the next part of the path. Otherwise a unit would fall behind on a path with many corners.
        for (float left = Clock.Delta; left > 0 && p_IsMove;) left = Advance(m_Owner, left);
    }

    /// <summary>Moves the unit for some seconds, but not past the next point. Returns the seconds that are left there.</summary>
    float Advance(UnitController owner, float seconds)
    {
        Vector3 here = Node.Position, way = m_vDest - here;
        way.Y = 0;
        float distance = way.Length(), step = Speed * seconds;
        if (distance > step)
        {
            way /= distance;
            // Divides long steps, as in a slow frame. Otherwise the point on the ground nearest to their end could be behind a wall.
            for (float left = step; left > 0; left -= LONGEST_STEP) Step(way * Math.Min(left, LONGEST_STEP));
            if (!m_bKeepDirection) owner.LookAt(way);
            Heading = SpaceMath.Normalize((Node.Position - here) with { Y = 0 });
            // If an obstacle stops a push, the unit stays in front of it.
            if (m_bPushed && LogicFunc.GetTargetDistance(Node.Position, m_vDest) > distance - step * LEAST_PUSH) (p_IsMove, m_bPushed) = (false, false);
            return 0;
        }
        seconds -= distance / Speed;
        MoveWarp(m_vDest, checkNearestPoint: true, checkRayCast: false);
        if (m_points.TryDequeue(out Vector3 corner)) (m_vDest, Speed) = (corner, owner.p_UnitData.p_MoveSpeed);
        else (p_IsMove, m_bPushed) = (false, false);
        return seconds;
    }

    void Step(Vector3 way)
    {
        Vector3 next = Node.Position + way;
        if (m_Owner is PCController && UnitManager.Instance is { } units) next = units.CheckObstacleCollider(m_Owner, next, out _);
        // Going to the nearest point on the ground also makes a unit slide along a wall.
        NavMeshManager.getNearestPoint(next, ref next);
        Node.Position = next;
    }

    void Prepare()
    {
        releasePath();
        (m_bPushed, m_bKeepDirection, AniType) = (false, false, AniType_e._BEGIN);
    }

    void Begin(Vector3 dest, float speed)
    {
        (m_vDest, Speed) = (dest, speed);
        p_IsMove = speed > 0;
        if (p_IsMove && !m_bPushed) m_Owner?.p_UnitState.ChangeState(UnitState.eSTATE.Move);
    }
}
