using Ardo.Data;
using Ardo.Runs;
using Ardo.Wire;
using ardo_define;
using ardo_msg_skill;
using hitattribute_meta;
using skill_meta;
using unit_meta;

namespace Ardo.World;

// What others ask about the unit before they do something with it.
public sealed partial class UnitState
{
    const int BREAK_BONUS = 15;

    public bool IsDead() => Is(DOWN) || m_Owner?.p_UnitData.Health <= 0;

    public bool IsIdle() => Is(eSTATE.Idle);

    public bool IsMove() => Is(eSTATE.Move);

    public bool IsSit() => Is(eSTATE.Sit);

    public bool IsChairSit() => Is(eSTATE.ChairSit);

    /// <summary>Sits on the ground or on a chair; false while the unit gets up.</summary>
    public bool IsSeated() => IsStaySeated() || IsChairSit();

    public bool IsGather() => Is(eSTATE.Gather);

    public bool IsFishing() => Is(eSTATE.Fishing);

    /// <summary>A blow has just met it, and it still stands.</summary>
    public bool IsStaggering() => Is(eSTATE.HitUpPush | eSTATE.HitGuard);

    public bool IsHitGuard() => Is(eSTATE.HitGuard);

    public bool IsHitKnockdownLoop() => Is(eSTATE.HitKnockdownLoop);

    public bool IsHitAirState() => Is(AIR);

    public bool IsKnockdownState() => Is(FLOOR);

    public bool IsHitedState(bool bGuard) => Is(bGuard ? HIT | eSTATE.HitGuard : HIT);

    public bool IsSkill() => Is(eSTATE.Skill) && Skill is not null;

    /// <summary>It evades for as long as its skill runs.</summary>
    public bool IsEnableDodge() => IsSkill() && Skill!.Dodge;

    public bool IsDodgeSkill() => IsSkill() && Skill!.SkillType is SkillType_e.Dodge or SkillType_e.SpecialDodge;

    public bool IsRideSkill() => IsSkill() && Skill!.SkillType == SkillType_e.Ride;

    /// <summary>Whoever staggers already staggers at every further blow.</summary>
    public bool IsAlwaysHited() => IsHitedState(bGuard: false);

    /// <summary>The player stays while talking with somebody; a step ends the work on a herb.</summary>
    public bool IsMoveAble()
    {
        if (m_Owner is not { } unit || Is(BUSY | SEATED | eSTATE.Fishing) || IsDead() || unit.p_UnitData.IsParalyse()) return false;
        if (unit is PCController && CameraHandler.Instance is { IsNpcTalkState: true }) return false;
        return !Is(eSTATE.Skill) || unit.p_UnitSkill.IsMoveLinkRate();
    }

    /// <summary>Whether this skill may follow; null asks for any skill. Getting up can be cut short by a skill, sitting can't.</summary>
    public bool IsSkillChangePossible(skill_data? row) =>
        m_Owner is { } unit && !Is(BUSY) && !IsSeated() && !IsDead() && unit.p_UnitData.IsPossibleSkillOnLock(row);

    /// <summary>Answers to a blow are open to whoever suffers one.</summary>
    public bool IsPossibleSpecailSkill() => IsHitedState(bGuard: true) && !IsDead();

    public bool IsPossibleUseQuickItem() => !IsDead() && !DataManager.Instance.Access<FieldPvp>().IsPvpPC;

    /// <summary>Nobody rides in a duel.</summary>
    public bool IsVehicleChangePossible() => Is(eSTATE.Idle | eSTATE.Move) && !IsDead() && !DataManager.Instance.Access<FieldPvp>().IsPvpPC;

    public bool IsChairSitChangePossible() => Is(eSTATE.Idle | eSTATE.ChairSit) && !IsDead();

    /// <summary>Whether the unit fights another one; a target must let itself be chosen too.</summary>
    public bool canAttackTarget(UnitController? unit, bool bTarget) =>
        unit is not null && m_Owner is { } own && unit != own && !unit.p_UnitState.IsDead() && !(bTarget && unit.p_UnitData.UnitMetaData.Not_selectable)
        && own.p_UnitData.IsEnemy(unit.p_UnitData);

    /// <summary>Whether a blow that is meant for some counts for this one.</summary>
    public bool canAttacked(UnitController defender, TargetType_e targetType)
    {
        if (m_Owner is not { } own || defender.p_UnitState.IsDead()) return false;
        bool enemy = canAttackTarget(defender, bTarget: false), player = defender.GetControllerType() == UnitController.eControllerType.PLAYER;
        return targetType switch
        {
            TargetType_e.Self => defender == own,
            TargetType_e.Enemy => enemy,
            TargetType_e.Ally => defender == own || !enemy,
            TargetType_e.ALL => true,
            TargetType_e.With => defender.p_UnitData.UnitMetaData.UnitType == UnitType_e.WithNpc,
            TargetType_e.Enemy_Pc => enemy && player,
            TargetType_e.Enemy_Npc => enemy && !player,
            TargetType_e.Minion => !player && defender.p_UnitData[SyncVar.CREATURE_SUMMONER_INSTANT_ID] == own.p_UnitData.InstantID,
            _ => false,
        };
    }

    public static bool IsPossibleKnockBack(UnitController defender, BeAttacked_e reaction) =>
        !UnitManager.IsPropOrFlag(defender) && reaction is not (BeAttacked_e._BEGIN or BeAttacked_e.NONE or BeAttacked_e.HIT_GUARD);

    /// <summary>Whether the place lets the fallen rise.</summary>
    public static bool CanRevival() => RunKind.Current?.CanRevive != false;

    /// <summary>Everything that one sees of a blow on this unit.</summary>
    public void OnHitEffect(Vector3 vPos, UnitController? attacker, HitAttributeType_e atrributeType, BeAttacked_e reaction, bool bShow,
        float fWeight = 1)
    {
        if (m_Owner is not { } unit) return;
        if (bShow) unit.p_UnitRender.OnHit(vPos, attacker, atrributeType, fWeight);
        if (attacker is PCController pc && reaction is not (BeAttacked_e._BEGIN or BeAttacked_e.NONE or BeAttacked_e.HIT_GUARD)
            && unit.GetControllerType() == UnitController.eControllerType.CREATURE
            && unit.p_UnitData.UnitMetaData.Scale > UnitScaleType_e.Small && !IsHitedState(bGuard: false))
        {
            unit.p_UnitRender.PlayAt(ConfigData.EFFECT_SUPER_ARMOR_BREAK, vPos);
            pc.BreakBonus = BREAK_BONUS;
        }
        if (reaction == BeAttacked_e.NONE) return;
        unit.p_UnitRender.OnHitReaction(attacker, fWeight);
    }

    /// <summary>Lets hear this unit's blow on each whom it met.</summary>
    public void OnHitSound(IEnumerable<HitInfo> listHits, HitAttributeType_e atrributeType, float fWeight)
    {
        foreach (HitInfo hit in listHits)
            if (UnitManager.Instance?.GetUnit(hit.DefenderInstantId) is { } unit) m_Owner?.p_UnitRender.OnHitSound(unit, atrributeType, fWeight);
    }

    /// <summary>Sparks for a quest that is done, so far from the unit's feet.</summary>
    public void OnQuestComplete(float x, float y, float z) => m_Owner?.p_UnitRender.OnQuestCompletion(new(x, y, z));

    skill_data? Skill => m_Owner?.p_UnitSkill.SkillMetaData;

    bool Is(eSTATE states) => (CurrentState & states) != 0;
}
