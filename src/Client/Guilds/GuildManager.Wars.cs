using Ardo.Data;
using ardo_define_guild;

namespace Ardo.Guilds;

// Names, icons and dates of guild wars, and a guild's statistics.
public sealed partial class GuildManager
{
    const int RECORD = 23230, TODAY = 52000406, ON_DAY = 52000407, HUNT = 51313, FREE_FOR_ALL = 51312, OCCUPATION = 57084, TERRITORY_WAR = 51314;

    /// <summary>Wars between two guilds, in the order in which guilds unlock them.</summary>
    public static readonly GuildWarType_e[] WarKinds = [GuildWarType_e.FreeForAll, GuildWarType_e.HUNT, GuildWarType_e.Occupation];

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
        GuildWarType_e.HUNT => LocalizeText.Translation(HUNT),
        GuildWarType_e.FreeForAll => LocalizeText.Translation(FREE_FOR_ALL),
        GuildWarType_e.Occupation => LocalizeText.Translation(OCCUPATION),
        GuildWarType_e.TerritoryWar => LocalizeText.Translation(TERRITORY_WAR),
        _ => "",
    };

    /// <summary>Returns the short form of a guild's data, as used in lists.</summary>
    public static GuildInfoMinimal GetShort(GuildInfo guild) => new()
    {
        Db_id = guild.Db_id, Name = guild.Name, Emblem = guild.Emblem, Level = guild.Level, Guild_master_name = GetMaster(guild)?.Name,
        Guild_master_level = GetMaster(guild)?.Level ?? 0,
        Guild_member_count = guild.Members?.Count ?? 0,
        Guildwar_total_count = guild.Guildwar_total_count, Guildwar_ranking = guild.Guildwar_ranking, Guildwar_ranking_point = guild.Guildwar_ranking_point,
        Hunt_win_count = guild.Hunt_win_count, Free_for_all_win_count = guild.Free_for_all_win_count, Occupation_win_count = guild.Occupation_win_count,
    };

    /// <summary>Returns the start of a war as a local time with "today" or the day of the week.</summary>
    public static string GetWarDay(long startTime)
    {
        DateTime start = Core.UiFormat.Local(startTime);
        return TimeManager.GetRemainTimeSpan(new(startTime)).TotalHours < 12 ? LocalizeText.Translation(TODAY, GetHour(startTime))
            : LocalizeText.Translation(ON_DAY, TimeManager.GetDayOfWeekString((int)start.DayOfWeek), GetHour(startTime));
    }

    public static string GetHour(long time) => Core.UiFormat.Hour(Core.UiFormat.Local(time));

    /// <summary>Returns a text with the number of wars, the victories and their percentage.</summary>
    public static string GetGuildWinRateText(GuildInfo? info)
    {
        int all = info?.Guildwar_total_count ?? 0;
        int won = info is null ? 0 : info.Hunt_win_count + info.Free_for_all_win_count + info.Occupation_win_count;
        return LocalizeText.Translation(RECORD, all, won, all < 1 ? 0 : (int)MathF.Round(100f * won / all));
    }
}
