using Ardo.Auto;
using Ardo.Combat;
using Ardo.Net;

namespace Ardo.World;

/// <summary>Leads the player's character to a place that the player chose on a map, until the player steers again.</summary>
public sealed class MapWalk : Component
{
    const float ARRIVED = 0.3f;

    readonly List<Vector3> m_listPath = [];

    PCController m_pc = null!;

    /// <summary>None while it leads nowhere.</summary>
    public Vector3? Goal { get; private set; }

    /// <summary>Why it goes there.</summary>
    public eAUTO_TYPE Type { get; private set; }

    /// <summary>From the character to the goal.</summary>
    public IEnumerable<Vector3> Way => m_listPath.Prepend(Node.Position);

    /// <summary>False when no way leads there, or the character can't walk.</summary>
    public static bool PlayAuto(PCController pc, Vector3 goal, eAUTO_TYPE eType = eAUTO_TYPE.Move)
    {
        if (!pc.p_UnitState.IsMoveAble() || !NavMeshManager.getNearestPoint(goal, ref goal)) return false;
        if (NavMeshManager.findPath(pc.p_Transform.Position, goal) is not { Length: > 1 } path) return false;
        MapWalk walk = pc.Node.GetOrAddComponent<MapWalk>();
        walk.m_pc = pc;
        (walk.Goal, walk.Type) = (goal, eType);
        walk.m_listPath.Clear();
        walk.m_listPath.AddRange(path.Skip(1));
        walk.GoOn();
        MessageSender.Instance.MenuAutoDir(eType, goal);
        return true;
    }

    public void StopAuto()
    {
        Goal = null;
        m_listPath.Clear();
    }

    protected override void Update()
    {
        if (Goal is null) return;
        if (IsSteered() || !m_pc.p_UnitState.IsMoveAble())
        {
            StopAuto();
            return;
        }
        if (m_pc.p_UnitAgent.p_IsMove) return;
        Vector3 way = m_listPath[0] - Node.Position;
        if ((way with { Y = 0 }).Length() > ARRIVED) StopAuto(); // somebody else has stopped or moved it
        else
        {
            m_listPath.RemoveAt(0);
            if (m_listPath.Count == 0) StopAuto();
            else GoOn();
        }
    }

    void GoOn()
    {
        m_pc.p_UnitAgent.MoveStraight(m_listPath[0], m_pc.p_UnitData.p_MoveSpeed);
        NetworkManager.Instance?.cn_zone_move_unit(m_listPath[0]);
    }

    static bool IsSteered() =>
        Input.Axis("Joystick_Left_Horizontal") != 0 || Input.Axis("Joystick_Left_Vertical") != 0 || InGameInfoUI.Current?.MoveStick.Pressed == true;
}
