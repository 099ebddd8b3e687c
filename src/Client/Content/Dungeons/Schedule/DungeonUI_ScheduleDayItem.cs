using Ardo.Ui;
using ardo_msg_dungeon;

namespace Ardo.Content;

/// <summary>All that opens on one day, a place for each time.</summary>
public sealed class DungeonUI_ScheduleDayItem : Row<DungeonUI_ScheduleDayItem.Day>
{
    public Label m_lbDay = null!;
    public RowPool<active_info[]> m_grid = null!;

    protected override void Show(Day day)
    {
        m_lbDay.Text = $"{TimeManager.GetLocalizeDay(day.Date.DayOfWeek)}\n{Say.Day(day.Date)}";
        m_grid.Fill(day.Openings);
    }

    /// <param name="Date">Which day.</param>
    /// <param name="Openings">What opens then, by the times of the columns.</param>
    public readonly record struct Day(DateTime Date, active_info[][] Openings);
}
