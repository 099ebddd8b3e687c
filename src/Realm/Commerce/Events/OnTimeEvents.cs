using Ardo.Realm.Quests;
using ardo_msg_event;
using quest_meta;

namespace Ardo.Realm.Commerce;

/// <summary>Rewards all players who are online at certain hours during an event.</summary>
public sealed class OnTimeEvents(GameServer server) : IFeature
{
    static readonly TimeSpan s_look = TimeSpan.FromSeconds(20);

    readonly quest_data[] m_hours = [.. server.Data.Rows<quest_data>().Values.Where(row => row.Ex_type == ExType_e.Ontime)];

    public void Register(RequestHandlers handlers)
    {
        handlers.On<cn_event_ontime_refresh>((player, _) => Ring(player));
        if (m_hours.Length > 0)
            server.Scheduler.Every(s_look, () => server.Players.ToList().ForEach(Ring));
    }

    /// <summary>Completes the quests of the current hour. The first and the last hour are both included: 12 to 13 means from 12:00 to 14:00.</summary>
    void Ring(Player player)
    {
        if (player.Avatar is not { IsReady: true } avatar)
            return;
        int hour = server.Calendar.LocalNow.Hour;
        QuestLog log = server.Get<QuestTracker>().LogOf(avatar.Character);
        foreach (quest_data row in m_hours.Where(row =>
            row.Clear_time_start <= hour && hour <= row.Clear_time_end && log.Find(row.Meta_id) is { Rewardable: false }))
            server.ReportDeed(avatar, QuestCategory_e.OntimeEvent, row.Meta_id, 1);
    }
}
