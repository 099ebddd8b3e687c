/*
 * Sets up the slow look, which UnitConditionRenders can find by its stat type and shows only while
 * no condition with a lower priority value precedes it.
 */
using ardo_define;
using buff_meta;

namespace Ardo.World;

/// <summary>The body of a slowed unit pulses blue.</summary>
public sealed class UnitConditionRender_Slow : UnitConditionRender_Flicker
{
    public UnitConditionRender_Slow(buff_data buffMeta, UnitController target)
        : base(buffMeta, target, peak: 1.5f)
    {
        (p_StatType, p_Priority) = (StatType_e.State_Slow, EConditionPriority.SURFACE_SHADER_SLOW);
        m_conditionTexturePath = MATCAP_PATH + "slow_matcap";
        Pulse(0.15f, EaseType.easeInSine);
    }
}
