using buff_meta;

namespace Ardo.World;

/// <summary>A condition whose light fades in once or pulses. The light changes from the start, even while another condition is visible.</summary>
public abstract class UnitConditionRender_Flicker(buff_data buffMeta, UnitController target, float peak)
    : UnitConditionRender(buffMeta, target)
{
    readonly float m_conditionTexAddedPowerMax = peak;

    protected void Rise() => Run(0, START_BLENDING_DURATION, EaseType.linear, backAndForth: false);

    protected void Pulse(float lowest, EaseType ease) => Run(lowest, FADE_IN_OUT_DURATION, ease, backAndForth: true);

    void Run(float from, float seconds, EaseType ease, bool backAndForth)
    {
        m_conditionTexAddedPower = from;
        m_Tween = Tween.Run(
            m_UnitController, from, m_conditionTexAddedPowerMax, seconds, power => m_conditionTexAddedPower = power,
            ease: ease, backAndForth: backAndForth);
    }
}
