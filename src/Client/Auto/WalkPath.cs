using Ardo.World;

namespace Ardo.Auto;

/// <summary>Leads the player's character along a way, corner by corner. All that it walks by itself goes through here.</summary>
public sealed class WalkPath
{
    /// <summary>A corner is passed this near, so that the run never stops at one.</summary>
    const float PASSED = 0.2f;

    /// <summary>Whoever gets no further than this in so many seconds is stuck.</summary>
    const float STUCK_WAY = 0.3f, STUCK_TIME = 2;

    /// <summary>A goal that moves is followed this often.</summary>
    const float MOVE_TICK = 0.5f;

    readonly List<Vector3> m_listPath = [];

    Vector3 m_vGoal, m_vLastPlace;
    float m_fStuckTime, m_fSincePlan;
    bool m_bLeads;

    public enum eRESULT
    {
        Walking,
        Arrived,
        NoWay,
    }

    /// <summary>The corners that are still ahead.</summary>
    public IReadOnlyList<Vector3> Way => m_listPath;

    /// <summary>Metres over the ground.</summary>
    public static float Distance(Vector3 a, Vector3 b) => ((a - b) with { Y = 0 }).Length();

    /// <summary>Finds the way from where the character stands; false when there is none.</summary>
    public bool Plan(PCController pc, Vector3 goal)
    {
        m_listPath.Clear();
        (m_vGoal, m_vLastPlace, m_fStuckTime, m_fSincePlan, m_bLeads) = (goal, pc.p_Transform.Position, 0, 0, false);
        if (AutoPCLogic.GetFindPath(pc.Node, goal, Distance(m_vLastPlace, goal)) is not { } path) return false;
        m_listPath.AddRange(path.Skip(1));
        return true;
    }

    /// <summary>One frame of the way. Whoever can't move waits, and finds the way again from where that has left it.</summary>
    public eRESULT Step(PCController pc, Vector3 goal, float reach)
    {
        Vector3 here = pc.p_Transform.Position;
        // A step would break off the work that the player has begun on the way.
        if (!pc.p_UnitState.IsMoveAble() || pc.p_UnitState.IsGather())
        {
            m_bLeads = false;
            return eRESULT.Walking;
        }
        if (Distance(here, goal) <= reach) return eRESULT.Arrived;
        m_fSincePlan += Clock.Delta;
        bool moved = Distance(goal, m_vGoal) > reach || (m_fSincePlan > MOVE_TICK && goal != m_vGoal);
        if ((!m_bLeads || moved) && !Replan(pc, goal)) return eRESULT.NoWay;
        if (IsStuck(here)) return eRESULT.NoWay;
        int corners = m_listPath.Count;
        float passed = Math.Max(PASSED, pc.p_UnitData.p_MoveSpeed * Clock.Delta);
        while (m_listPath.Count > 0 && Distance(here, m_listPath[0]) <= passed) m_listPath.RemoveAt(0);
        // The goal itself may lie beside the ground.
        if (m_listPath.Count == 0) return eRESULT.Arrived;
        if (!m_bLeads || m_listPath.Count != corners || !pc.p_UnitAgent.p_IsMove) pc.Move(m_listPath[0], forceSendPacket: true);
        m_bLeads = true;
        return eRESULT.Walking;
    }

    /// <summary>Lets the character stand, unless somebody else leads it by now.</summary>
    public void Halt()
    {
        if (m_bLeads) UnitManager.Instance?.PC?.MoveStop(bForceStop: true);
        m_bLeads = false;
    }

    public void Leave()
    {
        Halt();
        m_listPath.Clear();
    }

    /// <summary>Whoever runs after somebody is stuck all the same when he gets no further.</summary>
    bool Replan(PCController pc, Vector3 goal)
    {
        (Vector3 place, float stuck, bool led) = (m_vLastPlace, m_fStuckTime, m_bLeads);
        bool found = Plan(pc, goal);
        if (led) (m_vLastPlace, m_fStuckTime) = (place, stuck);
        return found;
    }

    bool IsStuck(Vector3 here)
    {
        if (Distance(here, m_vLastPlace) > STUCK_WAY) (m_vLastPlace, m_fStuckTime) = (here, 0);
        return (m_fStuckTime += Clock.Delta) > STUCK_TIME;
    }
}
