namespace Ardo.Realm.Guilds;

/// <summary>
/// The current day, week and season for guild limits. A count that belongs to a later period is still valid: the system clock has been set back since.
/// </summary>
readonly struct GuildPeriods(GameServer server)
{
    public DateTime Today => server.Calendar.Today;

    public int Week => Rankings.Season.WeekAt(server.Now);

    public int Season => Rankings.Season.At(server.Now).Number;
}
