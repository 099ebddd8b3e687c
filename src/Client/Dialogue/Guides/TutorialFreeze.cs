using Ardo.Combat;
using Ardo.World;

namespace Ardo.Dialogue;

/// <summary>Freezes the player's character in the situation that a lesson is about, and releases it when the lesson ends for whatever reason.</summary>
sealed class TutorialFreeze
{
    /// <summary>Maximum duration of a freeze in seconds. The enemies aren't frozen.</summary>
    const float MOST = 7;

    LessonMoment m_moment;
    double m_until;
    float m_answerTime;

    /// <summary>Whether the time limit of the current situation has been reached; reset when the situation ends.</summary>
    bool m_bOver;

    static PCController? Pc => UnitManager.Instance?.PC;

    /// <summary>Freezes the character if it is in this situation. Returns whether it is frozen.</summary>
    public bool Hold(LessonMoment moment)
    {
        if (m_moment == moment)
        {
            if (Clock.Time < m_until && Pc is { } held && !held.p_UnitState.IsDead()) return true;
            Release();
            m_bOver = true;
            return false;
        }
        if (Pc is not { } pc || !IsIn(pc, moment))
        {
            m_bOver = false;
            return false;
        }
        if (m_bOver) return false;
        Release();
        (m_moment, m_until) = (moment, Clock.Time + MOST);
        if (moment == LessonMoment.KnockedDown) pc.p_UnitState.ChangeState(UnitState.eSTATE.HitKnockdownLoop, new UnitState.HitKnockdownLoopParam(MOST),
            bForce: true);
        else pc.p_UnitAnimation.ActionPause();
        if (moment == LessonMoment.Staggering && BattleSetting.Instance is { } setting)
        {
            (m_answerTime, setting.m_SpecialSkillActiveTime) = (setting.m_SpecialSkillActiveTime, MOST);
            // The time limit for the counterattack has started with the hit, so it is restarted with the longer duration.
            pc.OnState();
        }
        return true;
    }

    /// <summary>Releases the character when the time limit is reached, even if the lesson is still running.</summary>
    public void Expire()
    {
        if (m_moment != LessonMoment.None && Clock.Time >= m_until) Release();
    }

    public void Release()
    {
        LessonMoment moment = m_moment;
        m_moment = LessonMoment.None;
        if (moment == LessonMoment.Staggering && BattleSetting.Instance is { } setting) setting.m_SpecialSkillActiveTime = m_answerTime;
        if (Pc is not { } pc || moment == LessonMoment.None) return;
        if (moment != LessonMoment.KnockedDown) pc.p_UnitAnimation.ActionResume();
        else if (pc.p_UnitState.IsHitKnockdownLoop())
            pc.p_UnitState.ChangeState(UnitState.eSTATE.HitKnockdownLoop, new UnitState.HitKnockdownLoopParam(0), bForce: true);
    }

    static bool IsIn(PCController pc, LessonMoment moment) => moment switch
    {
        LessonMoment.Dodging => InputManager.Instance?.p_IsDashAttack == true && pc.p_UnitSkill.IsSkillLink(),
        LessonMoment.KnockedDown => pc.p_UnitState.IsHitKnockdownLoop(),
        LessonMoment.Staggering => pc.p_UnitState.CurrentState == UnitState.eSTATE.HitUpPush && pc.IsCounterReady,
        _ => true,
    };
}
