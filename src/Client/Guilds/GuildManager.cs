using Ardo.Data;
using Ardo.Net;
using Ardo.World;
using ardo_define_guild;
using guild_meta;

namespace Ardo.Guilds;

/// <summary>Knows the player's guild and the battle that it fights. Another character begins with a new one.</summary>
public sealed partial class GuildManager : AutoSingletonMB<GuildManager>, IReconnected
{
    public const int SEARCH_GUILD_LIST_COUNT = 10, JOIN_REQUEST_COUNT = 30;

    /// <summary>What an event has said of the player's guild, as long as his unit still has the one before.</summary>
    (long Guild, long Before)? m_toldGuild;

    /// <summary>The guild as the server has last told of it; none while the player has no guild.</summary>
    public GuildInfo? GuildInfo
    {
        get => Model.Info;
        set
        {
            Model.Info = value;
            MessageSender.Instance.GuildOwnChange();
        }
    }

    /// <summary>What all rooms may know of the guild and of its war.</summary>
    public static Data.Guild Model => DataManager.Instance.Access<Data.Guild>();

    /// <summary>0 without a guild.</summary>
    public long PCGuildDbId => m_toldGuild is { } told && told.Before == ShownGuild ? told.Guild : ShownGuild;

    /// <summary>The guild with which the player's unit is seen.</summary>
    long ShownGuild => UnitManager.Instance?.PC?.p_UnitData.GuildDbId ?? GuildInfo?.Db_id ?? 0;

    public bool IsMyGuild(long guildDbId) => guildDbId != 0 && guildDbId == PCGuildDbId;

    public long GetGuildMoneyGold() => GuildInfo?.Guild_money_gold ?? 0;

    public long GetGuildMoneyKey() => GuildInfo?.Guild_money_key ?? 0;

    public long GetGuildTerritoryWarToken() => GuildInfo?.Guild_token ?? 0;

    /// <summary>Asks for what the red dots of a guild need; nobody waits for it.</summary>
    /// <param name="asker">Who wants to hear when the guild is known.</param>
    public static void ReqGuildBaseInfos(GuildUI.ePAGE asker = GuildUI.ePAGE._Begin)
    {
        if (Instance.PCGuildDbId is not (> 0 and var guild))
        {
            // He may have been sent away while his line was broken.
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

    /// <summary>What the guild has done while the line was broken.</summary>
    void IReconnected.OnReconnectComplete() => ReqGuildBaseInfos();

    /// <summary>What a guild of this level has; levels beyond the table count as the nearest.</summary>
    public static GuildLevelInfo? GetMetaLevelInfo(int nLevel) =>
        GuildLookups.GuildMetaData?.Level_infos is { Count: > 0 } levels ? levels[Math.Clamp(nLevel - 1, 0, levels.Count - 1)] : null;

    /// <summary>Whether the player's guild isn't far enough for this.</summary>
    public bool IsLock(GuildUnlockType_e type, int value) =>
        GuildInfo is not { } guild
        || GuildLookups.GuildMetaData?.Unlocks?.Exists(unlock => unlock.Type == type && unlock.Value == value && unlock.Level <= guild.Level) != true;

    /// <summary>The level that opens something; 0 when none does.</summary>
    public static int GetUnlockLevel(GuildUnlockType_e type, int value) =>
        GuildLookups.GuildMetaData?.Unlocks?.Find(unlock => unlock.Type == type && unlock.Value == value)?.Level ?? 0;
}
