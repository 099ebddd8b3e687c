using System.Globalization;
using Ardo.Realm.Quests;
using event_meta;
using quest_meta;
using reward_meta;

namespace Ardo.Realm.Commerce;

/// <summary>Knows which events are running, offers their quests, and adds the event shop's currency item to the monsters' loot.</summary>
public sealed class LiveEvents(GameServer server) : IFeature
{
    const int Percent = 100;

    /// <summary>The event type that each quest type belongs to.</summary>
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
            if (deed == QuestCategory_e.Hunt && TradeItem is not 0 and var item && server.Random.Next(Percent) < server.Data.Config.Event.TradeItemPercent)
                server.Inventory.Give(avatar.Character, item, 1, ardo_msg_define.GetItemPlace_e.GetItemPlace_Monster);
        };
    }

    /// <summary>The item with which players pay in the current event's shop; 0 without an event.</summary>
    internal int TradeItem =>
        server.Data.Find<reward_data>(Running(eventType_e.LOMARA_Event1)?.Reward_meta_id ?? 0)?.Reward_type_value_list is [var first, ..] ? first.Value : 0;

    QuestTracker QuestTracker => server.Get<QuestTracker>();

    /// <summary>Returns the running event of a type; null if there is none.</summary>
    internal event_data? Running(eventType_e kind) => Find(kind).Row;

    internal IEnumerable<event_data> AllRunning => m_events.SelectMany(kind => kind).Where(IsOn).Select(one => one.Row);

    /// <summary>
    /// Whether a quest may start. Event quests may start only during their event, and quests for the level jump only if the character has used the jump.
    /// </summary>
    internal bool Allows(Character character, quest_data row) => !s_quests.TryGetValue(row.Ex_type, out eventType_e kind)
        || (Running(kind) is not null && (kind != eventType_e.Mission_Jumping || server.Get<CharacterJumps>().WasRaised(character)));

    /// <summary>Resets the quests of past events, so that they can be done again in the next one.</summary>
    internal void ResetEndedQuests(QuestLog log)
    {
        log.Running.RemoveAll(record => !record.Rewardable && record.Began < BeganFor(record.Id));
        foreach (int quest in log.Done.Where(done => done.Value.At < BeganFor(done.Key)).Select(done => done.Key).ToArray())
            log.Done.Remove(quest);
    }

    /// <summary>Hands out the rewards of completed quests from past events, because the client no longer shows a page where they could be collected.</summary>
    void PayLeftovers(Avatar avatar)
    {
        QuestLog log = QuestTracker.LogOf(avatar.Character);
        foreach (ActiveQuest record in log.Running.Where(record => record.Rewardable && record.Began < BeganFor(record.Id)).ToArray())
        {
            QuestTracker.Pay(avatar, record.Id);
            log.Done.Remove(record.Id);
        }
    }

    DateTime BeganFor(int quest)
    {
        if (QuestTracker.RowOf(quest) is not { } row || !s_quests.TryGetValue(row.Ex_type, out eventType_e kind))
            return DateTime.MinValue;
        (DateTime start, _, event_data? running) = Find(kind);
        return running is null ? DateTime.MaxValue : server.Calendar.FromLocal(start);
    }

    (DateTime Start, DateTime End, event_data? Row) Find(eventType_e kind) => m_events[kind].FirstOrDefault(IsOn);

    bool IsOn((DateTime Start, DateTime End, event_data Row) one) => server.Calendar.LocalNow is var now && one.Start <= now && now <= one.End;

    // An invalid date counts as long past, so an event without a valid end never runs.
    static DateTime Date(string? text) =>
        DateTime.TryParseExact(text, "yyyy-MM-dd HH:mm", CultureInfo.InvariantCulture, DateTimeStyles.None, out DateTime date) ? date : DateTime.MinValue;
}
