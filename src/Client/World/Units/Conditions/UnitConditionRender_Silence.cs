/*
 * Sets the stat type, priority value and matcap of the silence look and starts its pulse;
 * UnitConditionRenders sorts these values in ascending order and shows the first.
 */
using ardo_define;
using buff_meta;

namespace Ardo.World;

/// <summary>The body of a silenced unit pulses violet.</summary>
public sealed class UnitConditionRender_Silence : UnitConditionRender_Flicker
{
    public UnitConditionRender_Silence(buff_data buffMeta, UnitController target)
        : base(buffMeta, target, peak: 1.5f)
    {
        (p_StatType, p_Priority) = (StatType_e.State_Silence, EConditionPriority.SURFACE_SHADER_SILENCE);
        m_conditionTexturePath = MATCAP_PATH + "silence_matcap";
        Pulse(0.15f, EaseType.easeInSine);
    }
}
