/*
 * Keeps the input flags for answers to a blow in step with the unit's state, and turns a call of
 * AnswerBlow into the matching skill. OnState sets the flags, AnswerBlow reads them, and Answer
 * starts the skill if it is ready. The flag for the special counter is also cleared by the timer
 * in m_coAnswer.
 */
using skill_meta;
using Ardo.Combat;

namespace Ardo.World;

// What the player can do about a blow while its moment lasts; the screen shows it for as long.
public sealed partial class PCController
{
    Routine? m_coAnswer;

    public override void OnState()
    {
        if (InputManager.Instance is not { } input) return;
        if (input.p_IsDashAttack != p_UnitState.IsDodgeSkill()) input.p_IsDashAttack = !input.p_IsDashAttack;
        if (input.p_IsWakeUpAttackSkill != p_UnitState.IsKnockdownState()) input.p_IsWakeUpAttackSkill = !input.p_IsWakeUpAttackSkill;
        if (input.p_IsAirCounterAttackSkill != p_UnitState.IsHitAirState()) input.p_IsAirCounterAttackSkill = !input.p_IsAirCounterAttackSkill;
        // In a hit state without staggering neither branch runs, so an open window stays until its
        // timer ends.
        if (p_UnitState.IsStaggering()) OpenAnswer(input);
        else if (!p_UnitState.IsHitedState(bGuard: true)) CloseAnswer();
    }

    /// <summary>The attack button gives the answer too, so that a hand needs to know one key only.</summary>
    bool AnswerBlow()
    {
        if (InputManager.Instance is not { } input) return false;
        // The first flag that is set decides; if its skill can't start, the later ones aren't
        // tried.
        if (input.p_IsWakeUpAttackSkill) return Answer(SkillType_e.WakeUp_Attack, MessageSender.Instance.GameChangeWakeUpAttack);
        if (input.p_IsAirCounterAttackSkill) return Answer(SkillType_e.AirealCounter, MessageSender.Instance.GameChangeAirCounterAttack);
        return input.p_IsSpecialSkill && Answer(SkillType_e.SpecialCounter, MessageSender.Instance.GameChangeSpecialCounter);
    }

    bool Answer(SkillType_e type, Action shown)
    {
        if (!p_UnitState.IsPossibleSpecailSkill() || SkillManager.Instance.GetExtraSkill(type) is not { } skill || !IsReady(skill)) return false;
        Begin(skill, Vector3.Zero, bForce: true);
        shown();
        return true;
    }

    void OpenAnswer(InputManager input)
    {
        // Each new stagger gets the full time; otherwise the earlier timer would close the window
        // too soon.
        m_coAnswer?.Stop();
        if (!input.p_IsSpecialSkill) input.p_IsSpecialSkill = true;
        m_coAnswer = After(BattleSetting.Instance?.m_SpecialSkillActiveTime ?? 0, CloseAnswer);
    }

    static void CloseAnswer()
    {
        if (InputManager.Instance is { p_IsSpecialSkill: true } input) input.p_IsSpecialSkill = false;
    }
}
