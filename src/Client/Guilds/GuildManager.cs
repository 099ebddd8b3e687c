using Ardo.Data;
using Ardo.Net;
using Ardo.World;
using ardo_define_guild;
using guild_meta;

namespace Ardo.Guilds;

/// <summary>Knows the player's guild and the battle that it fights.</summary>
public sealed partial class GuildManager : AutoSingletonMB<GuildManager>
{
    public const int GUILD_META_ID = 52000001;

    const int APPLICANTS_A_PAGE = 30;

    /// <summary>None while the player has no guild.</summary>
    public GuildInfo? GuildInfo { get; set; }

    /// <summary>The war that the player has entered.</summary>
    public BattleSlotInfo? BattleSlotInfo { get; set; }

    public long GetGuildMoneyGold() => GuildInfo?.Guild_money_gold ?? 0;

    public long GetGuildMoneyKey() => GuildInfo?.Guild_money_key ?? 0;

    public long GetGuildTerritoryWarToken() => GuildInfo?.Guild_token ?? 0;

    /// <summary>Asks for what the red dots of a guild need; nobody waits for it.</summary>
    public static void ReqGuildBaseInfos()
    {
        if (UnitManager.Instance?.PC?.p_UnitData.GuildDbId is not (> 0 and var guild) || NetworkManager.Instance is not { } network) return;
        network.Send(ardo_msg.Id_e.cq_guild_info, new ardo_msg_guild.cq_guild_info { Guild_db_id = guild, Request_ui = 0 });
        network.cq_guild_applicants(0, APPLICANTS_A_PAGE);
        network.cq_guildwar_battleslots(guild);
        network.cq_guild_quest_list();
    }

    /// <summary>The sign of this number; one beyond the ends counts as the nearest.</summary>
    public static GuildEmblemInfo? GetMetaEmblemInfo(int nEmblem) =>
        MetaTable.Instance.Get<guild_data>(GUILD_META_ID)?.Emblem_infos is { Count: > 0 } signs
            ? signs[Math.Clamp(nEmblem, 0, signs.Count - 1)] : null;

    public static string GetWarIcon(GuildWarType_e warType) => warType switch
    {
        GuildWarType_e.HUNT => "icon_type03",
        GuildWarType_e.FreeForAll => "icon_type01",
        GuildWarType_e.Occupation => "icon_type02",
        GuildWarType_e.TerritoryWar => "icon_type04",
        _ => "",
    };

    public static string GetWarName(GuildWarType_e warType) => warType switch
    {
        GuildWarType_e.HUNT => LocalizeText.Translation(51313),
        GuildWarType_e.FreeForAll => LocalizeText.Translation(51312),
        GuildWarType_e.Occupation => LocalizeText.Translation(57084),
        GuildWarType_e.TerritoryWar => LocalizeText.Translation(51314),
        _ => "",
    };
}
