using Ardo.Data;
using Ardo.World;

namespace Ardo.Auto;

/// <summary>Walks the player's character along a path, corner by corner. All automatic walking goes through this class.</summary>
public sealed class WalkPath
{
    /// <summary>Distance in metres at which a corner counts as passed, so that the character doesn't stop at each corner.</summary>
    const float PASSED = 0.2f;

    /// <summary>The character is stuck when it moves less than <see cref="STUCK_WAY"/> metres in <see cref="STUCK_TIME"/> seconds.</summary>
    const float STUCK_WAY = 0.3f, STUCK_TIME = 2;

    /// <summary>Seconds after which a new path is found if the goal has moved only slightly.</summary>
    const float MOVE_TICK = 0.5f;

    /// <summary>The sideways distance in metres between party members who walk to the same goal.</summary>
    const float ASIDE = 1.2f;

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

    /// <summary>Returns the horizontal distance in metres.</summary>
    public static float Distance(Vector3 a, Vector3 b) => ((a - b) with { Y = 0 }).Length();

    /// <summary>Finds a path from the character's position. Returns false when there is none.</summary>
    public bool Plan(PCController pc, Vector3 goal)
    {
        m_listPath.Clear();
        (m_vGoal, m_vLastPlace, m_fStuckTime, m_fSincePlan, m_bLeads) = (goal, pc.p_Transform.Position, 0, 0, false);
        if (AutoPCLogic.GetFindPath(pc.Node, goal, Distance(m_vLastPlace, goal)) is not { } path)
        {
            Debug.LogWarning($"path not found. position = {goal}");
            return false;
        }
        m_listPath.AddRange(path.Skip(1));
        return true;
    }

    /// <summary>Walks on for one frame. While the character can't move, this waits, and then finds a new path from its position.</summary>
    public eRESULT Step(PCController pc, Vector3 goal, float reach)
    {
        Vector3 here = pc.p_Transform.Position;
        // Gathering counts as busy, too: a step would cancel the work that the player has begun.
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
        // The goal itself may lie off the walkable ground, so the end of the path counts as arrival.
        if (m_listPath.Count == 0) return eRESULT.Arrived;
        if (!m_bLeads || m_listPath.Count != corners || !pc.p_UnitAgent.p_IsMove)
        {
            if (m_listPath.Count == 1 && reach > ASIDE) m_listPath[0] = BesideFriends(pc, goal) ?? m_listPath[0];
            pc.Move(m_listPath[0], forceSendPacket: true);
        }
        m_bLeads = true;
        return eRESULT.Walking;
    }

    /// <summary>Stops the character, unless something else is moving it now.</summary>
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

    /// <summary>
    /// Returns a position beside the goal, so that party members who walk side by side don't stop at the same place. Null for the member with the lowest
    /// instance id, who walks to the goal itself, and if the position can't be reached in a straight line.
    /// </summary>
    static Vector3? BesideFriends(PCController pc, Vector3 goal)
    {
        Vector3 here = pc.p_Transform.Position, way = LogicFunc.GetTargetDir(goal, here), end = default;
        int friends = UnitManager.Instance!.Units.Count(other => other.p_UnitData.InstantID < pc.p_UnitData.InstantID
            && DataManager.Instance.Access<Party>().IsMyPartyMember(other.p_UnitData.PcDbId) && Distance(here, other.p_Transform.Position) < ASIDE);
        Vector3 place = goal + (new Vector3(way.Z, 0, -way.X) * (friends % 2 == 1 ? ASIDE : -ASIDE));
        return friends == 0 || NavMeshManager.GetRaycast(here, place, ref end) ? null : place;
    }

    /// <summary>Finds a new path but keeps the stuck timer running: otherwise a character that follows a moving goal would never count as stuck.</summary>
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
