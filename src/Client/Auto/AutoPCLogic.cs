using Ardo.Net;
using Ardo.World;
using unit_meta;

namespace Ardo.Auto;

/// <summary>What all kinds of automatic play know: which way leads somewhere, and what one does with a unit there.</summary>
public static class AutoPCLogic
{
    /// <summary>Nearer than this the ground alone tells the way.</summary>
    const float WAYPOINT_DISTANCE = 15;

    /// <summary>The corners that the character still has to pass, the goal last; none while it doesn't walk by itself.</summary>
    public static List<Vector3>? GetPathList() => AutoPlayManager.Instance.Way is { Count: > 0 } way ? [.. way] : null;

    /// <summary>The shortest way, its start first; a long one that the ground alone doesn't tell leads over the waypoints.</summary>
    public static List<Vector3>? GetFindPath(Node from, Vector3 goal, float distance)
    {
        if (NavMeshManager.findPath(from.Position, goal) is { Length: > 1 } path) return [.. path];
        if (distance < WAYPOINT_DISTANCE || WaypointManager.Instance.MakePath(from.Position, goal) is not { Count: > 0 } far) return null;
        return [from.Position, .. far];
    }

    public static void TalkToNpc(UnitController unitObj)
    {
        if (unitObj.p_UnitData.UnitMetaData.UnitType == UnitType_e.Npc) NetworkManager.Instance?.cq_talk_npc(unitObj.p_UnitData.InstantID);
    }
}
