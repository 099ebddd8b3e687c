using Ardo.World;

namespace Ardo.Auto;

/// <summary>Walks to a position, if necessary in another zone: a point on the map, a monster's spawn point, or the start of a quest.</summary>
public sealed class AutoMoveController : AutoBaseController
{
    const float REACH = 0.3f;

    int m_nZoneMetaId;
    Vector3 m_vGoalLocation;
    float m_fReach;

    public override Vector3 GetGoalPosition => m_vGoalLocation;

    bool IsHere => m_nZoneMetaId == 0 || m_nZoneMetaId == World.ZoneMetaID;

    /// <summary>
    /// Returns the reachable position that is closest to the destination, and the distance at which the character stops. The destination itself may be off the
    /// navigation mesh or occupied by a unit. Returns null if no path leads there.
    /// </summary>
    internal static (Vector3 Place, float Reach)? Foothold(PCController pc, Vector3 goal)
    {
        if (goal == default || AutoPCLogic.GetFindPath(pc.Node, goal, WalkPath.Distance(pc.p_Transform.Position, goal)) is not { } path) return null;
        return (path[^1], Math.Max(REACH, UnitManager.Instance?.StopDistanceAt(path[^1]) ?? 0));
    }

    protected override bool OnBegin(PCController pc, IAutoControllerData pAutoData)
    {
        (m_nZoneMetaId, m_vGoalLocation) = pAutoData is IWalkData walk ? (walk.GoalZone, walk.GoalPosition) : default;
        return IsHere ? SetOut(pc) || ShowNoPathMessage() : ProcessWarp(m_nZoneMetaId);
    }

    protected override bool OnUpdate(PCController pc)
    {
        if (!IsHere) return ProcessWarp(m_nZoneMetaId);
        return WalkPath.Distance(pc.p_Transform.Position, m_vGoalLocation) > m_fReach && SetMoveState(pc, m_vGoalLocation, m_fReach);
    }

    protected override void OnEnd() => (m_nZoneMetaId, m_vGoalLocation) = (0, default);

    bool SetOut(PCController pc)
    {
        if (Foothold(pc, m_vGoalLocation) is not var (place, reach)) return false;
        (m_vGoalLocation, m_fReach) = (place, reach);
        return SetMoveState(pc, m_vGoalLocation, m_fReach);
    }
}
