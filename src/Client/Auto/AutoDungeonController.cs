using activate_meta;
using Ardo.World;

namespace Ardo.Auto;

/// <summary>Clears a dungeon: goes where the server leads, else from waypoint to waypoint, and fights what it meets.</summary>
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
            // Whoever only had to get there goes on from there; whoever was told to stay waits for the next order. One that nobody can follow is dropped.
            bool done = fights && WalkPath.Distance(pc.p_Transform.Position, order.ActivatePosition) <= ARRIVED;
            if (!done && IsReachable(pc, order.ActivatePosition) && SetMoveState(pc, order.ActivatePosition, ARRIVED)) return true;
            AutoPlayManager.Instance.Clear();
        }
        if (!Actions.IsAction(eACTION.InterAction) && !Fight(pc) && !Use(pc) && Actions.IsAction(eACTION.None)) GoOn(pc);
        return true;
    }

    static bool IsReachable(PCController pc, Vector3 place) =>
        AutoPCLogic.GetFindPath(pc.Node, place, AutoTargets.SEARCH_DISTANCE) is [.., var end] && WalkPath.Distance(end, place) <= ARRIVED;

    /// <summary>What the run asks to be seen to, once nobody is there to fight.</summary>
    bool Use(PCController pc)
    {
        // Whoever came back from one without having used it tries the others first.
        if (m_pUsed is { IsUsed: false, Target: { } missed }) Targets.Avoid(missed);
        m_pUsed = null;
        if (Targets.NearestThing(pc) is not { } thing) return false;
        Actions.ChangeAction(m_pUsed = new(thing));
        return true;
    }

    /// <summary>Points behind the character are passed over, unless somebody still stands there; and those that nobody can reach.</summary>
    void GoOn(PCController pc)
    {
        // Whoever has chased somebody back up, or found a way closed, looks at all of them again after a while.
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
