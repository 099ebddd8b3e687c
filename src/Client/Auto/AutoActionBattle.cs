using Ardo.Combat;
using Ardo.Quests;
using Ardo.World;
using skill_meta;
using unit_meta;

namespace Ardo.Auto;

/// <summary>Fights the current target until its death: moves into range and uses the best skill that is ready.</summary>
public sealed class AutoActionBattle : AutoBaseAction
{
    /// <summary>Minimum seconds between two commands.</summary>
    const float ORDER_TIME = 0.1f;

    /// <summary>Seconds of delay before each attack on normal monsters in the open world. It makes manual play slightly faster than automatic play.</summary>
    const float ATTACK_DELAY = 0.07f;

    /// <summary>When chasing a target, the character comes this many metres closer than its attack range.</summary>
    const float CHASE_GAP = 0.3f;

    /// <summary>How many frames before the hit of a boss attack the character may start to dodge.</summary>
    const int DODGE_FRAMES = 9;

    const float STEP_ASIDE = 4;

    /// <summary>
    /// FAR: attack range in metres from which a weapon counts as ranged. TOO_NEAR: distance at which a character with such a weapon steps back.
    /// </summary>
    const float FAR = 6, TOO_NEAR = 2.5f;

    /// <summary>Percentage of boss attacks that the character dodges.</summary>
    const int DODGE_PERCENT = 80;

    /// <summary>Whether the character has noticed the target's current attack, and whether it dodges the attack.</summary>
    bool m_bSaw, m_bSteps;

    float m_fOrder;
    bool m_bChases;

    static bool IsFar => SkillManager.Instance.GetNormalSkill(0)?.AttackDistance >= FAR;

    public override eACTION Action => m_bChases ? eACTION.MoveTarget : eACTION.Battle;

    public override bool Update(PCController pc)
    {
        if (!pc.p_TargetProcessor.IsTarget() || pc.p_TargetProcessor.p_Target is not { } target) return false;
        m_fOrder -= Clock.Delta;
        UnitState state = pc.p_UnitState;
        if (state.IsHitedState(bGuard: true)) return Answer(pc);
        if (Evade(pc, target)) return true;
        if (!state.IsSkillChangePossible(null) || !pc.canSkillShotFrame(true))
        {
            if (target.p_UnitData.UnitMetaData.UnitType == UnitType_e.Monster && QuestHandler.IsQuestProgressableZone()) m_fOrder = ATTACK_DELAY;
            return true;
        }
        if (StepBack(pc, target)) return true;
        (int slot, skill_data? skill) = AutoPCLogic.ChangeSkill(pc, target);
        if (!AutoPCLogic.CheckAttackDistance(pc, target, skill, m_bChases ? CHASE_GAP : 0)) return Chase(pc, target, skill);
        if (m_bChases) Walk.Leave();
        m_bChases = false;
        if (m_fOrder > 0) return true;
        m_fOrder = ORDER_TIME;
        if (slot >= 0 && pc.CommandActiveSkill(slot)) return true;
        // A normal attack during the step back would move the character to the target again.
        if (state.IsDodgeSkill() && IsFar) return true;
        if (AutoPCLogic.IsSwapReady(pc)) pc.CommandSwap();
        else if (pc.p_UnitData.IsVehicle()) pc.CommandVehicleSkill();
        else pc.CommandNormalAttack();
        return true;
    }

    /// <summary>Repeats the normal attack command while the character is hit or knocked down, since this command makes the character get up.</summary>
    bool Answer(PCController pc)
    {
        if (m_fOrder > 0) return true;
        m_fOrder = ORDER_TIME;
        pc.CommandNormalAttack();
        return true;
    }

    /// <summary>Dodges the attack of a boss shortly before it hits. Returns whether the character dodges.</summary>
    bool Evade(PCController pc, UnitController target)
    {
        if (target.p_UnitData.UnitMetaData.UnitType != UnitType_e.Boss || !IsAboutToStrike(target)) return m_bSteps = m_bSaw = false;
        // Dodges only a part of the attacks, so that playing by hand stays worthwhile.
        if (!m_bSaw) (m_bSaw, m_bSteps) = (true, App.Random.Next(100) < DODGE_PERCENT);
        if (!m_bSteps) return false;
        Vector3 here = pc.p_Transform.Position, way = LogicFunc.GetTargetDir(here, target.p_Transform.Position), end = default;
        Vector3 aside = new(way.Z, 0, -way.X);
        if (NavMeshManager.GetRaycast(here, here + (aside * STEP_ASIDE), ref end)) aside = -aside;
        pc.CommandDodge(CameraHandler.Instance?.TurnToCamera(aside) ?? aside);
        return true;
    }

    /// <summary>
    /// Steps back from a normal monster that is too close for a ranged weapon. Doesn't step back from a boss, because the dodge is saved for the boss's
    /// attacks, nor while the character defends a place.
    /// </summary>
    bool StepBack(PCController pc, UnitController target)
    {
        unit_data row = target.p_UnitData.UnitMetaData;
        Vector3 here = pc.p_Transform.Position, there = target.p_Transform.Position, end = default;
        if (m_fOrder > 0 || row.UnitType != UnitType_e.Monster || !IsFar || WalkPath.Distance(here, there) > TOO_NEAR + row.Radius
            || !AutoPCLogic.IsDodgeReady(pc) || QuestManager.IsDefending(0)) return false;
        Vector3 back = LogicFunc.GetTargetDir(here, there);
        if (NavMeshManager.GetRaycast(here, here + (back * STEP_ASIDE), ref end)) return false;
        m_fOrder = ORDER_TIME;
        pc.CommandDodge(CameraHandler.Instance?.TurnToCamera(back) ?? back);
        return true;
    }

    static bool IsAboutToStrike(UnitController foe) => foe.p_UnitState.IsSkill()
        && foe.p_UnitAnimation.CurrrentAction?.Events?.Find(TimelineEvent.IsAttack)?.Event_frame - foe.p_UnitAnimation.GetCurAniFrame() is >= 0
            and < DODGE_FRAMES;

    /// <summary>Runs to the target. Returns false if it can't be reached; it is then ignored for a while.</summary>
    bool Chase(PCController pc, UnitController target, skill_data? skill)
    {
        m_bChases = true;
        if (Walk.Step(pc, target.p_Transform.Position, AutoPCLogic.AttackRange(target, skill) - CHASE_GAP) == WalkPath.eRESULT.Walking) return true;
        if (!pc.p_UnitState.IsMoveAble() || AutoPCLogic.CheckAttackDistance(pc, target, skill, CHASE_GAP)) return true;
        AutoPlayManager.Instance.Targets.Avoid(target);
        pc.p_TargetProcessor.ClearTarget();
        return false;
    }
}
