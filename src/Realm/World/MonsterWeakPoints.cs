using action_meta;
using ardo_msg_skill;
using mobileunit_meta;
using skill_meta;

namespace Ardo.Realm.World;

/// <summary>
/// Weak points of monsters: effects of a hit at the right moment, and skills that players can avoid. The tables define them for each monster.
/// </summary>
static class MonsterWeakPoints
{
    // Damage factors. Open: the monster's last attack has hit nobody. Full: the hit interrupts a skill that can be interrupted.
    const double Open = 1.25, Full = 1.5;

    static readonly TimeSpan s_lies = TimeSpan.FromSeconds(2.2);

    static readonly timeline_event s_flight = new() { Push_distance = 4, Attacked_state = BeAttacked_e.KNOCKDOWN, Knockdown_time = 700 };

    /// <summary>Returns the damage factor of a hit. May also change the monster's reaction in <paramref name="hit"/>.</summary>
    public static double DamageFactorOf(Creature creature, Unit attacker, HitInfo hit)
    {
        if (IsInterruptible(creature))
        {
            ThrowBack(creature, attacker, hit);
            return Full;
        }
        if (creature.Zone.Now < creature.VulnerableUntil)
            return Open;
        double side = Math.Abs(Math.IEEERemainder(creature.Position.AngleTo(attacker.Position) - creature.Position.Angle, 360));
        if (TricksOf(creature).Find(t => t.Behavior_type == BehaviorType_e.AttackedCondition && side <= t.Index) is not { } armour)
            return 1;
        if (hit.HitAnimation is BeAttacked_e._BEGIN or BeAttacked_e.NONE)
            hit.HitAnimation = BeAttacked_e.HIT_GUARD;
        return armour.Value / 100.0;
    }

    /// <summary>Whether a hit interrupts the monster's present skill and throws the monster back.</summary>
    public static bool IsInterruptible(Creature creature) =>
        creature.Skill != 0 && Has(creature, BehaviorType_e.StopSkillLoopCondition, creature.Skill);

    public static bool HitsOnlyMoving(Creature creature, int skill) => Has(creature, BehaviorType_e.MoveStop, skill);

    static bool Has(Creature creature, BehaviorType_e kind, int skill) =>
        TricksOf(creature).Exists(trick => trick.Behavior_type == kind && trick.Value == skill);

    static List<value_info> TricksOf(Creature creature) =>
        creature.Zone.Data.Find<mobileunit_data>(creature.Row.Mobileunit_meta_id)?.Value_list ?? [];

    static void ThrowBack(Creature creature, Unit attacker, HitInfo hit)
    {
        HitInfo flight = HitResolver.HitOn(creature, attacker, s_flight);
        (hit.HitAnimation, hit.Knockdown_time) = (flight.HitAnimation, flight.Knockdown_time);
        (hit.DestPosition_x, hit.DestPosition_y, hit.DestPosition_z) = (flight.DestPosition_x, flight.DestPosition_y, flight.DestPosition_z);
        creature.Position = creature.Position with { X = hit.DestPosition_x, Y = hit.DestPosition_y, Z = hit.DestPosition_z };
        creature.Stagger(creature.Zone.Now + s_lies);
        creature.EndAttack(met: true);
    }
}
