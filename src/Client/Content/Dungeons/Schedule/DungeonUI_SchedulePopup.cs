using Ardo.Ui;
using ardo_msg_dungeon;

namespace Ardo.Content;

/// <summary>What opens when: a column for each time of day, a row for each day from today on.</summary>
public sealed class DungeonUI_SchedulePopup : UIBase2D
{
    public RowPool<string> m_horizonGrid = null!;
    public RowPool<DungeonUI_ScheduleDayItem.Day> m_gridWeek = null!;

    /// <summary>How many days are shown.</summary>
    public int days = 2;

    public override eUI_TYPE GetUIType() => eUI_TYPE.DungeonUI_OpenSchedule;

    protected override void OnOpen()
    {
        base.OnOpen();
        SetDayInfo();
    }

    void SetDayInfo()
    {
        (active_info Info, DateTime Opens)[] openings =
            [.. (MiniGameManager.Instance.m_listActiveInfo ?? []).Where(IsSometimes).Select(info => (info, TimeManager.ToLocal(new(info.Open_time))))];
        TimeSpan[] times = [.. openings.Select(opening => Minute(opening.Opens)).Distinct().Order()];
        DateTime today = TimeManager.ToLocal(new(TimeManager.ServerTicks)).Date;
        m_horizonGrid.Fill(times.Select(time => $"{time.Hours} : {time.Minutes:00}"));
        m_gridWeek.Fill(Enumerable.Range(0, days).Select(day => today.AddDays(day))
            .Where(date => date == today || openings.Any(opening => opening.Opens.Date == date))
            .Select(date => new DungeonUI_ScheduleDayItem.Day(date,
                [
                    .. times.Select(time => openings.Where(opening => opening.Opens.Date == date && Minute(opening.Opens) == time)
                        .Select(opening => opening.Info).ToArray())])));
    }

    /// <summary>What is always on has no place among the hours.</summary>
    static bool IsSometimes(active_info info) => info.Close_time - info.Open_time < TimeSpan.TicksPerDay;

    static TimeSpan Minute(DateTime time) => new(time.Hour, time.Minute, 0);
}
