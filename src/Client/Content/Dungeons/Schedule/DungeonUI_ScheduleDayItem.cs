using Ardo.Ui;

namespace Ardo.Content;

/// <summary>The label of a day in the schedule.</summary>
public sealed class DungeonUI_ScheduleDayItem : Row<DateTime>
{
    public Label m_lbDay = null!;

    protected override void Show(DateTime day) => m_lbDay.Text = UiFormat.ScheduleDay(day);
}
