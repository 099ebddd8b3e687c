using activate_meta;
using Ardo.World;

namespace Ardo.Auto;

/// <summary>Clears a dungeon: follows the server's orders, or else the waypoints, and fights all monsters on the way.</summary>
public sealed class AutoDungeonController : AutoBaseController
{
    const float ARRIVED = 1, PATIENCE = 2;

    List<MapAttributeInfo.WaypointInfo> m_listWayPath = [];
    int m_nCurrentWayPoint;
    double m_fAgain;
    AutoActionInterAction? m_pUsed;

    protected override bool OnBegin(PCController pc, IAutoControllerData pAutoData)
    {
        m_listWayPath = [.. (MapAttributeHandler.Instance?.GetMapWaypointInfoIter() ?? []).OrderBy(point => point.Id)];
        (m_nCurrentWayPoint, m_pUsed) = (0, null);
        return true;
    }

    protected override bool OnUpdate(PCController pc)
    {
        if (AutoPlayManager.Instance.GetAutoActivateInfo is { Type: ActiveType_e.AutoMove or ActiveType_e.AutoBattleMove } order)
        {
            bool fights = order.Type == ActiveType_e.AutoBattleMove;
            if (fights && Fight(pc)) return true;
            // An AutoBattleMove order is done on arrival, and the character continues with objects and waypoints. An AutoMove order keeps the character at the
            // position until the next order. Orders to unreachable positions are dropped.
            bool done = fights && WalkPath.Distance(pc.p_Transform.Position, order.ActivatePosition) <= ARRIVED;
            if (!done && IsReachable(pc, order.ActivatePosition) && SetMoveState(pc, order.ActivatePosition, ARRIVED)) return true;
            AutoPlayManager.Instance.Clear();
        }
        if (!Actions.IsAction(eACTION.InterAction) && !Fight(pc) && !Use(pc) && Actions.IsAction(eACTION.None)) GoOn(pc);
        return true;
    }

    static bool IsReachable(PCController pc, Vector3 place) =>
        AutoPCLogic.GetFindPath(pc.Node, place, 0) is [.., var end] && WalkPath.Distance(end, place) <= ARRIVED;

    /// <summary>
    /// Uses an object that the dungeon requires, such as a lever, once there are no monsters nearby. Returns whether there is such an object.
    /// </summary>
    bool Use(PCController pc)
    {
        // If the character came back from an object without having used it, other objects are tried first.
        if (m_pUsed is { IsUsed: false, Target: { } missed }) Targets.Avoid(missed);
        m_pUsed = null;
        if (Targets.NearestObject(pc) is not { } thing) return false;
        Actions.ChangeAction(m_pUsed = new(thing));
        return true;
    }

    /// <summary>Walks to the next waypoint. Skips unreachable waypoints, and those behind the character unless monsters are there.</summary>
    void GoOn(PCController pc)
    {
        // After the last waypoint all are checked again, since the character may have chased a monster back, or a closed path may have opened.
        if (m_nCurrentWayPoint >= m_listWayPath.Count && Clock.RealTime >= m_fAgain) (m_nCurrentWayPoint, m_fAgain) = (0, Clock.RealTime + PATIENCE);
        int nearest = WaypointManager.Instance.GetNearWayPointIndex(pc.p_Transform.Position);
        for (; m_nCurrentWayPoint < m_listWayPath.Count; m_nCurrentWayPoint++)
        {
            MapAttributeInfo.WaypointInfo point = m_listWayPath[m_nCurrentWayPoint];
            bool worth = point.DungeonWarpWaypoint || point.Id >= nearest
                || pc.p_TargetProcessor.FindTargetFromPosition(point.Pos, point.SerchDist * point.SerchDist) is not null;
            if (worth && WalkPath.Distance(pc.p_Transform.Position, point.Pos) > ARRIVED && IsReachable(pc, point.Pos)
                && SetMoveState(pc, point.Pos, ARRIVED)) return;
        }
    }
}
