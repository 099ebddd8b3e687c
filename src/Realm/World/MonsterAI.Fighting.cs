using action_meta;
using ardo_msg_skill;
using mobileunit_meta;
using skill_meta;
using TimeLineEventType_e = action_meta.TimeLineEventType_e;

namespace Ardo.Realm.World;

// How monsters approach and attack their enemies.
public sealed partial class MonsterAI
{
    const double DefaultReach = 1.2; // in metres
    const double Aside = 60; // the angle in degrees from which a boss has to turn to its enemy

    /// <summary>Time between the attacks of several monsters on the same character.</summary>
    static readonly TimeSpan s_turns = TimeSpan.FromMilliseconds(700);

    static readonly TimeSpan s_defaultRest = TimeSpan.FromSeconds(1.6), s_defaultBlow = TimeSpan.FromSeconds(1),
        s_turning = TimeSpan.FromMilliseconds(400);

    void Fight(Creature creature, Avatar enemy, mobileunit_data? manner, DateTime now)
    {
        creature.NextThought = now + s_pursuit;
        if (creature.NextSkill is null || creature.Sum(StatType_e.State_Silence) > 0)
            creature.NextSkill = Choose(creature, manner);
        double bodies = creature.Row.Radius + enemy.Row.Radius;
        double reach = bodies + (creature.NextSkill is { AttackDistance: > 0 } plan ? plan.AttackDistance : DefaultReach);
        if (creature.Position.DistanceTo(enemy.Position) > reach)
        {
            Position spot = Beside(creature, enemy, Math.Max(bodies, reach - 0.4));
            // Only runs have obstacles, so a path is needed there. In open zones a straight line is enough.
            if (zone.Run is not null)
                spot = Pathfinding.NextStep(zone.Ground, creature.Position, spot) ?? creature.Position;
            if (creature.Goal is not { } goal || goal.DistanceTo(spot) > 0.6)
                zone.Walk(creature, spot, creature.Row.Run_speed);
            return;
        }
        if (creature.Goal is not null)
            zone.Stop(creature, creature.Position with { Angle = creature.Position.AngleTo(enemy.Position) });
        if (now < creature.NextAttack || now < enemy.NextThreat)
            return;
        if (Turn(creature, enemy, now))
            return;
        enemy.NextThreat = now + s_turns;
        Strike(creature, enemy, manner, now);
    }

    /// <summary>
    /// Lets a boss turn to an enemy at its side or behind it, before it strikes. Returns whether it turns. It turns only once before each attack, otherwise an
    /// enemy who runs around it would never be struck.
    /// </summary>
    bool Turn(Creature creature, Avatar enemy, DateTime now)
    {
        double angle = creature.Position.AngleTo(enemy.Position);
        if (!IsBoss(creature) || creature.HasTurned || Math.Abs(Math.IEEERemainder(angle - creature.Position.Angle, 360)) < Aside)
            return false;
        creature.Position = creature.Position with { Angle = angle };
        creature.HasTurned = true;
        creature.NextThought = now + s_turning;
        zone.Broadcast(creature, new sn_skill_rotate { Instant_id = creature.Id, Animation_time = (int)s_turning.TotalMilliseconds, Dest_angle = angle });
        return true;
    }

    /// <summary>Returns a position beside the enemy. Each attacker has its own direction, so that the monsters don't overlap.</summary>
    Position Beside(Creature creature, Avatar enemy, double distance)
    {
        List<Creature> pack = [.. zone.Creatures.Where(c => c.Enemy == enemy && !c.IsDead).OrderBy(c => c.Id)];
        Position spot = enemy.Position.Around(creature.Position, pack.TakeWhile(c => c != creature).Select(c => c.Position), Math.Min(60, 200.0 / pack.Count),
            distance);
        if (zone.Ground is not { } ground)
            return spot;
        return ground.HeightAt(spot.X, spot.Z, spot.Y) is { } height ? spot with { Y = height } : enemy.Position;
    }

    /// <summary>
    /// Chooses a skill for the monster's next attack. The monster's health decides the group of skills, and chance decides the skill in the group. A silenced
    /// monster only has the group's first skill, its plain attack.
    /// </summary>
    skill_data? Choose(Creature creature, mobileunit_data? manner)
    {
        double health = 100.0 * creature.Hp / creature.MaxHp;
        SkillGroupAI? group = manner?.AiSkillGroups?.Where(g => g.SelectHpRate == 0 || health <= g.SelectHpRate)
            .OrderBy(g => g.SelectHpRate == 0 ? 101 : g.SelectHpRate).FirstOrDefault();
        if (group is null)
            return null;
        if (creature.Sum(StatType_e.State_Silence) > 0)
            return Data.Find<skill_data>(group.Skill_meta_id01);
        (int Skill, int Chance)[] skills = [(group.Skill_meta_id01, group.Skill_percent01), (group.Skill_meta_id02, group.Skill_percent02),
            (group.Skill_meta_id03, group.Skill_percent03)];
        int lot = Random.Next(Math.Max(1, skills.Sum(s => s.Chance)));
        foreach ((int skill, int chance) in skills)
        {
            if ((lot -= chance) < 0)
                return Data.Find<skill_data>(skill);
        }
        return Data.Find<skill_data>(group.Skill_meta_id01);
    }

    /// <summary>Starts the monster's self-destruction skill. The monster dies afterwards, even if the skill has hit nobody.</summary>
    void BeginSelfDestruct(Creature creature, Unit undoer, DateTime now)
    {
        if (creature.IsSelfDestructing)
            return;
        creature.IsSelfDestructing = true;
        creature.NextSkill = Data.Find<skill_data>(creature.Row.Selfdestruction_skill_meta_id);
        TimeSpan length = TimeSpan.FromMilliseconds(creature.NextSkill?.AnimationTime ?? 0);
        if ((undoer as Avatar ?? creature.Enemy) is { } enemy)
            Strike(creature, enemy, null, now);
        zone.After(length, () =>
        {
            if (!creature.IsDead)
                HitResolver.End(creature, undoer);
        });
    }

    /// <summary>
    /// Starts an attack. Clients show it at once. It does its damage later, at the right point of the animation, to the characters who are in its area then.
    /// </summary>
    void Strike(Creature creature, Avatar enemy, mobileunit_data? manner, DateTime now)
    {
        skill_data? skill = creature.NextSkill;
        creature.NextSkill = null;
        creature.HasTurned = false;
        TimeSpan length = skill is { AnimationTime: > 0 } ? TimeSpan.FromMilliseconds(skill.AnimationTime) : s_defaultBlow;
        creature.NextThought = now + length;
        creature.NextAttack = now + length + (manner is { SkillInterval: > 0 }
            ? TimeSpan.FromMilliseconds(manner.SkillInterval * (0.7 + (0.6 * Random.NextDouble()))) : s_defaultRest);
        creature.Position = creature.Position with { Angle = creature.Position.AngleTo(enemy.Position) };
        int number = creature.BeginAttack(skill?.SkillType ?? SkillType_e.AI_Assult, skill?.Meta_id ?? 0);
        zone.Broadcast(creature, new sn_skill_shot
        {
            Attack_instant_id = creature.Id, Target_instant_id = enemy.Id, Skill_meta_id = skill?.Meta_id ?? 0,
            Src_x = creature.Position.X, Src_y = creature.Position.Y, Src_z = creature.Position.Z, Src_angle = creature.Position.Angle,
            Projectile_hi = creature.Id,
        });
        List<timeline_event> moments = Data.Find<action_data>(skill?.Shot_start ?? 0)?.Events ?? [];
        foreach (timeline_event deed in moments.Where(deed => deed.Summon_spawner_meta_id > 0 || IsForItself(deed)))
            At(deed, () => Do(creature, enemy, deed));
        timeline_event[] shots = [.. moments.Where(IsProjectile).OrderBy(shot => shot.Event_frame)];
        foreach ((int index, timeline_event shot) in shots.Index())
        {
            At(shot, () => Launch(creature, skill!.Meta_id, shot, index + 1, met =>
            {
                if (creature.AttackNumber == number)
                    creature.EndAttack(met);
            }));
        }
        // A skill that fires projectiles has no other hits.
        if (shots.Length > 0)
            return;
        timeline_event[] blows = [.. moments.Where(HitResolver.IsArea).DefaultIfEmpty(PlainBlow(creature)).OrderBy(blow => blow.Event_frame)];
        bool met = false;
        foreach (timeline_event blow in blows)
        {
            At(blow, () =>
            {
                met |= Land(creature, skill?.Meta_id ?? 0, blow, creature.Position);
                if (blow.Event_frame == blows[^1].Event_frame)
                    creature.EndAttack(met);
            });
        }

        void At(timeline_event moment, Action happens) => zone.After(TimeSpan.FromSeconds(moment.Event_frame / SkillCast.FramesPerSecond), () =>
        {
            if (IsPresent(creature) && creature.AttackNumber == number)
                happens();
        });
    }

    /// <summary>Whether the creature is alive and still in the zone. Summoned monsters may disappear in the middle of an attack.</summary>
    bool IsPresent(Creature creature) => !creature.IsDead && zone.Find(creature.Id) == creature;

    /// <summary>Returns a default hit, for creatures whose skill doesn't define one.</summary>
    static timeline_event PlainBlow(Creature creature) => new()
    {
        Event_type = TimeLineEventType_e.EventCrash, Event_frame = 15, Attack_range = creature.Row.Radius + DefaultReach + 1,
        Attacked_state = BeAttacked_e.ATTACKED,
    };

    /// <summary>Carries out effects of a skill other than damage: summons units, or gives the monster itself a buff.</summary>
    void Do(Creature creature, Avatar enemy, timeline_event deed)
    {
        if (enemy.IsDead)
            return;
        if (deed.Summon_spawner_meta_id > 0)
            SkillSummons.SummonForMonster(creature, enemy, deed.Summon_spawner_meta_id);
        if (IsForItself(deed))
            zone.Server.Get<SkillBuffs>().Attach(creature, creature, deed.Active_buff_meta_id);
    }

    /// <summary>Whether an event of a skill gives a buff to the caster.</summary>
    static bool IsForItself(timeline_event deed) => deed is { Target_type: TargetType_e.Self, Active_buff_meta_id: > 0 } && !HitResolver.IsArea(deed);

    /// <summary>Applies a hit to all characters in its area. Returns whether anybody was hit.</summary>
    /// <param name="projectile">ID of the projectile that hits; 0 for none.</param>
    /// <param name="reaches">A further condition for the characters; null for none.</param>
    bool Land(Creature creature, int skill, timeline_event blow, Position from, long projectile = 0, Func<Avatar, bool>? reaches = null)
    {
        if (IsPaused)
            return false;
        bool listens = MonsterWeakPoints.HitsOnlyMoving(creature, skill);
        Avatar[] met = [.. zone.Avatars.Where(a => a is { IsReady: true, IsDead: false } && a.Phase == creature.Phase && creature.IsEnemy(a)
            && !a.Evades(zone.Now) && !(listens && a.Goal is null) && HitResolver.Meets(from, blow, a) && reaches?.Invoke(a) != false)];
        if (met.Length == 0)
            return false;
        List<HitInfo> hits = [.. met.Select(a => HitResolver.HitOn(a, creature, blow))];
        foreach ((Avatar avatar, HitInfo hit) in met.Zip(hits))
        {
            if (!avatar.Staggers(hit.HitAnimation, zone.Now))
                hit.HitAnimation = BeAttacked_e.NONE;
        }
        HitResolver.Strike(creature, skill, hits, blow.Damage_rate > 0 ? blow.Damage_rate / 100.0 : 1, blow.Hit_attribute_type, projectile: projectile);
        foreach (Avatar avatar in met.Where(_ => blow.Active_buff_meta_id > 0))
            zone.Server.Get<SkillBuffs>().Attach(avatar, creature, blow.Active_buff_meta_id);
        return true;
    }
}
