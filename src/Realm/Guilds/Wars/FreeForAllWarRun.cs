using guildwar_meta;
using zone_meta;

namespace Ardo.Realm.Guilds;

/// <summary>The war in the quarry: whoever is felled counts for the others, and a leader more.</summary>
sealed class FreeForAllWarRun(GameServer server, GuildWar war, guildwar_data row, zone_data zone) : GuildWarRun(server, war, row, zone)
{
    protected override void Defeat(Avatar fallen, Avatar by, bool wasLeader) => Score(by.Side, 1 + (wasLeader ? Row.Leader_kill_point : 0));

    /// <summary>Those who want to fight meet half way.</summary>
    protected override Position? Goal(Avatar avatar) =>
        Present.Where(other => !other.IsDead && other.Side != avatar.Side && !IsAtPeace(other))
            .MinBy(other => other.Position.DistanceTo(avatar.Position))?.Position
        ?? Between(1, 2);
}
