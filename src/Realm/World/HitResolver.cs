using Ardo.Wire;
using abilitygroup_meta;
using action_meta;
using ardo_msg_area;
using ardo_msg_skill;
using buff_meta;
using hitattribute_meta;
using skill_meta;
using TimeLineEventType_e = action_meta.TimeLineEventType_e;

namespace Ardo.Realm.World;

/// <summary>Resolves hits: determines which units are hit and how much damage they take, notifies the clients, and handles deaths.</summary>
static class HitResolver
{
    const double Spread = 0.1, DefenceHalf = 1000, Near = 3;

    /// <summary>Share of a hit's damage that a player takes while blocking.</summary>
    const double BlockedShare = 0.8;

    /// <summary>s_dazed: how long a creature is stunned when its shield breaks. s_shieldReturns: how long it takes until the shield is back.</summary>
    static readonly TimeSpan s_dazed = TimeSpan.FromSeconds(4), s_shieldReturns = TimeSpan.FromSeconds(25);

    public static bool IsArea(timeline_event blow) =>
        blow.Event_type is TimeLineEventType_e.EventCrash or TimeLineEventType_e.EventCrashForCube or TimeLineEventType_e.EventCrashForSector;

    /// <summary>Returns the areas that a skill hits, including the paths of its projectiles.</summary>
    public static IEnumerable<timeline_event> AreasOf(skill_data? skill, GameData data) => EventsOf(skill?.Shot_start ?? 0, data)
        .SelectMany(moment => moment.Event_type == TimeLineEventType_e.EventAIProjectile ? EventsOf(moment.Play_action_meta_id, data) : [moment]).Where(IsArea);

    /// <summary>
    /// Whether a hit meets a unit. <paramref name="slack"/> is a tolerance in metres, since client and realm see positions at slightly different times.
    /// </summary>
    public static bool Meets(Position from, timeline_event blow, Unit target, double slack = 0) =>
        Meets(from, blow, target.Position, target.Row.Radius + slack, target.Row.Height);

    public static bool Meets(Position from, timeline_event blow, Position at, double radius, double height)
    {
        (double sin, double cos) = Math.SinCos(from.Angle * Math.PI / 180);
        double x = at.X - from.X, z = at.Z - from.Z;
        return HitArea.Covers(blow, (x * cos) - (z * sin), (x * sin) + (z * cos), radius, at.Y - from.Y, height);
    }

    /// <summary>
    /// Returns a hit with the data that clients will show: it comes from the attacker's direction, and pushes the target back as far as the ground allows.
    /// </summary>
    public static HitInfo HitOn(Unit defender, Unit attacker, timeline_event blow)
    {
        Position here = defender.Position;
        double length = Math.Max(0.01, attacker.Position.DistanceTo(here)), x = (here.X - attacker.Position.X) / length,
            z = (here.Z - attacker.Position.Z) / length, push = defender.Row is { Run_speed: 0, Walk_speed: 0 } ? 0
            : Knockback.Of(blow.Push_distance, length, attacker.Row.Radius + defender.Row.Radius);
        Position dest = here with { X = here.X + (x * push), Z = here.Z + (z * push) };
        if (defender.Zone.Ground is { } ground)
            dest = ground.IsClear(here, dest) ? dest with { Y = ground.HeightAt(dest.X, dest.Z, here.Y) ?? here.Y } : here;
        return new()
        {
            DefenderInstantId = defender.Id,
            HitAnimation = blow.Attacked_state, Knockdown_time = blow.Knockdown_time,
            DestPosition_x = dest.X, DestPosition_y = dest.Y, DestPosition_z = dest.Z,
            HitPosition_x = here.X, HitPosition_y = here.Y + 1, HitPosition_z = here.Z,
            HitDirection_x = -x, HitDirection_z = -z,
        };
    }

    /// <summary>
    /// Calculates the damage of hits and sends it. Returns the units that have died. <paramref name="edge"/> returns an additional damage factor for each unit
    /// that was hit. Clients remove the <paramref name="projectile"/> with this ID.
    /// </summary>
    public static List<Unit> Strike(
        Unit attacker, int skill, List<HitInfo> hits, double share = 1, HitAttributeType_e kind = HitAttributeType_e.STRIKE,
        Func<Unit, double>? edge = null, long projectile = 0)
    {
        Zone zone = attacker.Zone;
        Random random = zone.Server.Random;
        abilitygroup_data strength = attacker.CombatStats;
        List<Unit> dead = [];
        if (hits.Count > 0)
            (attacker as Avatar)?.Dialogue.OnHitLanded(zone.Now);
        foreach (HitInfo hit in hits)
        {
            Unit defender = zone.Find(hit.DefenderInstantId)!;
            abilitygroup_data against = defender.CombatStats;
            bool critical = random.Next(10_000) < strength.Critical + attacker.Sum(StatType_e.CriticalAddRate) - against.Critical_resist;
            double damage = strength.Attackpower * share * (edge?.Invoke(defender) ?? 1) * Against(attacker, defender) * PvpFactor(attacker, defender)
                * (1 + (Spread * ((random.NextDouble() * 2) - 1)));
            if (critical)
                damage *= 1 + (strength.Critical_damage / (attacker is Avatar ? 10_000.0 : 100));
            damage *= DefenceHalf / (DefenceHalf + Math.Max(0, against.Defense - strength.Penetration));
            if (defender is Creature kept)
                damage *= MonsterWeakPoints.DamageFactorOf(kept, attacker, hit);
            else if (defender.Has(BuffFunction_e.Block))
            {
                damage *= BlockedShare;
                hit.HitAnimation = BeAttacked_e.HIT_GUARD;
            }
            bool isPastHarm = defender is Creature { SelfDestructCause: not null };
            hit.Damage = ApplyDamage(defender, attacker, Math.Max(1, (int)BetweenPlayers(damage, attacker, defender)));
            if (defender.Has(BuffFunction_e.SuperArmor))
                hit.HitAnimation = BeAttacked_e.NONE;
            hit.CurrentHp = defender.Hp;
            hit.MaxHp = defender.MaxHp;
            if (defender is Avatar { IsDead: false } reeling)
                reeling.LastHitReaction = hit.HitAnimation;
            if (defender is Avatar { IsDead: false } hurt)
                Combat.AddSpirit(hurt, SpiritGains.Of(Weapons.SpiritOfBlows(hurt.Character, zone.Data), SyncVar.UNIT_DEFENSESPIRITGAINUP_RATE,
                    variable => hurt.Variables.GetValueOrDefault(variable)));
            hit.Ui_result = isPastHarm || hit.Damage == 0 ? HitInfoUIResult_e.Unbeatable : critical ? HitInfoUIResult_e.Critical : HitInfoUIResult_e.Normal;
            if (defender.IsDead)
                dead.Add(defender);
        }
        sn_skill_hit message = new()
        {
            AttackInstantId = attacker.Id, SkillMetaId = skill, HitInfos = hits, Hit_attribute_type = kind, Projectile_id = projectile,
        };
        foreach (Avatar avatar in zone.Avatars.Where(a => a == attacker || a.VisibleUnits.Contains(attacker)))
            avatar.Player.Send(message);
        foreach (HitInfo hit in hits)
        {
            // When a boss dies, the units that it has summoned disappear, so the defender may be gone.
            if (zone.Find(hit.DefenderInstantId) is not { } defender)
                continue;
            zone.SetVariables(defender, (SyncVar.UNIT_HP, defender.Hp));
            if (dead.Contains(defender))
                ReportKill(defender, attacker);
            else if (defender is Avatar && hit.HitAnimation is not (BeAttacked_e._BEGIN or BeAttacked_e.NONE))
            {
                // A hit ends the character's movement.
                defender.Goal = null;
                defender.Position = defender.Position with { X = hit.DestPosition_x, Y = hit.DestPosition_y, Z = hit.DestPosition_z };
            }
        }
        return dead;
    }

    /// <summary>Applies damage that isn't caused by a hit, such as damage over time. Returns whether the unit has died.</summary>
    public static bool Damage(Unit defender, Unit attacker, int damage)
    {
        Zone zone = defender.Zone;
        int hurt = ApplyDamage(defender, attacker, damage);
        zone.Broadcast(defender, new sn_zone_mod_hp { Instant_id = defender.Id, Hp = defender.Hp, Added_value = -hurt }, true);
        zone.SetVariables(defender, (SyncVar.UNIT_HP, defender.Hp));
        if (defender.IsDead)
            ReportKill(defender, attacker);
        return defender.IsDead;
    }

    /// <summary>Kills a creature that has destroyed itself. The kill counts for the unit that has defeated it.</summary>
    public static void End(Creature creature, Unit by)
    {
        creature.Zone.SetVariables(creature, (SyncVar.UNIT_HP, 0));
        ReportKill(creature, by);
    }

    /// <summary>
    /// Returns the damage factor for fights between players, which depends on their classes. The normal damage is balanced for fights with monsters,
    /// which have more health.
    /// </summary>
    static double PvpFactor(Unit attacker, Unit defender) =>
        attacker is Avatar by && defender is Avatar struck ? by.Zone.Data.Config.Fair.Share(by.Job, struck.Job) : 1;

    /// <summary>Returns the damage factor that results from the buffs and equipment of attacker and defender.</summary>
    static double Against(Unit attacker, Unit defender) =>
        Math.Max(0, 1 + ((attacker.Sum(StatType_e.FinaldamageUp_Rate) + attacker.Sum(StatType_e.AttackPower_TotalRate)) / 10_000.0))
        * Math.Max(0, 1 - (defender.Sum(StatType_e.FinaldamageDown_Rate) / 10_000.0))
        * (defender is Avatar { Bonuses: { } gained } ? Math.Max(0, 1 - (gained[IsNear(attacker, defender)
            ? StatType_e.MeleeDamageDown_Base : StatType_e.RangeDamageDown_Base] / 10_000)) : 1);

    static bool IsNear(Unit attacker, Unit defender) => attacker.Position.DistanceTo(defender.Position) <= Near + attacker.Row.Radius;

    /// <summary>
    /// Applies both players' PvP bonuses to the damage of a hit; unchanged for other units. Bonuses to PvP health reduce the damage instead of raising the
    /// health.
    /// </summary>
    static double BetweenPlayers(double damage, Unit attacker, Unit defender) =>
        attacker is Avatar { Bonuses: { } by } && defender is Avatar { Bonuses: { } against }
            ? (damage + by[StatType_e.PVPDamage_Base] - against[StatType_e.PVPDamageDown_Base]) / Math.Max(0.1, against.FactorOf(StatType_e.PVPHP_Rate))
            : damage;

    /// <summary>
    /// Applies damage to a unit, and returns the amount that clients show. Shields from buffs reduce this amount; a creature's own shield reduces only the loss
    /// of health.
    /// </summary>
    static int ApplyDamage(Unit defender, Unit attacker, int damage)
    {
        Zone zone = defender.Zone;
        int before = defender.Hp;
        foreach (Buff shelter in defender.Buffs.Where(buff => buff.ShieldLeft > 0))
        {
            int kept = Math.Min(shelter.ShieldLeft, damage);
            shelter.ShieldLeft -= kept;
            damage -= kept;
        }
        int harm = defender is Creature { Shield: > 0 } shielded ? Shield(shielded, damage) : damage;
        if (defender is { IsDead: false, OnDefeat: { } yields } && harm >= defender.Hp
            && (defender.DefeatedOnlyBy is null || defender.DefeatedOnlyBy == attacker))
        {
            harm = defender.Hp - 1;
            zone.After(TimeSpan.Zero, yields);
        }
        if (defender is Creature { IsDead: false, Row.Selfdestruction_skill_meta_id: not 0 } last && harm >= last.Hp)
        {
            harm = last.Hp - 1;
            last.SelfDestruct(attacker, zone.Now);
        }
        defender.Hp -= harm;
        if (defender.DefeatedOnlyBy is { } friend && friend != attacker)
            defender.DamageByOthers += harm;
        zone.Run?.OnDamaged(defender, attacker, harm);
        (defender as Avatar)?.OnDamaged(attacker);
        (defender as Avatar)?.Totals.DamageTaken += before - defender.Hp;
        (attacker as Avatar)?.Totals.DamageDealt += before - defender.Hp;
        if (defender is Creature creature && attacker is Avatar avatar)
            creature.DamageBy[avatar.Character.Id] = creature.DamageBy.GetValueOrDefault(avatar.Character.Id) + before - defender.Hp;
        return damage;
    }

    static List<timeline_event> EventsOf(int action, GameData data) => data.Find<action_data>(action)?.Events ?? [];

    static void ReportKill(Unit unit, Unit by)
    {
        Zone zone = unit.Zone;
        // The consequences are a transaction of their own, so that the unit stays dead even if they can't be saved.
        zone.Server.Post(() =>
        {
            zone.Run?.OnKilled(unit, by);
            zone.Server.ReportKill(unit, by);
        });
        if (unit is Creature creature)
        {
            zone.Kill(creature);
            return;
        }
        unit.Goal = null;
        if (unit is Avatar avatar)
            Riding.GetOff(avatar);
        zone.Broadcast(unit, new sn_zone_unit_dead { Unit_instant_id = unit.Id }, true);
    }

    /// <summary>
    /// Applies damage to a creature's shield, which absorbs half of each hit. When the shield breaks, the creature is stunned. Returns the damage for the
    /// creature's health.
    /// </summary>
    static int Shield(Creature creature, int damage)
    {
        Zone zone = creature.Zone;
        creature.Shield -= damage;
        zone.SetVariables(creature, (SyncVar.CREATURE_SHIELD_GAUGE, creature.Shield));
        if (creature.Shield > 0)
            return damage / 2;
        creature.Stagger(zone.Now + s_dazed);
        zone.Stop(creature, creature.Position);
        zone.SetVariables(creature, (SyncVar.UNIT_STATE_STUN, 1));
        zone.After(s_dazed, () => zone.SetVariables(creature, (SyncVar.UNIT_STATE_STUN, 0)));
        zone.After(s_shieldReturns, () => zone.SetVariables(creature, (SyncVar.CREATURE_SHIELD_GAUGE, creature.Row.Guard_gauge)));
        return damage;
    }
}
