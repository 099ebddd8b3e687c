using Ardo.Data;
using ardo_define_guild;
using guild_meta;

namespace Ardo.Guilds;

/// <summary>Knows the player's guild and the battle that it fights.</summary>
public sealed partial class GuildManager : AutoSingletonMB<GuildManager>
{
    public const int GUILD_META_ID = 52000001;

    /// <summary>None while the player has no guild.</summary>
    public GuildInfo? GuildInfo { get; set; }

    /// <summary>The war that the player has entered.</summary>
    public BattleSlotInfo? BattleSlotInfo { get; set; }

    public long GetGuildMoneyGold() => GuildInfo?.Guild_money_gold ?? 0;

    public long GetGuildMoneyKey() => GuildInfo?.Guild_money_key ?? 0;

    public long GetGuildTerritoryWarToken() => GuildInfo?.Guild_token ?? 0;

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
