using Ardo.Data;
using Ardo.Net;
using Ardo.World;
using ardo_define_guild;
using guild_meta;

namespace Ardo.Guilds;

/// <summary>Holds the data of the player's guild and of its current battle. Each character gets a new instance.</summary>
public sealed partial class GuildManager : AutoSingletonMB<GuildManager>, IReconnected
{
    public const int SEARCH_GUILD_LIST_COUNT = 10, JOIN_REQUEST_COUNT = 30;

    /// <summary>
    /// The guild id from the latest guild event, and the guild id that the player's unit had at that time. The event's id counts until the unit's id changes.
    /// </summary>
    (long Guild, long Before)? m_toldGuild;

    /// <summary>The guild's data as last sent by the server; null if the player has no guild.</summary>
    public GuildInfo? GuildInfo
    {
        get => Model.Info;
        set
        {
            Model.Info = value;
            MessageSender.Instance.GuildOwnChange();
        }
    }

    /// <summary>The part of the guild's data that other features may read.</summary>
    public static Data.Guild Model => DataManager.Instance.Access<Data.Guild>();

    /// <summary>Id of the player's guild; 0 without a guild.</summary>
    public long PCGuildDbId => m_toldGuild is { } told && told.Before == ShownGuild ? told.Guild : ShownGuild;

    /// <summary>The guild id of the player's unit.</summary>
    long ShownGuild => UnitManager.Instance?.PC?.p_UnitData.GuildDbId ?? GuildInfo?.Db_id ?? 0;

    public bool IsMyGuild(long guildDbId) => guildDbId != 0 && guildDbId == PCGuildDbId;

    public long GetGuildMoneyGold() => GuildInfo?.Guild_money_gold ?? 0;

    public long GetGuildMoneyKey() => GuildInfo?.Guild_money_key ?? 0;

    public long GetGuildTerritoryWarToken() => GuildInfo?.Guild_token ?? 0;

    /// <summary>Requests the data for the guild's notification badges in the background.</summary>
    /// <param name="asker">The page that is notified when the guild's data arrives.</param>
    public static void ReqGuildBaseInfos(GuildUI.ePAGE asker = GuildUI.ePAGE._Begin)
    {
        if (Instance.PCGuildDbId is not (> 0 and var guild))
        {
            // The player may have been removed from the guild while the connection was lost.
            if (Instance.GuildInfo is not null) Instance.Forget();
            return;
        }
        if (NetworkManager.Instance is not { } network) return;
        network.Unawaited(() =>
        {
            network.cq_guild_info(guild, asker);
            network.cq_guild_applicants(0, JOIN_REQUEST_COUNT);
            network.cq_guildwar_battleslots(guild);
            network.cq_guild_quest_list();
            network.cq_guild_raid_list();
        });
    }

    /// <summary>
    /// Requests the changes that were missed while the connection was lost. The alliance's data is cleared, since only missing data is requested again together
    /// with that of the guild.
    /// </summary>
    void IReconnected.OnReconnectComplete()
    {
        AllianceInfo = null;
        ReqGuildBaseInfos();
    }

    /// <summary>Returns the table row for a guild level; levels beyond the table get the nearest row.</summary>
    public static GuildLevelInfo? GetMetaLevelInfo(int nLevel) =>
        GuildLookups.GuildMetaData?.Level_infos is { Count: > 0 } levels ? levels[Math.Clamp(nLevel - 1, 0, levels.Count - 1)] : null;

    /// <summary>Whether the player's guild hasn't unlocked this feature yet, or there is no guild.</summary>
    public bool IsLock(GuildUnlockType_e type, int value) => IsLock(type, value, GuildInfo?.Level ?? 0);

    /// <summary>Whether a guild of this level hasn't unlocked this feature yet.</summary>
    public static bool IsLock(GuildUnlockType_e type, int value, int guildLevel) =>
        GetUnlockLevel(type, value) is var level && (level == 0 || guildLevel < level);

    /// <summary>Returns the guild level that unlocks a feature; 0 if none does.</summary>
    public static int GetUnlockLevel(GuildUnlockType_e type, int value) =>
        GuildLookups.GuildMetaData?.Unlocks?.Find(unlock => unlock.Type == type && unlock.Value == value)?.Level ?? 0;
}
