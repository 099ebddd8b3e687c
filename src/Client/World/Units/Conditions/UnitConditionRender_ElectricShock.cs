using ardo_define;
using buff_meta;

namespace Ardo.World;

/// <summary>The body of a unit with an electric shock is dark and flashes.</summary>
public sealed class UnitConditionRender_ElectricShock : UnitConditionRender_Flicker
{
    public UnitConditionRender_ElectricShock(buff_data buffMeta, UnitController target)
        : base(buffMeta, target, peak: 3)
    {
        (p_StatType, p_Priority) = (StatType_e.State_Shock, EConditionPriority.SURFACE_SHADER_ELECTRIC_SHOCK);
        (m_conditionTexturePath, m_mainTextureIntencity) = (MATCAP_PATH + "electric_shock_matcap", 0);
        Pulse(0, EaseType.linear);
    }
}
