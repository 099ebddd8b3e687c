using ardo_define;
using ardo_msg_skill;
using Ardo.Combat;
using Ardo.Wire;
using action_meta;
using buff_meta;
using hitattribute_meta;
using skill_meta;

namespace Ardo.World;

/// <summary>Finds whom the blows of the player's own character meet, shows it at once and tells the server.</summary>
public sealed partial class UnitCollider : UnitComponet
{
    const int AIR_BONUS = 10;

    PCController? Pc => m_Owner as PCController;

    /// <summary>A blow of the running skill reaches out.</summary>
    public bool OnNormalHit(timeline_event blow, int nTimeLineIndex)
    {
        if (Pc is not { } pc || pc.p_UnitSkill.SkillMetaData is not { } skill) return false;
        List<HitInfo> hits = [];
        foreach (UnitController unit in Others())
            if (pc.p_UnitState.canAttacked(unit, blow.Target_type) && HitShapes.Meets(blow, pc.p_Transform, unit))
                Hit(pc, unit, skill, blow, HitShapes.PointOn(unit, pc.p_Transform.Position), bProjectile: false, bPost: false, blow.Hit_attribute_type,
                    blow.Target_type, hits);
        if (hits.Count > 0) increaseSpiritAndCombo(pc, skill, blow.Target_type, blow.Damage_rate != 0);
        else if (blow.Attacked_state != BeAttacked_e.NONE) return false;
        pc.TellHitSkill(skill.Meta_id, nTimeLineIndex, hits, hits.Count > 0, blow.Hit_attribute_type);
        return hits.Count > 0;
    }

    /// <summary>A projectile, or what it leaves behind, meets whoever is near.</summary>
    public List<HitInfo> OnRemoteHit(
        float fRadius, Vector3 vPos, int nSkillMetaID, int nTimelineIndex, HitAttributeType_e atrributeType, TargetType_e targetType, bool bPost,
        Projectile? projectile) =>
        Report(nSkillMetaID, nTimelineIndex, atrributeType, targetType, bPost, Others().Where(unit =>
            m_Owner!.p_UnitState.canAttacked(unit, targetType) && HitShapes.Near(unit, vPos, fRadius)
            && projectile?.checkHitUnit(unit.p_UnitData.InstantID) != false), vPos);

    /// <summary>A projectile that follows a unit has reached it.</summary>
    public List<HitInfo> OnTargetHit(UnitController target, int nSkillMetaID, int nTimelineIndex, HitAttributeType_e atrributeType, TargetType_e targetType) =>
        m_Owner?.p_UnitState.canAttacked(target, targetType) == true ? OnTargetHits([target], nSkillMetaID, nTimelineIndex, atrributeType, targetType) : [];

    /// <summary>These units are met, wherever they are.</summary>
    public List<HitInfo> OnTargetHits(IEnumerable<UnitController> listTarget, int nSkillMetaID, int nTimelineIndex, HitAttributeType_e atrributeType,
        TargetType_e targetType) =>
        Report(nSkillMetaID, nTimelineIndex, atrributeType, targetType, bPost: false, listTarget, m_Owner?.p_Transform.Position ?? default);

    /// <summary>How a unit answers a blow that wants to move it.</summary>
    public static BeAttacked_e canHitEvent(UnitController defender, skill_data skill, BeAttacked_e reaction, TargetType_e targetType)
    {
        BeAttacked_e answer = Filter(defender, skill, reaction, targetType);
        if (answer != BeAttacked_e.PVP_ONLY_DAMAGE) return answer;
        return defender.GetControllerType() == UnitController.eControllerType.PLAYER ? BeAttacked_e._BEGIN : BeAttacked_e.ATTACKED;
    }

    static IEnumerable<UnitController> Others() => UnitManager.Instance?.Units ?? [];

    static BeAttacked_e Filter(UnitController defender, skill_data skill, BeAttacked_e reaction, TargetType_e targetType)
    {
        (UnitData data, UnitState state) = (defender.p_UnitData, defender.p_UnitState);
        if (reaction == BeAttacked_e._BEGIN || targetType == TargetType_e.Ally) return BeAttacked_e._BEGIN;
        if (data[SyncVar.UNIT_STATE_NO_DAMAGE] > 0) return BeAttacked_e.NONE;
        if (UnitManager.IsPropOrFlag(defender)) return BeAttacked_e.ATTACKED;
        if (data.IsVehicle() && skill.SkillType == SkillType_e.Normal) return BeAttacked_e._BEGIN;
        if (state.IsHitGuard()) return BeAttacked_e.NONE;
        if (Blocks(defender) && (state.IsIdle() || state.IsMove()) && !data.IsParalyse()) return BeAttacked_e.HIT_GUARD;
        if (data.p_BuffInfo.isBuff(BuffFunction_e.SuperArmor) != 0) return BeAttacked_e._BEGIN;
        if (data.IsShock || skill.BreakArmor || state.IsGather()) return reaction;
        if (defender.p_UnitAnimation.IsCurrent(state.p_GetUpActionMeta)) return BeAttacked_e._BEGIN;
        return IsHitState(defender, skill.SkillType) ? reaction : BeAttacked_e._BEGIN;
    }

    static bool Blocks(UnitController unit) => unit.GetControllerType() switch
    {
        UnitController.eControllerType.PLAYER => unit.p_UnitData.p_BuffInfo.isBuff(BuffFunction_e.Block) != 0,
        UnitController.eControllerType.CREATURE => unit.p_UnitData[SyncVar.CREATURE_SHIELD_STATE] != 0,
        _ => false,
    };

    /// <summary>Whether a kind of skill is strong enough to stop a unit in what it does.</summary>
    static bool IsHitState(UnitController defender, SkillType_e attack)
    {
        if (defender is not MonsterController || defender.p_UnitState.IsAlwaysHited()) return true;
        if (defender.GetControllerType() != UnitController.eControllerType.PLAYER
            && !Staggering.Moves(attack, defender.p_UnitData.UnitMetaData.Scale)) return false;
        return Staggering.Breaks(attack, defender.p_UnitSkill.GetSkillType());
    }

    static void increaseSpiritAndCombo(PCController pc, skill_data skill, TargetType_e targetType, bool bCombo)
    {
        if (targetType is TargetType_e._BEGIN or TargetType_e.Self or TargetType_e.Ally) return;
        pc.IncreaseSpiritWhenAttack(skill);
        if (bCombo) pc.IncreaseCombo(1);
    }

    List<HitInfo> Report(int skillId, int index, HitAttributeType_e attribute, TargetType_e targetType, bool bPost,
        IEnumerable<UnitController> units, Vector3 from)
    {
        List<HitInfo> hits = [];
        if (Pc is not { } pc || Data.MetaTable.Instance.Get<skill_data>(skillId) is not { } skill) return hits;
        if (pc.p_UnitSkill.getAttackEvent(skill, index) is not { } blow) return hits;
        foreach (UnitController unit in units.ToArray())
            Hit(pc, unit, skill, blow, HitShapes.PointOn(unit, from), bProjectile: true, bPost, attribute, targetType, hits);
        if (hits.Count == 0) return hits;
        increaseSpiritAndCombo(pc, skill, targetType, bCombo: true);
        pc.TellHitSkill(skillId, index, hits, bHitSound: true, attribute);
        return hits;
    }

    /// <summary>One unit is met: it reacts at once, and the server will say what it cost.</summary>
    void Hit(
        PCController pc, UnitController defender, skill_data skill, timeline_event blow, Vector3 point, bool bProjectile, bool bPost,
        HitAttributeType_e attribute, TargetType_e targetType, List<HitInfo> hits)
    {
        if (targetType == TargetType_e.Self) return;
        Push push = Push.Of(blow, bPost);
        BeAttacked_e reaction = push.State == BeAttacked_e.NONE ? BeAttacked_e.NONE : canHitEvent(defender, skill, push.State, targetType);
        if (targetType != TargetType_e.Ally) defender.p_UnitState.OnHitEffect(point, pc, attribute, reaction, bShow: true);
        if (!push.Post) pc.p_UnitAnimation.AttackerPause((float)blow.Hit_pause_time * 0.001f);
        bool away = bProjectile || blow.Hitter_direction_type == HitterDirectionType_e.CrashPos;
        Vector3 here = defender.p_Transform.Position, way = Space.Unit(
            (here - (away && !Space.Same(point, here) ? point : pc.p_Transform.Position)) with { Y = 0 });
        HitInfo hit = new()
        {
            DefenderInstantId = defender.p_UnitData.InstantID, CurrentHp = (int)defender.p_UnitData.Health,
            HitPosition_x = point.X, HitPosition_y = point.Y, HitPosition_z = point.Z,
        };
        Vector3 dest = UnitState.IsPossibleKnockBack(defender, push.State) ? Driven(here, way * push.Distance(defender.p_UnitState.IsHitAirState())) : here;
        (hit.DestPosition_x, hit.DestPosition_y, hit.DestPosition_z) = (dest.X, dest.Y, dest.Z);
        if (reaction is not (BeAttacked_e._BEGIN or BeAttacked_e.NONE))
        {
            hit.HitAnimation = reaction;
            (hit.HitDirection_x, hit.HitDirection_z) = (-way.X, -way.Z);
            if (reaction is BeAttacked_e.AIRBORNE or BeAttacked_e.KNOCKDOWN)
                hit.Knockdown_time = push.Time * (1 + pc.p_UnitData[SyncVar.UNIT_KNOCKDOWNTIMEINCREASE_RATE] * 0.0001f);
            if (defender.p_UnitState.IsHitAirState()) pc.AirBoneBonus = AIR_BONUS;
            LogicManager.OnHit(pc, defender, dest, -way, (float)hit.Knockdown_time, reaction);
            (defender as OtherPCController)?.SetBattleMode(true);
        }
        hits.Add(hit);
    }

    /// <summary>As far as the ground lets the body go.</summary>
    static Vector3 Driven(Vector3 from, Vector3 way) => Space.Same(way, Vector3.Zero) ? from : NavMeshManager.GetReachablePoint(from, from + way);

    /// <summary>How a blow drives whom it meets; a hit that follows has numbers of its own.</summary>
    readonly record struct Push(BeAttacked_e State, int Time, double Standing, double Flying, bool Post)
    {
        public static Push Of(timeline_event blow, bool bPost) => bPost && blow.Post_attack is { } post
            ? new(post.Post_attacked_state, post.Post_knockdown_time, post.Post_push_distance, post.Post_knockdown_push_distance, true)
            : new(blow.Attacked_state, blow.Knockdown_time, blow.Push_distance, blow.Knockdown_push_distance, false);

        public float Distance(bool bInAir) => (float)(bInAir ? Flying : Standing);
    }
}
