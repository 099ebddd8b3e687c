using Ardo.Realm.Net;
using Ardo.Realm.Quests;
using Ardo.Realm.Rankings;

namespace Ardo.Realm.Guilds;

/// <summary>The periods after which guilds count anew.</summary>
internal readonly struct GuildClock(GameServer server)
{
    public DateTime Today => server.Get<QuestBook>().Calendar.Today;

    public int Week => Season.WeekAt(server.Now);

    public int Season => Rankings.Season.At(server.Now).Number;
}
