using guild_meta;
using guildwar_meta;

namespace Ardo.Data;

/// <summary>Table data for guilds and alliances, and for the guild war in the player's zone.</summary>
public static class GuildLookups
{
    public const int GUILD_META_ID = 52000001, ALLIANCE_META_ID = 52000002;

    public static guild_data? GuildMetaData => MetaTable.Instance.Get<guild_data>(GUILD_META_ID);

    public static guild_data? AllianceMetaData => MetaTable.Instance.Get<guild_data>(ALLIANCE_META_ID);

    /// <summary>The rules of the guild war in the player's current zone; null in other zones.</summary>
    public static guildwar_data? BattleMeta =>
        MetaTable.Instance.Get<guildwar_data>(DataManager.Instance.Access<World>().ZoneMetaData?.Zone_ex_meta_id ?? 0);
}
