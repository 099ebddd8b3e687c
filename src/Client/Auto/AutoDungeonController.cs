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

    protected override bool OnBegin(PCController pc, IAutoControllerData pAutoData)
    {
        m_listWayPath = [.. (MapAttributeHandler.Instance?.GetMapWaypointInfoIter() ?? []).OrderBy(point => point.Id)];
        m_nCurrentWayPoint = 0;
        return true;
    }

    protected override bool OnUpdate(PCController pc)
    {
        if (AutoPlayManager.Instance.GetAutoActivateInfo is { Type: ActiveType_e.AutoMove or ActiveType_e.AutoBattleMove } order)
        {
            if (order.Type == ActiveType_e.AutoBattleMove && Fight(pc)) return true;
            // An order that nobody can follow is dropped, and the way goes on.
            if (IsReachable(pc, order.ActivatePosition) && SetMoveState(pc, order.ActivatePosition, ARRIVED)) return true;
            AutoPlayManager.Instance.Clear();
        }
        if (!Use(pc) && !Fight(pc) && Actions.IsAction(eACTION.None)) GoOn(pc);
        return true;
    }

    static bool IsReachable(PCController pc, Vector3 place) =>
        AutoPCLogic.GetFindPath(pc.Node, place, AutoTargets.SEARCH_DISTANCE) is [.., var end] && WalkPath.Distance(end, place) <= ARRIVED;

    /// <summary>Levers and doors on the way are used.</summary>
    bool Use(PCController pc)
    {
        if (Actions.IsAction(eACTION.InterAction)) return true;
        if (pc.p_TargetProcessor.p_Target is not GimmickController { IsActive: true } gimmick || !AutoApproachController.CanUse(gimmick)) return false;
        Actions.ChangeAction(new AutoActionInterAction(gimmick));
        return true;
    }

    /// <summary>Points behind the character are passed over, unless somebody still stands there; and those that nobody can reach.</summary>
    void GoOn(PCController pc)
    {
        // Who has chased somebody back up, or found a way closed, looks at all of them again after a while.
        if (m_nCurrentWayPoint >= m_listWayPath.Count && Clock.RealTime >= m_fAgain) (m_nCurrentWayPoint, m_fAgain) = (0, Clock.RealTime + PATIENCE);
        int nearest = WaypointManager.Instance.GetNearWayPointIndex(pc.p_Transform.Position);
        for (; m_nCurrentWayPoint < m_listWayPath.Count; m_nCurrentWayPoint++)
        {
            MapAttributeInfo.WaypointInfo point = m_listWayPath[m_nCurrentWayPoint];
            bool worth = point.DungeonWarpWaypoint || point.Id >= nearest || pc.p_TargetProcessor.FindTargetFromPosition(point.Pos, point.SerchDist * point.SerchDist) is not null;
            if (worth && WalkPath.Distance(pc.p_Transform.Position, point.Pos) > ARRIVED && IsReachable(pc, point.Pos) && SetMoveState(pc, point.Pos, ARRIVED)) return;
        }
    }
}
