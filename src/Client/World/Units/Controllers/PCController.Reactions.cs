using skill_meta;
using Ardo.Combat;

namespace Ardo.World;

// The character's reactions to an enemy's attack, such as a counter. They are possible only for a moment, during which the screen shows them.
public sealed partial class PCController
{
    Routine? m_coAnswer;

    /// <summary>Whether the character has learned the counter, and its cool-down is over.</summary>
    public bool IsCounterReady => IsReady(SkillManager.Instance.GetExtraSkill(SkillType_e.SpecialCounter));

    /// <summary>Whether this skill could get the character out of a hit now. While he is frozen, stunned or crystallised, none can.</summary>
    public bool CanAnswer(skill_data? skill) => p_UnitState.IsPossibleSpecailSkill() && p_UnitData.IsPossibleSkillOnLock(skill);

    public override void OnState()
    {
        if (InputManager.Instance is not { } input) return;
        if (input.p_IsDashAttack != p_UnitState.IsDodgeSkill()) input.p_IsDashAttack = !input.p_IsDashAttack;
        if (input.p_IsWakeUpAttackSkill != p_UnitState.IsKnockdownState()) input.p_IsWakeUpAttackSkill = !input.p_IsWakeUpAttackSkill;
        if (input.p_IsAirCounterAttackSkill != p_UnitState.IsHitAirState()) input.p_IsAirCounterAttackSkill = !input.p_IsAirCounterAttackSkill;
        if (p_UnitState.IsStaggering()) OpenAnswer(input);
        else if (!p_UnitState.IsHitedState(bGuard: true)) CloseAnswer();
    }

    /// <summary>
    /// Uses the reaction that is possible now; returns false if there is none. The attack button does this, so that players need only one button.
    /// </summary>
    bool UseReactionSkill()
    {
        if (InputManager.Instance is not { } input) return false;
        if (input.p_IsWakeUpAttackSkill) return Answer(SkillType_e.WakeUp_Attack, MessageSender.Instance.GameChangeWakeUpAttack);
        if (input.p_IsAirCounterAttackSkill) return Answer(SkillType_e.AirealCounter, MessageSender.Instance.GameChangeAirCounterAttack);
        return input.p_IsSpecialSkill && Answer(SkillType_e.SpecialCounter, MessageSender.Instance.GameChangeSpecialCounter);
    }

    bool Answer(SkillType_e type, Action shown)
    {
        if (SkillManager.Instance.GetExtraSkill(type) is not { } skill || !IsReady(skill) || !CanAnswer(skill)) return false;
        Begin(skill, Vector3.Zero, bForce: true);
        shown();
        return true;
    }

    void OpenAnswer(InputManager input)
    {
        m_coAnswer?.Stop();
        if (!input.p_IsSpecialSkill) input.p_IsSpecialSkill = true;
        m_coAnswer = After(BattleSetting.Instance?.m_SpecialSkillActiveTime ?? 0, CloseAnswer);
    }

    static void CloseAnswer()
    {
        if (InputManager.Instance is { p_IsSpecialSkill: true } input) input.p_IsSpecialSkill = false;
    }
}
