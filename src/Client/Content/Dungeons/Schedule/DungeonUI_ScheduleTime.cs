using Ardo.Ui;
using ardo_msg_dungeon;

namespace Ardo.Content;

/// <summary>A column of the schedule: a start time, and the events of each day that begin at this time.</summary>
public sealed class DungeonUI_ScheduleTime : Row<DungeonUI_ScheduleTime.Column>
{
    public Label m_lbTime = null!;
    public RowPool<active_info[]> m_grid = null!;

    protected override void Show(Column column)
    {
        m_lbTime.Text = UiFormat.ScheduleHour(DateTime.Today + column.Time);
        m_grid.Fill(column.Days);
    }

    /// <param name="Time">The start time.</param>
    /// <param name="Days">The events of each day, from today.</param>
    public readonly record struct Column(TimeSpan Time, active_info[][] Days);
}
