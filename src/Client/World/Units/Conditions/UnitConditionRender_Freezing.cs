using ardo_define;
using buff_meta;

namespace Ardo.World;

/// <summary>The body of a frozen unit looks like ice, and its animation is paused.</summary>
public sealed class UnitConditionRender_Freezing : UnitConditionRender_Flicker
{
    const string ICE_BREAKS = "bundle/effect/prefabs/common/fx_icebrack_01";

    public UnitConditionRender_Freezing(buff_data buffMeta, UnitController target)
        : base(buffMeta, target, peak: 1)
    {
        (p_StatType, p_Priority) = (StatType_e.State_Freezing, EConditionPriority.SURFACE_SHADER_FREEZING);
        m_conditionTexturePath = MATCAP_PATH + "ice_matcap";
        Rise();
    }

    public override void Start() => m_UnitController.p_UnitAnimation.ActionPause();

    public override void End()
    {
        Thaw(m_UnitController, m_UnitController.p_UnitRender.Conditions);
        base.End();
    }

    /// <summary>
    /// Resumes the unit's animation, unless it is still frozen by another buff. Dead units, and units that are being removed, don't stand up.
    /// </summary>
    static void Thaw(UnitController unit, UnitConditionRenders conditions)
    {
        if (!unit.p_UnitAnimation.IsPaused || conditions.find(StatType_e.State_Freezing) is not null) return;
        unit.p_UnitAnimation.ActionResume();
        if (conditions.IsClearing) return;
        if (!unit.p_UnitState.IsDead()) unit.p_UnitState.ChangeState(UnitState.eSTATE.Idle, bForce: true);
        if (unit.p_UnitParts?.p_dummy_center is { } center) unit.p_UnitRender.PlayAt(ICE_BREAKS, center.Position);
    }
}
