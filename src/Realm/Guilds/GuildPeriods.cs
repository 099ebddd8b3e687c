namespace Ardo.Realm.Guilds;

/// <summary>
/// The periods after which guilds count anew. What was counted in a later one counts in this one, too: somebody has set the machine's clock back.
/// </summary>
readonly struct GuildPeriods(GameServer server)
{
    public DateTime Today => server.Calendar.Today;

    public int Week => Rankings.Season.WeekAt(server.Now);

    public int Season => Rankings.Season.At(server.Now).Number;
}
