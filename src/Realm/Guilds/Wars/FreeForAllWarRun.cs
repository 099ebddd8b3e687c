using guildwar_meta;
using zone_meta;

namespace Ardo.Realm.Guilds;

/// <summary>A guild war with points for killed opponents. Killing the opposing leader gives more points.</summary>
sealed class FreeForAllWarRun(GameServer server, GuildWar war, guildwar_data row, zone_data zone) : GuildWarRun(server, war, row, zone)
{
    protected override void Defeat(Avatar fallen, Avatar by, bool wasLeader) => Score(by.Side, 1 + (wasLeader ? Row.Leader_kill_point : 0));

    /// <summary>Bots go to the nearest opponent, or to the middle of the map.</summary>
    protected override Position? Goal(Avatar avatar) =>
        Present.Where(other => !other.IsDead && other.Side != avatar.Side && !IsAtPeace(other))
            .MinBy(other => other.Position.DistanceTo(avatar.Position))?.Position
        ?? Between(1, 2);
}
