using Ardo.World;
using unit_meta;

namespace Ardo.Auto;

/// <summary>Walks the player's character up to a unit, round what stands in the way, and speaks to it or uses it there.</summary>
public sealed class AutoApproachController : AutoBaseController
{
    const float NEAR = 1;

    /// <summary>One doesn't step on the toes of whom one talks to.</summary>
    const float POLITE = 0.5f;

    public UnitController? ApproachUnit { get => field.Live(); private set; }

    protected override bool OnBegin(PCController pc, IAutoControllerData pAutoData)
    {
        ApproachUnit = ((ApproachContollerData)pAutoData).TargetObject;
        return ApproachUnit is not null && !pc.p_UnitState.IsGather();
    }

    protected override bool OnUpdate(PCController pc)
    {
        if (ApproachUnit is not { } unit) return false;
        AutoActionMove.eRESULT result = Walk.Step(pc, unit.p_Transform.Position, Reach(unit));
        if (result == AutoActionMove.eRESULT.Arrived) ExecuteApproachUnit(pc, unit);
        return result == AutoActionMove.eRESULT.Walking;
    }

    static float Reach(UnitController unit)
    {
        unit_data row = unit.p_UnitData.UnitMetaData;
        return Math.Max(NEAR, (float)row.Radius) + (row.UnitType == UnitType_e.Npc ? POLITE : 0);
    }

    void ExecuteApproachUnit(PCController pc, UnitController unit)
    {
        Walk.Leave();
        pc.LookAt((unit.p_Transform.Position - pc.p_Transform.Position) with { Y = 0 });
        AutoPCLogic.TalkToNpc(unit);
    }
}
