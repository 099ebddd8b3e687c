using Ardo.World;
using gimmick_meta;
using unit_meta;

namespace Ardo.Auto;

/// <summary>Walks the player's character up to a unit, round what stands in the way, and speaks to it or uses it there.</summary>
public sealed class AutoApproachController : AutoBaseController
{
    const float NEAR = 1;

    /// <summary>One doesn't step on the toes of whom one talks to, nor into a rock.</summary>
    const float ROOM = 0.5f;

    /// <summary>Seconds that the server gets to let a rider down.</summary>
    const float DISMOUNT_WAIT = 2;

    float m_fDismounting;

    public UnitController? ApproachUnit { get => field.Live(); private set; }

    /// <summary>What calls a boss tells its price also to those who can't pay it.</summary>
    public static bool CanUse(GimmickController gimmick) =>
        gimmick.IsActive && (gimmick.p_GimmickMetaData?.Popup_type == GimmickPopupType_e.SummonBoss || gimmick.IsActiveGimmick());

    protected override bool OnBegin(PCController pc, IAutoControllerData pAutoData)
    {
        (ApproachUnit, m_fDismounting) = (((ApproachContollerData)pAutoData).TargetObject, 0);
        return ApproachUnit is not null && !pc.p_UnitState.IsGather() && (ApproachUnit is not GimmickController gimmick || CanUse(gimmick));
    }

    protected override bool OnUpdate(PCController pc)
    {
        if (ApproachUnit is not { } unit) return false;
        AutoActionMove.eRESULT result = Walk.Step(pc, unit.p_Transform.Position, Reach(unit));
        if (result != AutoActionMove.eRESULT.Arrived) return result == AutoActionMove.eRESULT.Walking;
        Walk.Leave();
        if (unit is GimmickController && pc.p_UnitData.IsVehicle()) return GetOff(pc);
        pc.LookAt((unit.p_Transform.Position - pc.p_Transform.Position) with { Y = 0 });
        if (unit is GimmickController gimmick) gimmick.ActiveGimmick(pc);
        else if (unit is CropController crop) crop.Grow();
        else AutoPCLogic.TalkToNpc(unit);
        return false;
    }

    static float Reach(UnitController unit)
    {
        unit_data row = unit.p_UnitData.UnitMetaData;
        // What has no body is used from its edge, however far it reaches.
        if (unit is GimmickController { p_GimmickMetaData.Transparent: true }) return (float)row.Radius + ROOM;
        if (unit is GimmickController { p_GimmickMetaData: { } gimmick })
            return Math.Max(Math.Max(NEAR, (float)gimmick.Casting_range), (float)row.Radius + ROOM);
        return Math.Max(NEAR, (float)row.Radius) + (row.UnitType == UnitType_e.Npc ? ROOM : 0);
    }

    /// <summary>Nobody gathers from the saddle. False when waiting is of no more use.</summary>
    bool GetOff(PCController pc)
    {
        if (m_fDismounting == 0) pc.SendVehicle();
        return (m_fDismounting += Clock.RealDelta) < DISMOUNT_WAIT;
    }
}
