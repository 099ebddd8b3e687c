using Ardo.Combat;
using Ardo.Quests;
using Ardo.World;
using skill_meta;
using unit_meta;

namespace Ardo.Auto;

/// <summary>Fights the target until it has fallen: runs up to it, and strikes with the best that is ready.</summary>
public sealed class AutoActionBattle : AutoBaseAction
{
    /// <summary>Seconds between two commands.</summary>
    const float ORDER_TIME = 0.1f;

    /// <summary>Seconds before each blow against usual foes under the open sky: who presses the keys himself is a little quicker.</summary>
    const float HESITATES = 0.07f;

    /// <summary>Whoever runs up comes this much nearer than he must.</summary>
    const float CHASE_GAP = 0.3f;

    /// <summary>Frames before a blow lands.</summary>
    const int LAST_MOMENT = 9;

    const float STEP_ASIDE = 4;

    /// <summary>A weapon that reaches this far needs room, and whoever has come this near takes it.</summary>
    const float FAR = 6, TOO_NEAR = 2.5f;

    /// <summary>Out of a hundred blows.</summary>
    const int STEPS_ASIDE = 80;

    /// <summary>It has seen the present blow coming, and does something about it.</summary>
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
            if (target.p_UnitData.UnitMetaData.UnitType == UnitType_e.Monster && QuestHandler.IsQuestProgressableZone()) m_fOrder = HESITATES;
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
        // A plain blow out of the step would lead straight back.
        if (state.IsDodgeSkill() && IsFar) return true;
        if (AutoPCLogic.IsSwapReady(pc)) pc.CommandSwap();
        else pc.CommandNormalAttack();
        return true;
    }

    /// <summary>Whoever is thrown about hammers the button that gets him up again.</summary>
    bool Answer(PCController pc)
    {
        if (m_fOrder > 0) return true;
        m_fOrder = ORDER_TIME;
        pc.CommandNormalAttack();
        return true;
    }

    /// <summary>Steps aside in the last moment, where blows are worth it.</summary>
    bool Evade(PCController pc, UnitController target)
    {
        if (target.p_UnitData.UnitMetaData.UnitType != UnitType_e.Boss || !IsAboutToStrike(target)) return m_bSteps = m_bSaw = false;
        // No better than a middling player: who presses the keys himself shall be glad of it.
        if (!m_bSaw) (m_bSaw, m_bSteps) = (true, App.Random.Next(100) < STEPS_ASIDE);
        if (!m_bSteps) return false;
        Vector3 here = pc.p_Transform.Position, way = LogicFunc.GetTargetDir(here, target.p_Transform.Position), end = default;
        Vector3 aside = new(way.Z, 0, -way.X);
        if (NavMeshManager.GetRaycast(here, here + (aside * STEP_ASIDE), ref end)) aside = -aside;
        pc.CommandDodge(CameraHandler.Instance?.TurnToCamera(aside) ?? aside);
        return true;
    }

    /// <summary>Makes room for a weapon that needs it. The step is kept for the blows of great ones, and whoever stands guard stays.</summary>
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
            and < LAST_MOMENT;

    /// <summary>Whoever can't be reached is left alone for a while.</summary>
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
