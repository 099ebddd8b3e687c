using Ardo.Wire;
using action_meta;
using ardo_msg_skill;
using buff_meta;
using skill_meta;

namespace Ardo.Realm.World;

/// <summary>Handles the skills and hits of players, and the rewards for kills.</summary>
public sealed class Combat(GameServer server) : IFeature
{
    // Distances are in metres. They limit what clients can report.
    const double DefaultReach = 25; // reach of skills whose row has none
    const double ReachSlack = 4; // how much further away a target may be, since client and server see positions at slightly different times
    const double MaxLeap = 6; // how far a skill can move its caster
    const double MaxPush = 6; // how far a hit can move a monster
    const double MaxPull = 12; // how far a projectile can pull a unit
    const double MaxPullSeconds = 2;
    const double MinPullSeconds = 0.01;
    const double MaxKnockdownMilliseconds = 5000;
    const int MaxTargetsOfHit = 20;
    const int MaxHitsPerSecond = 30;

    /// <summary>Tolerance for the time between two messages. They may arrive at a shorter interval than they were sent.</summary>
    public static readonly TimeSpan Slack = TimeSpan.FromMilliseconds(500);

    static readonly TimeSpan s_stagger = TimeSpan.FromMilliseconds(450), s_rise = TimeSpan.FromMilliseconds(1500);

    /// <summary>The quest action that counts when a skill is used, by skill type.</summary>
    static readonly Dictionary<SkillType_e, QuestCategory_e> s_deeds = new()
    {
        [SkillType_e.Normal] = QuestCategory_e.NormalSkill, [SkillType_e.Active] = QuestCategory_e.ActiveSkill, [SkillType_e.Swap] = QuestCategory_e.SwapSkill,
        [SkillType_e.Dodge] = QuestCategory_e.DodgeSkill, [SkillType_e.Special] = QuestCategory_e.SpecialSKill,
        [SkillType_e.RoleGeneral] = QuestCategory_e.RoleSkill, [SkillType_e.RelateActive] = QuestCategory_e.RelateActiveSkill,
        [SkillType_e.SpecialDodge] = QuestCategory_e.SpecialDodgeSkill, [SkillType_e.SpecialCounter] = QuestCategory_e.SpecialCounterSkill,
        [SkillType_e.AirealCounter] = QuestCategory_e.CounterSkill, [SkillType_e.WakeUp_Attack] = QuestCategory_e.WakeUpSkill,
    };

    public void Register(RequestHandlers handlers)
    {
        handlers.OnUnlimited<cq_skill_cast>(Cast);
        handlers.OnUnlimited<cn_skill_shot>(Shoot);
        handlers.OnUnlimited<cn_skill_hit>(Hit);
        handlers.OnUnlimited<cn_skill_pull>(Pull);
        server.Killed += PayForBurst;
    }

    /// <summary>Gives the reward for a monster that has destroyed itself, since no hit has killed it.</summary>
    void PayForBurst(Unit unit, Unit by)
    {
        if (unit is Creature { IsSelfDestructing: true } creature)
            Rewards.GiveForKill(creature, server);
    }

    void Cast(Player player, cq_skill_cast request)
    {
        if (player.Avatar is not { IsReady: true, IsDead: false } avatar || !Has(avatar, request.SkillMetaId)
            || !avatar.MayUse(server.Data.Find<skill_data>(request.SkillMetaId)!))
        {
            player.Refuse<sa_skill_cast>(ResultCode_e.SKILL_CANT_SHOT);
            return;
        }
        player.Send(new sa_skill_cast { UnitInstantId = avatar.Id, SkillMetaId = request.SkillMetaId });
        server.Get<Fishing.FishingRequests>().CastLine(player, server.Data.Find<skill_data>(request.SkillMetaId)!);
        avatar.Zone.Broadcast(avatar, new sn_skill_cast { UnitInstantId = avatar.Id, SkillMetaId = request.SkillMetaId,
            Unit_pos_angle = request.Unit_pos_angle });
    }

    internal void Shoot(Player player, cn_skill_shot message)
    {
        if (player.Avatar is not { IsReady: true, IsDead: false } avatar || !Has(avatar, message.Skill_meta_id)
            || server.Data.Find<skill_data>(message.Skill_meta_id) is not { } skill
            || !avatar.MayUse(skill))
            return;
        DateTime now = server.Now;
        // Normal attacks have no cool-down, but a minimum interval between them.
        TimeSpan rest = skill.CoolTime > 0 ? CoolTimeOf(skill, avatar) : TimeSpan.FromSeconds(skill.LinkRate / SkillCast.FramesPerSecond);
        // For bots, the cool-downs of special skills are stored in ActionLimits.Ready as well, since bots look up all their cool-downs there.
        bool isGreat = skill.SkillType == SkillType_e.Special && !avatar.Player.IsBot;
        if (!avatar.Limits.Use(skill.Meta_id, isGreat, rest, now))
            return;
        if (s_deeds.TryGetValue(skill.SkillType, out QuestCategory_e practised))
            server.ReportDeed(avatar, practised, skill.Meta_id, 1);
        avatar.Interrupt();
        SkillCast skillCast = new(skill, now, server.Data) { Target = message.Target_instant_id };
        avatar.Begin(skillCast);
        avatar.Zone.Run?.OnSkillCast(avatar, skillCast);
        server.Get<SkillBuffs>().GiveToFriends(avatar, skillCast);
        SkillSummons.SummonForPlayer(avatar, skillCast, server);
        if (SkillSlots.Of(skill.SkillType).Last > 0)
            avatar.Spirit.Activate(avatar);
        // The skill's animation moves the character. The server accepts the new position if it is near enough and nothing is in the way.
        Position dest = new(message.Dst_x, message.Dst_y, message.Dst_z, message.Src_angle);
        avatar.Zone.Broadcast(avatar, new sn_skill_shot
        {
            Attack_instant_id = avatar.Id, Target_instant_id = message.Target_instant_id, Skill_meta_id = message.Skill_meta_id,
            Src_x = avatar.Position.X, Src_y = avatar.Position.Y, Src_z = avatar.Position.Z, Src_angle = message.Src_angle,
        });
        avatar.Goal = null;
        bool follows = avatar.Position.DistanceTo(dest) <= MaxLeap && avatar.Zone.Ground?.IsClear(avatar.Position, dest) != false && avatar.MayBeAt(dest, now);
        avatar.Position = follows ? dest : avatar.Position with { Angle = message.Src_angle };
    }

    /// <summary>
    /// Handles a hit. The client reports which units were hit and how they react. The server checks whether that is possible, and calculates the damage.
    /// </summary>
    internal void Hit(Player player, cn_skill_hit message)
    {
        DateTime now = server.Now;
        if (player.Avatar is not { IsReady: true, IsDead: false } avatar || avatar.SkillCastOf(message.SkillMetaId) is not { } skillCast
            || skillCast.HitAt(message.SkillHitIndex, now) is not { } blow || !avatar.Hits.Allow(now, MaxHitsPerSecond))
            return;
        skill_data skill = skillCast.Skill;
        List<HitInfo> hits = [.. (message.HitInfos ?? [])
            .Where(claim => FindEnemy(avatar, claim.DefenderInstantId, Reach(skill)) is { } foe && !IsStray(avatar, skillCast, foe)
                && skillCast.Meets(message.SkillHitIndex, claim.DefenderInstantId))
            .Take(MaxTargetsOfHit)
            .Select(claim => avatar.Zone.Find(claim.DefenderInstantId) is Creature creature
                ? React(creature, avatar, skill, blow, claim)
                : HitResolver.HitOn(avatar.Zone.Find(claim.DefenderInstantId)!, avatar, blow))];
        if (hits.Count == 0)
            return;
        avatar.LastFightAt = now;
        int level = avatar.Character.Skills.Find(s => s.MetaId == skill.Meta_id)?.Level ?? 1;
        double share = skill.SkillLevels is { Count: > 0 } levels && levels[Math.Clamp(level, 1, levels.Count) - 1].Damage is > 0 and int percent
            ? percent / 100.0 : 1;
        if (skillCast.AddsSpirit(message.SkillHitIndex))
            AddSpirit(avatar, SpiritGains.Of(skill.Attack_spirit_gauge, SpiritGains.RateFor(skill.SkillType),
                variable => avatar.Variables.GetValueOrDefault(variable)));
        share *= Plates.PlateBonus.ShareFor(skill.Meta_id, avatar.Character, server.Data) * skillCast.ShareOf(blow) * avatar.Spirit.DamageFactor;
        // Some skills do no damage, but only summon, bind or silence.
        List<Unit> dead = blow is { Damage_rate: 0, Attacked_state: BeAttacked_e.NONE } ? []
            : HitResolver.Strike(avatar, skill.Meta_id, hits, share, blow.Hit_attribute_type, foe => DamageBonuses.FactorOf(foe, avatar, skill));
        foreach (HitInfo hit in hits)
            if (avatar.Zone.Find(hit.DefenderInstantId) is { } struck)
                ApplyBuffs(avatar, struck, skill, blow, hit.Damage);
        foreach (Creature creature in dead.OfType<Creature>())
            Rewards.GiveForKill(creature, server);
    }

    /// <summary>
    /// Whether a hit that was aimed at another monster has accidentally hit an idle boss. Such a hit is ignored, so that it doesn't start a fight with the
    /// boss.
    /// </summary>
    static bool IsStray(Avatar avatar, SkillCast skillCast, Unit unit) =>
        unit.Id != skillCast.Target && unit is Creature foe && foe is { Enemy: null, DamageBy.Count: 0 } && MonsterAI.IsBoss(foe)
        && avatar.Zone.Find(skillCast.Target) is Creature;

    /// <summary>Applies the buffs of a hit: debuffs to the unit that was hit, all others to the attacker.</summary>
    void ApplyBuffs(Avatar by, Unit foe, skill_data skill, timeline_event blow, int damage)
    {
        foreach (int gift in SkillBuffs.GiftsOf(blow, by))
            server.Get<SkillBuffs>().Attach(server.Data.Find<buff_data>(gift)?.Result_type is BuffResultType.Debuff or BuffResultType.Debuff_Unique ? foe : by,
                by, gift, skill, damage);
    }

    /// <summary>Returns the skill's cool-down after the reductions by equipment and buffs.</summary>
    static TimeSpan CoolTimeOf(skill_data skill, Avatar avatar)
    {
        int less = CoolTimes.ReductionFor(skill.SkillType, variable => avatar.Variables.GetValueOrDefault(variable), avatar.Spirit.DamageFactor > 1);
        return TimeSpan.FromMilliseconds(CoolTimes.Reduced(skill, less + avatar.Sum(StatType_e.SkillCoolDown_Rate)));
    }

    /// <summary>Returns the unit with this ID if the character can hit it now; null otherwise.</summary>
    internal Unit? FindEnemy(Avatar avatar, int id, double reach) =>
        avatar.Zone.Find(id) is { IsDead: false } foe && avatar.IsEnemy(foe) && (foe is not Avatar other || MayBeStruck(other))
            && avatar.Zone.Run?.AllowsHit(avatar, foe) != false
        && foe.Position.DistanceTo(avatar.Position) <= reach + foe.Row.Radius ? foe : null;

    bool MayBeStruck(Avatar avatar) => avatar.IsReady && !avatar.Evades(server.Now);

    /// <summary>Handles projectiles that pull enemies closer. Heavy monsters can't be pulled. A cast pulls each enemy only once.</summary>
    void Pull(Player player, cn_skill_pull message)
    {
        DateTime now = server.Now;
        if (player.Avatar is not { IsReady: true, IsDead: false, SkillCast: { } skillCast } avatar)
            return;
        List<PulledInfo> pulled = [.. (message.PulledObjectInfo ?? []).Where(claim =>
        {
            Position dest = new(claim.Dest_x, claim.Dest_y, claim.Dest_z);
            return FindEnemy(avatar, claim.DefenderInstantId, Reach(skillCast.Skill)) is { } foe
                && (foe is Avatar || StaggerRules.Moves(skillCast.Skill.SkillType, foe.Row.Scale))
                && foe.Position.DistanceTo(dest) <= MaxPull && dest.DistanceTo(avatar.Position) <= Reach(skillCast.Skill)
                && avatar.Zone.Ground?.IsClear(foe.Position, dest) != false && skillCast.Pulls(foe.Id, now);
        }).Take(MaxTargetsOfHit)];
        if (pulled.Count == 0)
            return;
        double wait = Math.Clamp(message.Time, 0, MaxPullSeconds), way = message.Sensitivity > 0 ? Math.Min(1 / message.Sensitivity, MaxPullSeconds) : 0;
        foreach (PulledInfo claim in pulled)
        {
            Unit foe = avatar.Zone.Find(claim.DefenderInstantId)!;
            if (foe is Creature creature)
            {
                avatar.Zone.MonsterAI.Provoke(creature, avatar, now);
                creature.Stagger(now + TimeSpan.FromSeconds(wait + way));
            }
            foe.Position = foe.Position with { X = claim.Dest_x, Y = claim.Dest_y, Z = claim.Dest_z };
        }
        avatar.Zone.Broadcast(avatar, News(pulled));
        // The attacker's client has already moved the monsters, but no players.
        if (pulled.FindAll(claim => avatar.Zone.Find(claim.DefenderInstantId) is Avatar) is { Count: > 0 } players)
            avatar.Player.Send(News(players));

        sn_skill_pull News(List<PulledInfo> units) => new()
        {
            AttackerInstantId = avatar.Id, PulledObjectInfo = units, Time = wait, Sensitivity = 1 / Math.Max(MinPullSeconds, way),
        };
    }

    /// <summary>Adds fighting spirit. When it becomes full, the cool-downs of the weapon's skills are reset.</summary>
    internal static void AddSpirit(Avatar avatar, double amount)
    {
        if (!avatar.Spirit.Gain(avatar, amount))
            return;
        // The fighting spirit is full, so the weapon's skills can be used again at once.
        foreach (int skill in avatar.Ready.Keys.Where(id => avatar.Zone.Data.Find<skill_data>(id)?.SkillType == SkillType_e.Active).ToArray())
            avatar.Ready.Remove(skill);
    }

    internal static double Reach(skill_data skill) => skill.AttackDistance > 0 ? skill.AttackDistance + ReachSlack : DefaultReach;

    /// <summary>
    /// Lets a monster react to a hit: it attacks the character, and staggers if the hit is strong enough. Returns the hit with the data that all clients will
    /// show.
    /// </summary>
    HitInfo React(Creature creature, Avatar by, skill_data skill, timeline_event blow, HitInfo claim)
    {
        DateTime now = server.Now;
        HitInfo hit = HitResolver.HitOn(creature, by, blow);
        if (creature.Position.DistanceTo(new(claim.HitPosition_x, 0, claim.HitPosition_z)) <= creature.Row.Radius + 1)
            (hit.HitPosition_x, hit.HitPosition_y, hit.HitPosition_z) = (claim.HitPosition_x, claim.HitPosition_y, claim.HitPosition_z);
        hit.HitAnimation = SkillCast.CanCause(blow, claim.HitAnimation) ? claim.HitAnimation : BeAttacked_e.NONE;
        by.Zone.MonsterAI.Provoke(creature, by, now);
        if (hit.HitAnimation == BeAttacked_e.NONE || creature.IsSelfDestructing || MonsterWeakPoints.IsInterruptible(creature)
            || !creature.StaggerStateAt(now).IsStaggeredBy(skill))
        {
            hit.HitAnimation = BeAttacked_e.NONE;
            return hit;
        }
        // Some attacks push their targets away from where they hit, and not from the attacker.
        if (Math.Abs(double.Hypot(claim.HitDirection_x, claim.HitDirection_z) - 1) < 0.01)
            (hit.HitDirection_x, hit.HitDirection_z) = (claim.HitDirection_x, claim.HitDirection_z);
        hit.Knockdown_time = Math.Clamp(claim.Knockdown_time, 0, MaxKnockdownMilliseconds);
        bool falls = hit.HitAnimation is BeAttacked_e.KNOCKDOWN or BeAttacked_e.AIRBORNE;
        // A series of normal attacks must not stun a monster for good. Once they have made it stagger, they don't do so again until the monster has attacked.
        if (falls || skill.SkillType != SkillType_e.Normal || !creature.IsSteady)
            creature.Stagger(now + (falls ? s_rise + TimeSpan.FromMilliseconds(hit.Knockdown_time) : s_stagger));
        // The monster moves to the position at which the attacker's client has shown it, if that is possible.
        Position dest = new(claim.DestPosition_x, claim.DestPosition_y, claim.DestPosition_z, creature.Position.AngleTo(by.Position));
        if (creature.Position.DistanceTo(dest) <= MaxPush && by.Zone.Ground?.IsClear(creature.Position, dest) != false)
            (hit.DestPosition_x, hit.DestPosition_y, hit.DestPosition_z) = (dest.X, dest.Y, dest.Z);
        creature.Position = dest with { X = hit.DestPosition_x, Y = hit.DestPosition_y, Z = hit.DestPosition_z };
        return hit;
    }

    // Whether the character can use a skill. This may be a skill of its own, or one that everybody has, such as normal attacks and dodging. Skills for a weapon
    // need that weapon in use. A transformed character has only the skills of the unit into which it is transformed.
    bool Has(Avatar avatar, int skill) =>
        Transformations.Of(avatar) is > 0 and int body ? Transformations.SkillsOf(body, server.Data).Contains(skill)
        : server.Data.Find<skill_data>(skill) is { } row
        && !Transformations.IsTransformationSkill(row)
        && row.LevelLimit <= avatar.Character.Level
        && (row.Weapon_type == 0 || row.Weapon_type == Weapons.InHand(avatar.Character, server.Data))
        && (SkillSlots.Of(row.SkillType).Last == 0 || avatar.Character.Skills.Exists(s => s.MetaId == skill));
}
