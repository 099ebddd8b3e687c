/*
 * Decides what a creature does next whenever Think is called. Think drops an enemy that can't be
 * pursued any more, lets active attackers look for prey, and then calls Fight if there is an
 * enemy, otherwise Roam. All state is kept on the creature: Enemy, Goal, NextThought, which spaces
 * decisions, and NextAttack, which spaces swings. Damage comes later than the swing, through an
 * action queued in the zone that calls Blows.Strike.
 */
using Ardo.Realm.Rules;
using ardo_msg;
using ardo_msg_skill;
using mobileunit_meta;

namespace Ardo.Realm.World;

/// <summary>How monsters behave: they roam about their home, chase whom they hate and turn back when it gets too far.</summary>
public sealed class Brain(Zone zone, GameData data, Random random)
{
    private const double DefaultSight = 8, Leash = 30, Reach = 2;

    private static readonly TimeSpan s_pursuit = TimeSpan.FromMilliseconds(400), s_attackPause = TimeSpan.FromSeconds(2), s_swing = TimeSpan.FromMilliseconds(500);

    public void Think(Creature creature, DateTime now)
    {
        if (now < creature.NextThought)
            return;
        mobileunit_data? manner = data.Find<mobileunit_data>(creature.Row.Mobileunit_meta_id);
        // The leash is measured from the centre of the home to the creature, not to its enemy.
        // With a home radius of 10 it gives up beyond 40.
        if (creature.Enemy is { } enemy && (enemy.IsDead || zone.Find(enemy.Id) is null || creature.Place.DistanceTo(creature.Home.Centre) > Leash + creature.Home.Row.Radius))
            GoHome(creature);
        // Searches only without an enemy, so a nearer player doesn't draw it away from the one it
        // is fighting.
        if (manner?.AttackType == UnitAttackType_e.ActiveAttack)
            creature.Enemy ??= FindPrey(creature, manner);
        if (creature.Enemy is null)
            Roam(creature, now);
        else
            Fight(creature, creature.Enemy, manner, now);
    }

    /// <summary>
    /// Forgets the enemy and restores full health at once, not upon arrival.
    /// </summary>
    private void GoHome(Creature creature)
    {
        creature.Enemy = null;
        zone.Walk(creature, creature.Home.Near(zone.Ground, random), creature.Row.Run_speed);
        if (creature.Hp < creature.MaxHp)
            zone.Change(creature, (Wire.SyncVar.UNIT_HP, creature.MaxHp));
    }

    private Avatar? FindPrey(Creature creature, mobileunit_data manner)
    {
        double sight = manner.SearchDistance > 0 ? manner.SearchDistance : DefaultSight;
        // Gives the nearest, or null if nobody is in sight.
        return zone.Avatars
            .Where(a => a.IsReady && !a.IsDead && a.Place.DistanceTo(creature.Place) < sight)
            .MinBy(a => a.Place.DistanceTo(creature.Place));
    }

    private void Roam(Creature creature, DateTime now)
    {
        // Waits from 4 up to 12 seconds. This is set before the goal is checked, so a blocked goal
        // just means standing still until the next thought.
        creature.NextThought = now + TimeSpan.FromSeconds(4 + (random.NextDouble() * 8));
        Place goal = creature.Home.Near(zone.Ground, random);
        if (creature.Goal is null && (zone.Ground is null || zone.Ground.IsClear(creature.Place, goal)))
            zone.Walk(creature, goal, creature.Row.Walk_speed);
    }

    private void Fight(Creature creature, Avatar enemy, mobileunit_data? manner, DateTime now)
    {
        // Thinking again this soon lets the chase follow an enemy that moves.
        creature.NextThought = now + s_pursuit;
        // Measured between centres: radii of 0.5 each give a reach of 3.
        double reach = creature.Row.Radius + enemy.Row.Radius + Reach;
        if (creature.Place.DistanceTo(enemy.Place) > reach)
        {
            zone.Walk(creature, enemy.Place, creature.Row.Run_speed);
            return;
        }
        if (creature.Goal is not null)
            zone.Stop(creature, creature.Place with { Angle = creature.Place.AngleTo(enemy.Place) });
        // Thoughts come more often than attacks, so most of them end here while the pause lasts.
        if (now < creature.NextAttack)
            return;
        creature.NextAttack = now + s_attackPause;
        int skill = manner?.AiSkillGroups?.FirstOrDefault()?.Skill_meta_id01 ?? 0;
        zone.Tell(creature, Id_e.sn_skill_shot, new sn_skill_shot
        {
            Attack_instant_id = creature.Id, Target_instant_id = enemy.Id, Skill_meta_id = skill,
            Src_x = creature.Place.X, Src_y = creature.Place.Y, Src_z = creature.Place.Z, Src_angle = creature.Place.AngleTo(enemy.Place),
        });
        // Half a second later either may have died or the enemy may have left, so all is checked
        // again. One more unit of distance is allowed: a reach of 3 still hits at 4.
        zone.After(s_swing, () =>
        {
            // Who has stepped back in time is missed.
            if (!creature.IsDead && !enemy.IsDead && zone.Find(enemy.Id) is not null && creature.Place.DistanceTo(enemy.Place) <= reach + 1)
                Blows.Strike(zone, creature, Blows.StrengthOf(creature, data), skill, [Blows.On(enemy, creature)], data, random);
        });
    }
}
