using System.Globalization;
using Ardo.Realm.Quests;
using event_meta;
using quest_meta;
using reward_meta;

namespace Ardo.Realm.Commerce;

/// <summary>Knows which events run, gives their quests while they do, and lets foes leave what their stalls ask for.</summary>
public sealed class LiveEvents(GameServer server) : IFeature
{
    const int Percent = 100;

    /// <summary>Which event a quest belongs to.</summary>
    static readonly Dictionary<ExType_e, eventType_e> s_quests = new()
    {
        [ExType_e.Quest_Nest] = eventType_e.DarkNest,
        [ExType_e.Quest_Colloseum] = eventType_e.Colosseum,
        [ExType_e.Quest_Making] = eventType_e.Making,
        [ExType_e.Ontime] = eventType_e.OnTime,
        [ExType_e.Quest_Challenge] = eventType_e.Challenge,
        [ExType_e.Quest_Jumping] = eventType_e.Mission_Jumping,
    };

    readonly ILookup<eventType_e, (DateTime Start, DateTime End, event_data Row)> m_events =
        server.Data.Rows<event_data>().Values.ToLookup(row => (eventType_e)row.Event_type, row => (Date(row.Start_date), Date(row.End_date), row));

    public void Register(RequestHandlers handlers)
    {
        server.Arrived += PayLeftovers;
        server.DeedReported += (avatar, deed, _, _) =>
        {
            if (deed == QuestCategory_e.Hunt && TradeItem is not 0 and var item && Random.Shared.Next(Percent) < server.Data.Config.Event.TradeItemPercent)
                server.Inventory.Give(avatar.Character, item, 1);
        };
    }

    /// <summary>What the stall of the event that runs takes for money; 0 while there is none.</summary>
    internal int TradeItem =>
        server.Data.Find<reward_data>(Running(eventType_e.LOMARA_Event1)?.Reward_meta_id ?? 0)?.Reward_type_value_list is [var first, ..] ? first.Value : 0;

    QuestTracker Book => server.Get<QuestTracker>();

    /// <summary>The event of a kind that runs now.</summary>
    internal event_data? Running(eventType_e kind) => Find(kind).Row;

    /// <summary>All events that run, whatever their kind.</summary>
    internal IEnumerable<event_data> AllRunning => m_events.SelectMany(kind => kind).Where(IsOn).Select(one => one.Row);

    /// <summary>Quests of events can only begin while theirs runs, and those of a leap only for who has made it.</summary>
    internal bool Allows(Character character, quest_data row) => !s_quests.TryGetValue(row.Ex_type, out eventType_e kind)
        || (Running(kind) is not null && (kind != eventType_e.Mission_Jumping || server.Get<CharacterJumps>().HasLeapt(character)));

    /// <summary>What belongs to an event that is over can be done again in the next one.</summary>
    internal void ResetEndedQuests(QuestLog log)
    {
        log.Running.RemoveAll(record => !record.Rewardable && record.Began < BeganFor(record.Id));
        foreach (int quest in log.Done.Where(done => done.Value.At < BeganFor(done.Key)).Select(done => done.Key).ToArray())
            log.Done.Remove(quest);
    }

    /// <summary>What was earned in an event that is over has no page any more where it could be taken.</summary>
    void PayLeftovers(Avatar avatar)
    {
        QuestLog log = Book.LogOf(avatar.Character);
        foreach (ActiveQuest record in log.Running.Where(record => record.Rewardable && record.Began < BeganFor(record.Id)).ToArray())
        {
            Book.Pay(avatar, record.Id);
            log.Done.Remove(record.Id);
        }
    }

    DateTime BeganFor(int quest)
    {
        if (Book.RowOf(quest) is not { } row || !s_quests.TryGetValue(row.Ex_type, out eventType_e kind))
            return DateTime.MinValue;
        (DateTime start, _, event_data? running) = Find(kind);
        return running is null ? DateTime.MaxValue : server.Calendar.FromLocal(start);
    }

    (DateTime Start, DateTime End, event_data? Row) Find(eventType_e kind) => m_events[kind].FirstOrDefault(IsOn);

    bool IsOn((DateTime Start, DateTime End, event_data Row) one) => server.Calendar.LocalNow is var now && one.Start <= now && now <= one.End;

    // An end that can't be read has long been.
    static DateTime Date(string? text) =>
        DateTime.TryParseExact(text, "yyyy-MM-dd HH:mm", CultureInfo.InvariantCulture, DateTimeStyles.None, out DateTime date) ? date : DateTime.MinValue;
}
