using Ardo.Data;
using Ardo.Ui;
using ardo_define;
using ardo_msg_dungeon;
using zone_meta;

namespace Ardo.Content;

/// <summary>The schedule of timed events: a column for each start time, a row for each day from today. It opens at the present time.</summary>
public sealed class DungeonUI_SchedulePopup : UIBase2D
{
    public RowPool<DungeonUI_ScheduleTime.Column> m_horizonGrid = null!;

    /// <summary>The labels of the rows.</summary>
    public RowPool<DateTime> m_gridWeek = null!;

    /// <summary>The number of days that are shown.</summary>
    public int days = 2;

    public override eUI_TYPE GetUIType() => eUI_TYPE.DungeonUI_OpenSchedule;

    protected override void OnOpen()
    {
        base.OnOpen();
        SetDayInfo();
    }

    void SetDayInfo()
    {
        DateTime now = UiFormat.Local(TimeManager.ServerTicks);
        ILookup<DateTime, active_info> openings = (MiniGameManager.Instance.m_listActiveInfo ?? []).Where(IsSometimes)
            .DistinctBy(info => (info.Zone_ex_meta_id, info.Open_time)).OrderByDescending(IsGame).ToLookup(info => Minute(UiFormat.Local(info.Open_time)));
        DateTime[] shown = [.. Enumerable.Range(0, days).Select(day => now.Date.AddDays(day))];
        TimeSpan[] times = [.. openings.Where(opening => shown.Contains(opening.Key.Date)).Select(opening => opening.Key.TimeOfDay).Distinct().Order()];
        m_gridWeek.Fill(shown);
        m_horizonGrid.Fill(times.Select(time => new DungeonUI_ScheduleTime.Column(time, [.. shown.Select(day => openings[day + time].ToArray())])));
        // Scrolls to the next event, so that the present event is visible beside it.
        if (!m_horizonGrid.Choose(column => column.Time > now.TimeOfDay)) m_horizonGrid.Choose(column => column.Time == times.LastOrDefault());
    }

    /// <summary>Returns whether an event is open for less than a day. Longer events aren't part of the schedule.</summary>
    static bool IsSometimes(active_info info) => info.Close_time - info.Open_time < TimeSpan.TicksPerDay;

    static bool IsGame(active_info info) => MetaTable.Instance.Get<zone_data>(info.Event_zone_meta_id)?.Type == AreaType_e.MiniGame;

    static DateTime Minute(DateTime time) => time.Date.AddMinutes((int)time.TimeOfDay.TotalMinutes);
}
