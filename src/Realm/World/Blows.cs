/*
 * Resolves hits between units of one zone. A caller builds each hit with On, gets the attacker's
 * numbers from StrengthOf and passes both to Strike. Strike works in two passes: it first rolls
 * all damage and sends one message for the whole blow, then passes on the new health and the
 * deaths. It fills in the given HitInfo objects, and returns the dead so that the caller can act
 * on them.
 */
using Ardo.Realm.Rules;
using abilitygroup_meta;
using ardo_msg;
using ardo_msg_area;
using ardo_msg_skill;
using hitattribute_meta;
using skill_meta;

namespace Ardo.Realm.World;

/// <summary>What a hit does: damage, its message, and death.</summary>
internal static class Blows
{
    /// <summary>
    /// Spread varies damage by up to a tenth either way. DefenceHalf is the defence that halves
    /// damage.
    /// </summary>
    private const double Spread = 0.1, DefenceHalf = 1000;

    public static abilitygroup_data StrengthOf(Unit unit, GameData data) =>
        unit is Avatar avatar ? avatar.Strength : data.Find<abilitygroup_data>(unit.Row.Abilitygroup_meta_id) ?? new();

    /// <summary>A plain hit on somebody, from the side of the attacker.</summary>
    public static HitInfo On(Unit defender, Unit attacker)
    {
        // The minimum avoids a division by zero when both stand on the same spot; the direction is
        // then 0, 0. Otherwise it points from the defender to the attacker.
        double length = Math.Max(0.01, attacker.Place.DistanceTo(defender.Place));
        return new()
        {
            DefenderInstantId = defender.Id,
            HitAnimation = BeAttacked_e.ATTACKED,
            DestPosition_x = defender.Place.X, DestPosition_y = defender.Place.Y, DestPosition_z = defender.Place.Z,
            HitPosition_x = defender.Place.X, HitPosition_y = defender.Place.Y + 1, HitPosition_z = defender.Place.Z,
            HitDirection_x = (attacker.Place.X - defender.Place.X) / length, HitDirection_z = (attacker.Place.Z - defender.Place.Z) / length,
        };
    }

    /// <summary>Works out and tells the damage of hits; gives those who died of it.</summary>
    public static List<Unit> Strike(Zone zone, Unit attacker, abilitygroup_data strength, int skill, List<HitInfo> hits, GameData data, Random random, double share = 1)
    {
        List<Unit> dead = [];
        foreach (HitInfo hit in hits)
        {
            // Each hit must name a unit that is in the zone; an unknown ID fails here.
            Unit defender = zone.Find(hit.DefenderInstantId)!;
            // Critical counts in ten-thousandths: 2500 is a chance of 25%.
            bool critical = random.Next(10_000) < strength.Critical;
            double damage = strength.Attackpower * share * (1 + (Spread * ((random.NextDouble() * 2) - 1)));
            if (critical)
                damage *= 1 + (strength.Critical_damage / 100.0);
            // Example: power 200, share 1 and no spread give 200; a critical hit with
            // Critical_damage 50 makes it 300; defence 1000 leaves 150. Negative defence counts as
            // 0.
            damage *= DefenceHalf / (DefenceHalf + Math.Max(0, StrengthOf(defender, data).Defense));
            // Fractions are cut off, but a hit takes at least 1.
            hit.Damage = Math.Max(1, (int)damage);
            defender.Hp -= hit.Damage;
            (defender as Avatar)?.Hurt();
            hit.CurrentHp = defender.Hp;
            hit.MaxHp = defender.MaxHp;
            hit.Ui_result = critical ? HitInfoUIResult_e.Critical : HitInfoUIResult_e.Normal;
            if (defender.IsDead)
                dead.Add(defender);
        }
        sn_skill_hit message = new() { AttackInstantId = attacker.Id, SkillMetaId = skill, HitInfos = hits, Hit_attribute_type = attacker is Avatar ? HitAttributeType_e.CUT : HitAttributeType_e.STRIKE };
        foreach (Avatar avatar in zone.Avatars.Where(a => a == attacker || a.Seen.Contains(attacker)))
            avatar.Player.Send(Id_e.sn_skill_hit, message);
        // Comes after the hit message, so that a death isn't announced before the blow that caused
        // it.
        foreach (HitInfo hit in hits)
        {
            Unit defender = zone.Find(hit.DefenderInstantId)!;
            zone.Change(defender, (Wire.SyncVar.UNIT_HP, defender.Hp));
            if (!dead.Contains(defender))
                continue;
            if (defender is Creature creature)
            {
                zone.Kill(creature);
            }
            else
            {
                // An avatar doesn't go through zone.Kill. Its walk ends and its death is told
                // here.
                defender.Goal = null;
                zone.Tell(defender, Id_e.sn_zone_unit_dead, new sn_zone_unit_dead { Unit_instant_id = defender.Id }, true);
            }
        }
        return dead;
    }
}
