using Ardo.Realm.Quests;

namespace Ardo.Realm.Guilds;

/// <summary>The periods after which guilds count anew.</summary>
readonly struct GuildClock(GameServer server)
{
    public DateTime Today => server.Get<QuestBook>().Calendar.Today;

    public int Week => Rankings.Season.WeekAt(server.Now);

    public int Season => Rankings.Season.At(server.Now).Number;
}
