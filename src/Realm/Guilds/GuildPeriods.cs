namespace Ardo.Realm.Guilds;

/// <summary>
/// The current day, week and season for guild limits. Compare a saved period with these by &gt;=, not ==: after the system clock was set back, the saved period
/// lies in the future, and its count must still apply.
/// </summary>
readonly struct GuildPeriods(GameServer server)
{
    public DateTime Today => server.Calendar.Today;

    public int Week => Rankings.Season.WeekAt(server.Now);

    public int Season => Rankings.Season.At(server.Now).Number;
}
