using Ardo.Data;
using Ardo.Options;
using Ardo.Runs;
using Ardo.Wire;
using ardo_define;
using ardo_msg_skill;
using hitattribute_meta;
using skill_meta;
using unit_meta;

namespace Ardo.World;

// Queries about what a unit is doing, and about what it may do now.
public sealed partial class UnitState
{
    const int BREAK_BONUS = 15;

    /// <summary>Seconds between the hit sounds of an attack that hits many units. More than two sounds at once would be distorted.</summary>
    const float HIT_SOUND_INTERVAL = 0.05f;

    public bool IsDead() => Is(DOWN) || m_Owner?.p_UnitData.Health <= 0;

    public bool IsIdle() => Is(eSTATE.Idle);

    public bool IsMove() => Is(eSTATE.Move);

    public bool IsSit() => Is(eSTATE.Sit);

    public bool IsChairSit() => Is(eSTATE.ChairSit);

    /// <summary>Whether the unit sits on the ground or on a chair; false while it gets up.</summary>
    public bool IsSeated() => IsStaySeated() || IsChairSit();

    public bool IsGather() => Is(eSTATE.Gather);

    public bool IsFishing() => Is(eSTATE.Fishing);

    /// <summary>Whether the unit staggers or guards after a hit, and is still on its feet.</summary>
    public bool IsStaggering() => Is(eSTATE.HitUpPush | eSTATE.HitGuard);

    public bool IsHitGuard() => Is(eSTATE.HitGuard);

    public bool IsHitKnockdownLoop() => Is(eSTATE.HitKnockdownLoop);

    public bool IsHitAirState() => Is(AIR);

    public bool IsKnockdownState() => Is(FLOOR);

    public bool IsHitedState(bool bGuard) => Is(bGuard ? HIT | eSTATE.HitGuard : HIT);

    public bool IsSkill() => Is(eSTATE.Skill) && Skill is not null;

    /// <summary>Whether the unit evades hits now: as long as a dodging skill runs.</summary>
    public bool IsEnableDodge() => IsSkill() && Skill!.Dodge;

    public bool IsDodgeSkill() => IsSkill() && Skill!.SkillType is SkillType_e.Dodge or SkillType_e.SpecialDodge;

    public bool IsRideSkill() => IsSkill() && Skill!.SkillType == SkillType_e.Ride;

    /// <summary>Whether every further hit makes the unit stagger, since it already staggers, is airborne or lies on the ground.</summary>
    public bool IsAlwaysHited() => IsHitedState(bGuard: false);

    /// <summary>Whether the unit may move now. The player's own character can't while the player talks to an NPC.</summary>
    public bool IsMoveAble()
    {
        if (m_Owner is not { } unit || Is(BUSY | SEATED | eSTATE.Fishing) || IsDead() || unit.p_UnitData.IsParalyse()) return false;
        if (unit is PCController && CameraHandler.Instance is { IsNpcTalkState: true }) return false;
        return !Is(eSTATE.Skill) || unit.p_UnitSkill.IsMoveLinkRate();
    }

    /// <summary>Whether this skill may start now; null asks for any skill. A skill can interrupt getting up from a seat, but not sitting.</summary>
    public bool IsSkillChangePossible(skill_data? row) =>
        m_Owner is { } unit && !Is(BUSY) && !IsSeated() && !IsDead() && unit.p_UnitData.IsPossibleSkillOnLock(row);

    /// <summary>Whether a special skill may be used now: only while the unit reacts to a hit.</summary>
    public bool IsPossibleSpecailSkill() => IsHitedState(bGuard: true) && !IsDead();

    public bool IsPossibleUseQuickItem() => !IsDead() && !DataManager.Instance.Access<FieldPvp>().IsPvpPC;

    /// <summary>Whether the unit may mount or dismount now. Vehicles can't be used in a duel.</summary>
    public bool IsVehicleChangePossible() => Is(eSTATE.Idle | eSTATE.Move) && !IsDead() && !DataManager.Instance.Access<FieldPvp>().IsPvpPC;

    public bool IsChairSitChangePossible() => Is(eSTATE.Idle | eSTATE.ChairSit) && !IsDead();

    /// <summary>Whether the other unit is a living enemy. If bTarget is true, the player must also be able to select it as a target.</summary>
    public bool canAttackTarget(UnitController? unit, bool bTarget) =>
        unit is not null && m_Owner is { } own && unit != own && !unit.p_UnitState.IsDead() && !(bTarget && unit.p_UnitData.UnitMetaData.Not_selectable)
        && own.p_UnitData.IsEnemy(unit.p_UnitData);

    /// <summary>Whether an attack with this target type affects the defender.</summary>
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

    /// <summary>Whether a hit can move the unit. A unit without any speed stays where it is.</summary>
    public static bool IsPossibleKnockBack(UnitController defender, BeAttacked_e reaction) =>
        !UnitManager.IsPropOrFlag(defender) && defender.p_UnitData.UnitMetaData is not { Run_speed: 0, Walk_speed: 0 }
        && reaction is not (BeAttacked_e._BEGIN or BeAttacked_e.NONE or BeAttacked_e.HIT_GUARD);

    /// <summary>Whether the current game mode allows revival.</summary>
    public static bool CanRevival() => RunKind.Current?.CanRevive != false;

    /// <summary>Shows all effects of a hit on this unit.</summary>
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
            SoundManager.Instance?.PlayEffectSound(
                ConfigData.SOUND_SUPER_ARMOR_BREAK, vPos, unit, 0, isVoice: false, AniType_e._BEGIN, bHitSound: true);
            pc.BreakBonus = BREAK_BONUS;
        }
        if (reaction == BeAttacked_e.NONE) return;
        unit.p_UnitRender.OnHitReaction(attacker, fWeight);
    }

    /// <summary>Plays the hit sound for each unit that this unit's attack has hit, two at a time. Only the first sound can be that of a heavy hit.</summary>
    public void OnHitSound(IEnumerable<HitInfo> listHits, HitAttributeType_e atrributeType, float fWeight)
    {
        IEnumerable<UnitController> units = listHits.Select(hit => UnitManager.Instance?.GetUnit(hit.DefenderInstantId)).OfType<UnitController>();
        foreach ((int i, UnitController unit) in units.Index())
        {
            if (i < 2) Play(unit, i == 0 ? fWeight : 1);
            else After(i / 2 * HIT_SOUND_INTERVAL, () => Play(unit, 1));
        }

        void Play(UnitController unit, float weight)
        {
            if (unit.Live() is not null) m_Owner?.p_UnitRender.OnHitSound(unit, atrributeType, weight);
        }
    }

    /// <summary>Shows the quest completion effect at an offset from the unit's position.</summary>
    public void OnQuestComplete(float x, float y, float z) => m_Owner?.p_UnitRender.OnQuestCompletion(new(x, y, z));

    skill_data? Skill => m_Owner?.p_UnitSkill.SkillMetaData;

    bool Is(eSTATE states) => (CurrentState & states) != 0;
}
