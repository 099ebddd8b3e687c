using Ardo.Ui;
using ardo_msg_dungeon;

namespace Ardo.Content;

/// <summary>A time of day, and below it what opens then on each day.</summary>
public sealed class DungeonUI_ScheduleTime : Row<DungeonUI_ScheduleTime.Column>
{
    public Label m_lbTime = null!;
    public RowPool<active_info[]> m_grid = null!;

    protected override void Show(Column column)
    {
        m_lbTime.Text = UiFormat.Hour(DateTime.Today + column.Time);
        m_grid.Fill(column.Days);
    }

    /// <param name="Time">Which.</param>
    /// <param name="Days">What opens then, from the first day on.</param>
    public readonly record struct Column(TimeSpan Time, active_info[][] Days);
}
