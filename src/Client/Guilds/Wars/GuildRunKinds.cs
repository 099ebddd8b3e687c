/*
 * Gives guild and territory war zones their run kind through their guildwar_data row; without such
 * a row the result is null.
 */
using Ardo.Data;
using Ardo.Runs;
using ardo_define;
using guildwar_meta;
using zone_meta;

namespace Ardo.Guilds;

sealed class GuildRunKinds : IRunKinds
{
    public RunKind? Of(zone_data zone) => zone.Type is AreaType_e.GuildWar or AreaType_e.TerritoryWar
        && MetaTable.Instance.Get<guildwar_data>(zone.Zone_ex_meta_id) is { } war ? GuildWarKind.Of(war.Guild_war_type) : null;
}
