/*
 * Turns kills of roaming creatures into points for the killer's side, and gives the nearest living
 * one as an avatar's goal.
 */
using guildwar_meta;
using unit_meta;
using zone_meta;

namespace Ardo.Realm.Guilds;

/// <summary>The hunt by night: what each side brings down counts, the larger the more.</summary>
sealed class HuntRun(GameServer server, War war, guildwar_data row, zone_data zone) : WarRun(server, war, row, zone)
{
    const int Small = 1, Large = 3, Great = 20;

    protected override int Quarry => Zone.Creatures.FirstOrDefault(creature => creature is { IsDead: false, Row.UnitType: UnitType_e.Boss })?.Id ?? 0;

    protected internal override void Fall(Unit unit, Unit? by)
    {
        base.Fall(unit, by);
        // The boss test comes first, so a boss gives 20 whatever its scale; another creature above
        // Small gives 3, the rest 1. Without an avatar as killer nothing is scored.
        if (unit is Creature { Roams: true } creature && by is Avatar hunter)
            Score(hunter.Side, creature.Row.UnitType == UnitType_e.Boss ? Great : creature.Row.Scale > UnitScaleType_e.Small ? Large : Small);
    }

    protected override Place? Goal(Avatar avatar) =>
        Zone.Creatures.Where(creature => creature is { Roams: true, IsDead: false }).MinBy(creature => creature.Place.DistanceTo(avatar.Place))?.Place;
}
