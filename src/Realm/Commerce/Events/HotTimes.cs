using ardo_msg_area;
using ardo_msg_define;
using dungeon_meta;
using unit_meta;
using zone_meta;

namespace Ardo.Realm.Commerce;

/// <summary>At configured hours of the week, the monsters of a zone or the end of a dungeon give their reward several times.</summary>
public sealed class HotTimes(GameServer server) : IFeature
{
    const int Week = 7, Once = 100;

    public void Register(RequestHandlers handlers)
    {
        handlers.On<cq_hottime_events>((player, _) => player.Send(new sa_hottime_events { Events = [.. Events()] }));
        server.DeedReported += (avatar, deed, unit, _) =>
        {
            if (deed == QuestCategory_e.Hunt)
                GiveMore(avatar, unit);
        };
    }

    /// <summary>Returns how many additional times a dungeon gives its reward at the moment.</summary>
    public int MoreOf(dungeon_data dungeon) => More(hot => hot.Dungeon_meta_id == dungeon.Meta_id);

    /// <summary>Returns the current periods and all that start within a week.</summary>
    IEnumerable<zone_event> Events()
    {
        DateTime today = server.Calendar.LocalNow.Date;
        foreach ((int i, HotTime hot) in server.Data.Config.HotTimes.Index())
        {
            // Includes yesterday, because a period can run past midnight.
            foreach (DateTime day in Enumerable.Range(-1, Week + 2).Select(n => today.AddDays(n)).Where(day => hot.Days.Contains(day.DayOfWeek)))
            {
                DateTime start = server.Calendar.FromLocal(day.AddHours(hot.From)), end = start.AddHours(hot.Hours);
                if (end > server.Now && start < server.Now.AddDays(Week))
                {
                    yield return new()
                    {
                        Service_id = start.Ticks + i, Zone_meta_id = hot.Zone, Dungeon_meta_id = hot.Dungeon,
                        Zone_type = hot.Dungeon != 0 ? AreaType_e.Dungeon : (AreaType_e)(server.Data.Find<zone_data>(hot.Zone)?.Type ?? 0),
                        Start_time = start.Ticks, End_time = end.Ticks, Hottime_flag = true, Reward_loop_count = hot.Reward, Group_id = i + 1,
                    };
                }
            }
        }
    }

    /// <summary>
    /// Returns the number of additional rewards. A fraction is the chance of one more: at 150 percent every second monster gives its reward twice.
    /// </summary>
    int More(Predicate<zone_event> isHere)
    {
        if (Events().FirstOrDefault(hot => isHere(hot) && hot.Start_time <= server.Now.Ticks) is not { } now)
            return 0;
        (int whole, int part) = Math.DivRem(now.Reward_loop_count - Once, Once);
        return whole + (server.Random.Next(Once) < part ? 1 : 0);
    }

    void GiveMore(Avatar avatar, int unit)
    {
        int more = More(hot => hot.Zone_meta_id == avatar.Zone.Row.Meta_id);
        for (int i = 0; i < more && server.Data.Find<unit_data>(unit) is { } fallen; i++)
            Rewards.Give(avatar, fallen.Reward_meta_id, server, GetItemPlace_e.GetItemPlace_Monster, StatType_e.FieldExp_Rate);
    }
}
