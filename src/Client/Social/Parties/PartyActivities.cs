using ardo_define;
using ardo_define_guild;
using dungeon_meta;
using guildwar_meta;
using Ardo.Data;
using zone_meta;

namespace Ardo.Social;

/// <summary>Describes what a party member is doing in a dungeon, match or war.</summary>
static class PartyActivities
{
    const int WAR = 50181;

    static readonly Dictionary<GuildWarType_e, int> s_matches = new()
    {
        [GuildWarType_e.TeamDeathmatch] = 52188, [GuildWarType_e.Dualmatch] = 52187, [GuildWarType_e.ColosseumFreeForAll] = 52189,
        [GuildWarType_e.Bot_Dualmatch] = 52187,
    };

    static readonly Dictionary<DungeonType_e, int> s_dungeons = new()
    {
        [DungeonType_e.Abyss] = 55124, [DungeonType_e.Nest] = 55126, [DungeonType_e.SpecialWyrmhold] = 52078, [DungeonType_e.SpecialDungeon] = 55125,
        [DungeonType_e.GuildDungeonRaid] = 21125, [DungeonType_e.Darknest] = 52112, [DungeonType_e.Wyrmhold] = 52111, [DungeonType_e.Hell] = 55127,
    };

    /// <summary>Returns the text id of the activity in a zone; 0 for fields and towns.</summary>
    public static int TextOf(zone_data? zone) => zone?.Type switch
    {
        AreaType_e.Colosseum => s_matches.GetValueOrDefault(MetaTable.Instance.Get<guildwar_data>(zone.Zone_ex_meta_id)?.Guild_war_type ?? 0),
        AreaType_e.Dungeon => s_dungeons.GetValueOrDefault(MetaTable.Instance.Get<dungeon_data>(zone.Zone_ex_meta_id)?.Type ?? 0),
        AreaType_e.GuildWar or AreaType_e.TerritoryWar => WAR,
        _ => 0,
    };
}
