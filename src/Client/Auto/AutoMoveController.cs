using Ardo.Data;
using Ardo.Ui;
using Ardo.World;

namespace Ardo.Auto;

/// <summary>Walks to a place and stays there: one on the map, a foe's, or that of an errand. To another zone it leads too.</summary>
public sealed class AutoMoveController : AutoBaseController
{
    const int NO_WAY = 71107;
    const float REACH = 0.3f;

    int m_nZoneMetaId;
    Vector3 m_vGoalLocation;
    float m_fReach;

    public override Vector3 GetGoalPosition => m_vGoalLocation;

    bool IsHere => m_nZoneMetaId == 0 || m_nZoneMetaId == World.ZoneMetaID;

    protected override bool OnBegin(PCController pc, IAutoControllerData pAutoData)
    {
        (m_nZoneMetaId, m_vGoalLocation) = pAutoData is IWalkData walk ? (walk.GoalZone, walk.GoalPosition) : default;
        if (!IsHere ? ProcessWarp(m_nZoneMetaId) : m_vGoalLocation != default && SetOut(pc)) return true;
        InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(NO_WAY));
        return false;
    }

    protected override bool OnUpdate(PCController pc)
    {
        if (!IsHere) return ProcessWarp(m_nZoneMetaId);
        return WalkPath.Distance(pc.p_Transform.Position, m_vGoalLocation) > m_fReach && SetMoveState(pc, m_vGoalLocation, m_fReach);
    }

    protected override void OnEnd() => (m_nZoneMetaId, m_vGoalLocation) = (0, default);

    /// <summary>The place itself may lie beside the ground, and somebody may stand on it.</summary>
    bool SetOut(PCController pc)
    {
        if (AutoPCLogic.GetFindPath(pc.Node, m_vGoalLocation, WalkPath.Distance(pc.p_Transform.Position, m_vGoalLocation)) is not { } path) return false;
        m_vGoalLocation = path[^1];
        m_fReach = Math.Max(REACH, UnitManager.Instance?.RoomAt(m_vGoalLocation) ?? 0);
        return SetMoveState(pc, m_vGoalLocation, m_fReach);
    }
}
