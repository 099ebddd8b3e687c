using Ardo.Data;
using ardo_define;
using ardo_msg_define;
using dungeon_meta;

namespace Ardo.Commerce;

/// <summary>A hot time: periods in which a zone gives more rewards. Holds one event of the server, or a group of related events.</summary>
public sealed class HottimeData
{
    const int ALL_DAYS = 900977305, DAYS_IN_A_WEEK = 7;

    /// <summary>Sort ids from this value on belong to dungeons, lower sort ids to fields.</summary>
    const int DUNGEONS_FROM = 300_000_000;

    /// <summary>Converts the server's percentage into a factor.</summary>
    const float SHARE = 0.01f;

    readonly List<zone_event> eventList = [];
    int[] m_DayOfWeeks = [];
    bool m_bAlldays;

    public bool isEmpty => eventList.Count == 0;

    public int groupId => First?.Group_id ?? -1;

    public AreaType_e zoneType => First?.Zone_type ?? 0;

    public int zoneMetaId => First?.Zone_meta_id ?? -1;

    public int dungeonMetaId => First?.Dungeon_meta_id ?? -1;

    /// <summary>The reward factor, for example 2 for double rewards.</summary>
    public float rewardLoopCnt => (First?.Reward_loop_count ?? -1) * SHARE;

    public int sortId { get; private set; } = -1;

    public DateTime minStartTime { get; private set; }

    public DateTime maxEndTime { get; private set; }

    zone_event? First => eventList.FirstOrDefault();

    public static HottimeData Create(zone_event first)
    {
        HottimeData made = new()
        {
            sortId = first.Zone_type == AreaType_e.Field ? first.Zone_meta_id
                : MetaTable.Instance.Get<dungeon_data>(first.Dungeon_meta_id) is { } dungeon ? dungeon.Dungeon_list_index + DUNGEONS_FROM
                : DUNGEONS_FROM - 1,
        };
        made.AddEvent(first);
        return made;
    }

    public void AddEvent(zone_event added)
    {
        if (!CheckContains(added.Service_id)) eventList.Add(added);
    }

    public bool CheckContains(long serviceId) => eventList.Exists(known => known.Service_id == serviceId);

    public bool CheckIsActive() => eventList.Exists(known => known.Start_time <= TimeManager.ServerTicks && TimeManager.ServerTicks <= known.End_time);

    /// <summary>The future times, in server ticks, at which a period begins or ends.</summary>
    public IEnumerable<long> Changes =>
        eventList.SelectMany(known => new[] { known.Start_time, known.End_time }).Where(time => time >= TimeManager.ServerTicks);

    /// <summary>Removes the periods that have ended, and returns their number.</summary>
    public int RefreshEndEvents()
    {
        int removed = eventList.RemoveAll(known => known.End_time < TimeManager.ServerTicks || !known.Hottime_flag);
        if (isEmpty) return removed;
        // Set only once, so that the displayed times still cover the whole hot time after some of its periods have ended.
        if (minStartTime == default)
            (minStartTime, maxEndTime) = (UiFormat.Local(eventList.Min(known => known.Start_time)), UiFormat.Local(eventList.Max(known => known.End_time)));
        RefreshEndofWeeks();
        return removed;
    }

    /// <summary>Returns "every day", or the names of the weekdays.</summary>
    public string GetDaysString() => m_bAlldays ? LocalizeText.Translation(ALL_DAYS) : string.Join(", ", m_DayOfWeeks.Select(TimeManager.GetDayOfWeekString));

    void RefreshEndofWeeks()
    {
        m_DayOfWeeks = [.. eventList.Select(known => (int)UiFormat.Local(known.Start_time).DayOfWeek).Distinct().Order()];
        m_bAlldays = m_DayOfWeeks.Length >= DAYS_IN_A_WEEK || (maxEndTime - minStartTime).Days < m_DayOfWeeks.Length;
    }
}
