using ardo_define;
using ardo_msg_skill;
using Ardo.Combat;
using Ardo.Wire;
using action_meta;
using hitattribute_meta;
using skill_meta;

namespace Ardo.World;

/// <summary>
/// Finds the units that are hit by the player's own attacks. They react at once (<see cref="LogicManager.OnHit"/>). The server gets all hits and answers with
/// the damage (<see cref="LogicManager.OnDamage"/>).
/// </summary>
public sealed partial class UnitCollider : UnitComponet
{
    const int AIR_BONUS = 10;

    PCController? Pc => m_Owner as PCController;

    /// <summary>Applies an attack of the running skill to all units in its area. Returns whether it has hit any.</summary>
    public bool OnNormalHit(timeline_event blow, int nTimeLineIndex) =>
        Pc is { } pc && pc.p_UnitSkill.SkillMetaData is { } skill
        && Deal(pc, new(skill, blow, nTimeLineIndex, blow.Hit_attribute_type, blow.Target_type, IsFar: false, IsPost: false),
            Allowed(blow.Target_type).Where(unit => HitDetection.Hits(blow, pc.p_Transform, unit)),
            unit => HitDetection.PointOn(unit, HitDetection.Origin(blow, pc.p_Transform))).Count > 0;

    /// <summary>Applies a hit of a projectile, or of its ending, to all units near a place.</summary>
    public List<HitInfo> OnRemoteHit(
        float fRadius, Vector3 vPos, int nSkillMetaID, int nTimelineIndex, HitAttributeType_e atrributeType, TargetType_e targetType, bool bPost,
        Projectile? projectile) =>
        DealFar(nSkillMetaID, nTimelineIndex, atrributeType, targetType, bPost, Allowed(targetType).Where(unit =>
            HitDetection.Touches(unit, vPos, fRadius) && projectile?.checkHitUnit(unit.p_UnitData.InstantID) != false),
            unit => HitDetection.PointOn(unit, vPos));

    /// <summary>Applies the hit of a projectile that has reached the unit which it was following.</summary>
    public List<HitInfo> OnTargetHit(UnitController target, int nSkillMetaID, int nTimelineIndex, HitAttributeType_e atrributeType, TargetType_e targetType) =>
        m_Owner?.p_UnitState.canAttacked(target, targetType) == true ? OnTargetHits([target], nSkillMetaID, nTimelineIndex, atrributeType, targetType) : [];

    /// <summary>Applies a hit to certain units, wherever they are.</summary>
    public List<HitInfo> OnTargetHits(IEnumerable<UnitController> listTarget, int nSkillMetaID, int nTimelineIndex, HitAttributeType_e atrributeType,
        TargetType_e targetType) =>
        DealFar(nSkillMetaID, nTimelineIndex, atrributeType, targetType, bPost: false, listTarget,
            unit => PointOnModel(unit, m_Owner?.p_Transform.Position ?? default));

    /// <summary>Returns the point of the unit's model that is nearest to a position. Units without a model are hit on their radius.</summary>
    static Vector3 PointOnModel(UnitController unit, Vector3 from) =>
        unit.p_UnitRender.GetClosestPoint(from) is var point && point != Vector3.Zero ? point : HitDetection.PointOn(unit, from);

    List<HitInfo> DealFar(int nSkillMetaID, int nTimelineIndex, HitAttributeType_e attribute, TargetType_e targetType, bool bPost,
        IEnumerable<UnitController> units, Func<UnitController, Vector3> pointOn) =>
        Pc is { } pc && Data.MetaTable.Instance.Get<skill_data>(nSkillMetaID) is { } skill && pc.p_UnitSkill.getAttackEvent(skill, nTimelineIndex) is { } blow
            ? Deal(pc, new(skill, blow, nTimelineIndex, attribute, targetType, IsFar: true, bPost), units, pointOn) : [];

    /// <summary>Returns the units that the owner may hit with an attack for this type of target.</summary>
    IEnumerable<UnitController> Allowed(TargetType_e targetType) =>
        (UnitManager.Instance?.Units ?? []).Where(unit => m_Owner!.p_UnitState.canAttacked(unit, targetType));

    /// <summary>Applies an attack to units. Adds fighting spirit and combo, and informs the server.</summary>
    /// <param name="pointOn">Returns the point at which a unit is hit.</param>
    static List<HitInfo> Deal(PCController pc, Strike strike, IEnumerable<UnitController> units, Func<UnitController, Vector3> pointOn)
    {
        List<HitInfo> hits = strike.Target == TargetType_e.Self ? []
            : [.. units.ToArray().Select(unit => Hit(pc, strike, unit, pointOn(unit)))];
        if (hits.Count > 0 && strike.Target is not (TargetType_e._BEGIN or TargetType_e.Ally))
        {
            Jolt(pc, strike);
            pc.IncreaseSpiritWhenAttack(strike.Skill, strike.Index);
            if (strike.IsFar || strike.Blow.Damage_rate != 0) pc.IncreaseCombo(1);
        }
        // An attack that doesn't move its targets is also reported if it hits none.
        if (hits.Count > 0 || (!strike.IsFar && strike.Blow.Attacked_state == BeAttacked_e.NONE))
            pc.TellHitSkill(strike.Skill.Meta_id, strike.Index, hits, bHitSound: hits.Count > 0, strike.Attribute, strike.Weight);
        return hits;
    }

    /// <summary>Applies an attack to one unit, which reacts at once.</summary>
    static HitInfo Hit(PCController pc, Strike strike, UnitController defender, Vector3 point)
    {
        Push push = Push.Of(strike);
        BeAttacked_e reaction = push.State == BeAttacked_e.NONE ? BeAttacked_e.NONE : canHitEvent(defender, strike.Skill, push.State, strike.Target);
        if (strike.Target != TargetType_e.Ally) defender.p_UnitState.OnHitEffect(point, pc, strike.Attribute, reaction, bShow: true, strike.Weight);
        if (!push.IsPost) pc.p_UnitAnimation.AttackerPause(strike.Pause);
        bool away = strike.IsFar || strike.Blow.Hitter_direction_type == HitterDirectionType_e.CrashPos;
        Vector3 here = defender.p_Transform.Position, way = SpaceMath.Normalize(
            (here - (away && !SpaceMath.IsNear(point, here) ? point : pc.p_Transform.Position)) with { Y = 0 });
        float distance = push.Distance(defender.p_UnitState.IsHitAirState());
        if (!strike.IsFar)
            distance = (float)Knockback.Of(distance, LogicFunc.GetTargetDistance(here, pc.p_Transform.Position),
                defender.p_UnitData.UnitMetaData.Radius + pc.p_UnitData.UnitMetaData.Radius);
        Vector3 dest = UnitState.IsPossibleKnockBack(defender, push.State) ? Driven(here, way * distance) : here;
        HitInfo hit = new()
        {
            DefenderInstantId = defender.p_UnitData.InstantID, CurrentHp = (int)defender.p_UnitData.Health, Ui_result = HitInfoUIResult_e.Normal,
            Knockdown_time = 0, HitDirection_x = 0, HitDirection_y = 0, HitDirection_z = 0,
            HitPosition_x = point.X, HitPosition_y = point.Y, HitPosition_z = point.Z,
            DestPosition_x = dest.X, DestPosition_y = dest.Y, DestPosition_z = dest.Z,
        };
        if (reaction is BeAttacked_e._BEGIN or BeAttacked_e.NONE)
        {
            Hold(defender, push.IsPost ? 0 : strike.Pause);
            return hit;
        }
        hit.HitAnimation = reaction;
        (hit.HitDirection_x, hit.HitDirection_z) = (-way.X, -way.Z);
        if (reaction is BeAttacked_e.AIRBORNE or BeAttacked_e.KNOCKDOWN)
            hit.Knockdown_time = push.Time * (1 + pc.p_UnitData[SyncVar.UNIT_KNOCKDOWNTIMEINCREASE_RATE] * 0.0001f);
        if (defender.p_UnitState.IsHitAirState()) pc.AirBoneBonus = AIR_BONUS;
        // Only the server decides where another player is moved. Otherwise both clients would show him at different places.
        if (defender is not OtherPCController)
        {
            LogicManager.OnHit(pc, defender, dest, -way, (float)hit.Knockdown_time, reaction);
            Hold(defender, push.IsPost ? 0 : strike.Pause);
        }
        (defender as OtherPCController)?.SetBattleMode(true);
        return hit;
    }

    /// <summary>
    /// Pauses the unit that was hit for as long as the attacker. A unit that is using a skill isn't paused, because its own attacks must not come late.
    /// </summary>
    static void Hold(UnitController defender, float seconds)
    {
        if (defender is not OtherPCController && !defender.p_UnitState.IsSkill()) defender.p_UnitAnimation.AttackerPause(seconds);
    }

    /// <summary>Shakes the camera for a hit, unless the skill does that itself at the same moment.</summary>
    static void Jolt(PCController pc, Strike strike)
    {
        if (strike.IsPost || pc.p_UnitAnimation.CurrrentAction?.Events?.Exists(other =>
            other.Event_type == action_meta.TimeLineEventType_e.EventCameraShake && other.Event_frame == strike.Blow.Event_frame) == true) return;
        CameraHandler.Instance?.Shake(HitSettings.HitShake * strike.Weight, HitSettings.BlowJoltTime * strike.Weight, HitSettings.BlowJoltInterval);
    }

    /// <summary>Returns where a push ends, as far as the ground allows it.</summary>
    static Vector3 Driven(Vector3 from, Vector3 way) => SpaceMath.IsNear(way, Vector3.Zero) ? from : NavMeshManager.GetReachablePoint(from, from + way);

    /// <summary>
    /// An attack of a skill, with its index among the skill's attacks. It can be a melee attack, an attack from a distance, or a second hit that follows one of
    /// these.
    /// </summary>
    readonly record struct Strike(skill_data Skill, timeline_event Blow, int Index, HitAttributeType_e Attribute, TargetType_e Target, bool IsFar, bool IsPost)
    {
        /// <summary>Seconds for which the attacker and the unit that is hit are paused.</summary>
        public float Pause => (float)Blow.Hit_pause_time * 0.001f;

        /// <summary>
        /// The strength of the hit, calculated from its pause; 1 is normal. Hits without a pause, such as those of projectiles, use the target's reaction
        /// instead.
        /// </summary>
        public float Weight => Pause > 0 ? Pause / HitSettings.HitStopTime : Blow.Attacked_state == BeAttacked_e.ATTACKED ? 1 : HitSettings.HeavyHitRatio;
    }

    /// <summary>How an attack moves its target. A second hit has values of its own.</summary>
    readonly record struct Push(BeAttacked_e State, int Time, double Standing, double Flying, bool IsPost)
    {
        public static Push Of(Strike strike) => strike is { IsPost: true, Blow.Post_attack: { } post }
            ? new(post.Post_attacked_state, post.Post_knockdown_time, post.Post_push_distance, post.Post_knockdown_push_distance, true)
            : new(strike.Blow.Attacked_state, strike.Blow.Knockdown_time, strike.Blow.Push_distance, strike.Blow.Knockdown_push_distance, false);

        public float Distance(bool bInAir) => (float)(bInAir ? Flying : Standing);
    }
}
