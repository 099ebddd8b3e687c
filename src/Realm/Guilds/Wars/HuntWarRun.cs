/*
 * Scores monster kills for the killer's side through the base class, which drops points outside
 * the running steps and ends overtime once the scores differ.
 */
using guildwar_meta;
using unit_meta;
using zone_meta;

namespace Ardo.Realm.Guilds;

/// <summary>A guild war in which killing monsters scores points: more for large monsters, most for bosses.</summary>
sealed class HuntWarRun(GameServer server, GuildWar war, guildwar_data row, zone_data zone) : GuildWarRun(server, war, row, zone)
{
    const int Small = 1, Large = 3, Great = 20;

    /// <summary>
    /// Goes out with each state update; 0 while no boss is alive.
    /// </summary>
    protected override int BossUnit => Zone.Creatures.FirstOrDefault(creature => creature is { IsDead: false, Row.UnitType: UnitType_e.Boss })?.Id ?? 0;

    protected internal override void OnKilled(Unit unit, Unit? by)
    {
        base.OnKilled(unit, by);
        // A boss gives 20 whatever its scale, since its type is tested first.
        if (unit is Creature { IsMonster: true } creature && by is Avatar hunter)
            Score(hunter.Side, creature.Row.UnitType == UnitType_e.Boss ? Great : creature.Row.Scale > UnitScaleType_e.Small ? Large : Small);
    }

    protected override Position? Goal(Avatar avatar) =>
        Zone.Creatures.Where(creature => creature is { IsMonster: true, IsDead: false })
            .MinBy(creature => creature.Position.DistanceTo(avatar.Position))?.Position;
}
