using ardo_msg_area;
using ardo_msg_define;
using unit_meta;
using zone_meta;

namespace Ardo.Realm.Commerce;

/// <summary>At certain hours of the week, whoever falls in a zone leaves its reward more than once. The configuration says where and when.</summary>
public sealed class HotTimes(GameServer server) : IFeature
{
    const int Week = 7, Once = 100;

    public void Register(Handlers handlers)
    {
        handlers.On<cq_hottime_events>((player, _) => player.Send(new sa_hottime_events { Events = [.. Events()] }));
        server.Achieved += (avatar, deed, unit, _) =>
        {
            if (deed == QuestCategory_e.Hunt)
                GiveMore(avatar, unit);
        };
    }

    /// <summary>All of the week that begins now, with what runs already.</summary>
    IEnumerable<zone_event> Events()
    {
        DateTime today = server.Calendar.Clock.Date;
        foreach ((int i, HotTime hot) in server.Data.Limits.HotTimes.Index())
        {
            // What began yesterday may run past midnight.
            foreach (DateTime day in Enumerable.Range(-1, Week + 1).Select(n => today.AddDays(n)).Where(day => hot.Days.Contains(day.DayOfWeek)))
            {
                DateTime start = server.Calendar.When(day.AddHours(hot.From)), end = start.AddHours(hot.Hours);
                if (end > server.Now)
                {
                    yield return new()
                    {
                        Service_id = start.Ticks + i, Zone_meta_id = hot.Zone, Zone_type = (AreaType_e)(server.Data.Find<zone_data>(hot.Zone)?.Type ?? 0),
                        Start_time = start.Ticks, End_time = end.Ticks, Hottime_flag = true, Reward_loop_count = hot.Reward, Group_id = i + 1,
                    };
                }
            }
        }
    }

    /// <summary>One and a half times as much is the same again for every second one.</summary>
    void GiveMore(Avatar avatar, int unit)
    {
        zone_event? now = Events().FirstOrDefault(hot => hot.Zone_meta_id == avatar.Zone.Row.Meta_id && hot.Start_time <= server.Now.Ticks);
        if (now is null || server.Data.Find<unit_data>(unit) is not { } fallen)
            return;
        for (int more = now.Reward_loop_count - Once; more > 0; more -= Once)
        {
            if (Random.Shared.Next(Once) < more)
                Rewards.Give(avatar, fallen.Reward_meta_id, server, StatType_e.FieldExp_Rate);
        }
    }
}
