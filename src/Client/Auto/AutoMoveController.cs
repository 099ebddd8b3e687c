using Ardo.Data;
using Ardo.Ui;
using Ardo.World;

namespace Ardo.Auto;

/// <summary>Walks to a place; to one in another zone, as far as the way that leads there.</summary>
public class AutoMoveController : AutoBaseController
{
    const int NO_WAY = 71107;
    const float REACH = 0.3f;

    /// <summary>Seconds that the server gets to lead on to the next zone.</summary>
    const float EXIT_WAIT = 5;

    float m_fExitWait;

    /// <summary>Where the walk ends in this zone.</summary>
    public Vector3 GetGoalPosition { get; private set; }

    protected static Data.World World => DataManager.Instance.Access<Data.World>();

    protected override bool OnBegin(PCController pc, IAutoControllerData pAutoData) =>
        pAutoData is MoveControllerData data && SetMoveState(pc, data.vGoalPosition, data.ZoneMetaID, eAUTO_TYPE.Move);

    protected override bool OnUpdate(PCController pc)
    {
        AutoActionMove.eRESULT result = Walk.Step(pc, GetGoalPosition, Math.Max(REACH, UnitManager.Instance?.RoomAt(GetGoalPosition) ?? 0));
        if (result == AutoActionMove.eRESULT.Arrived) return (m_fExitWait -= Clock.Delta) > 0;
        return result == AutoActionMove.eRESULT.Walking;
    }

    /// <summary>Tells the player when no way leads there.</summary>
    protected bool SetMoveState(PCController pc, Vector3? vDestPosition, int nZoneMetaId, eAUTO_TYPE eType)
    {
        bool here = nZoneMetaId == 0 || nZoneMetaId == World.ZoneMetaID;
        Vector3? goal = here ? vDestPosition : PlaceOf(World.GetNextZoneWarpPosition(World.ZoneMetaID, nZoneMetaId));
        if (goal is not { } place || !Walk.Plan(pc, place))
        {
            InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(NO_WAY));
            return false;
        }
        (GetGoalPosition, m_fExitWait) = (Way[^1], here ? 0 : EXIT_WAIT);
        MessageSender.Instance.MenuAutoDir(eType, GetGoalPosition);
        return true;
    }

    /// <summary>The middle of an area; tables say "none" with zeros.</summary>
    protected static Vector3? PlaceOf(Vector4 area) => area == default ? null : new(area.X, area.Y, area.Z);
}
