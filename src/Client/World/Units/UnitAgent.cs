using unit_meta;

namespace Ardo.World;

/// <summary>Walks the unit over the ground, point by point.</summary>
public sealed class UnitAgent : UnitComponet
{
    const float FAR = 50;

    /// <summary>Walls are wider than this.</summary>
    const float LONGEST_STEP = 0.1f;

    /// <summary>A push that brings somebody no nearer than this part of a step has met something.</summary>
    const float LEAST_PUSH = 0.2f;

    readonly Queue<Vector3> m_points = new();

    Vector3 m_vDest;
    bool m_bPushed, m_bKeepDirection;

    public bool p_IsMove { get; private set; }

    /// <summary>A blow drives it, not its own feet.</summary>
    public bool IsPushed => p_IsMove && m_bPushed;

    /// <summary>Metres a second of the present walk.</summary>
    public float Speed { get; private set; }

    /// <summary>The gait that it was told; without one the speed chooses.</summary>
    public AniType_e AniType { get; private set; }

    /// <summary>Where the last step really led.</summary>
    public Vector3 Heading { get; private set; }

    public override void Release()
    {
        (p_IsMove, Speed) = (false, 0);
        releasePath();
        base.Release();
    }

    /// <summary>Finds a way and takes it; without one the unit stays where it is.</summary>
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

    /// <summary>Goes straight to a point.</summary>
    public void MoveStraight(Vector3 dest, float speed, AniType_e aniType = AniType_e._BEGIN, bool keepDirection = false)
    {
        Prepare();
        (AniType, m_bKeepDirection) = (aniType, keepDirection);
        NavMeshManager.getNearestPoint(dest, ref dest);
        Begin(dest, speed);
    }

    /// <summary>Goes on in a direction until somebody stops it.</summary>
    public void MoveAlong(Vector3 direction, float speed)
    {
        Prepare();
        if (!p_IsMove) Heading = direction;
        Begin(Node.Position + direction * FAR, speed);
    }

    /// <summary>Drives the unit somewhere without a step of its own.</summary>
    public void Push(Vector3 dest, float speed)
    {
        Prepare();
        (m_bPushed, m_bKeepDirection) = (true, true);
        Begin(NavMeshManager.GetReachablePoint(Node.Position, dest, checkNearestPoint: false), speed);
    }

    /// <summary>Puts the unit somewhere at once, and gives the point that it became.</summary>
    public Vector3 MoveWarp(Vector3 dest, bool checkNearestPoint, bool checkRayCast) =>
        Node.Position = m_vDest = NavMeshManager.GetReachablePoint(Node.Position, dest, checkNearestPoint, checkRayCast);

    public void MoveStop()
    {
        (p_IsMove, m_bPushed) = (false, false);
        m_vDest = Node.Position;
        releasePath();
    }

    public void releasePath() => m_points.Clear();

    /// <summary>One frame of the way, never past its end.</summary>
    public void UpdateCurrentPosition()
    {
        // Whoever staggers or strikes goes on afterwards.
        if (m_Owner is null || (!m_bPushed && !m_Owner.p_UnitState.IsMove())) return;
        // What a corner leaves of a slow frame counts, too: whoever goes round many would fall behind.
        for (float left = Clock.Delta; left > 0 && p_IsMove;) left = Advance(m_Owner, left);
    }

    /// <summary>Goes on for so many seconds, but not past the next point; gives what is left of them there.</summary>
    float Advance(UnitController owner, float seconds)
    {
        Vector3 here = Node.Position, way = m_vDest - here;
        way.Y = 0;
        float distance = way.Length(), step = Speed * seconds;
        if (distance > step)
        {
            way /= distance;
            // The nearest ground to a long step, as slow frames make it, may lie behind a wall.
            for (float left = step; left > 0; left -= LONGEST_STEP) Step(way * Math.Min(left, LONGEST_STEP));
            if (!m_bKeepDirection) owner.LookAt(way);
            Heading = SpaceMath.Normalize((Node.Position - here) with { Y = 0 });
            // Whoever is pushed against something that stands there stays before it.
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
        // The nearest ground is also what lets somebody who runs against a wall slide along it.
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
