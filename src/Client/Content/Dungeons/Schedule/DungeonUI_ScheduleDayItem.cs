/*
 * Labels one row of the schedule with its formatted day.
 */
using Ardo.Ui;

namespace Ardo.Content;

public sealed class DungeonUI_ScheduleDayItem : Row<DateTime>
{
    public Label m_lbDay = null!;

    protected override void Show(DateTime day) => m_lbDay.Text = UiFormat.ScheduleDay(day);
}
