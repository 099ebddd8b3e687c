using Ardo.Ui;

namespace Ardo.Content;

/// <summary>A time of day over its column.</summary>
public sealed class DungeonUI_ScheduleTime : Row<string>
{
    public Label m_lbTime = null!;

    protected override void Show(string time) => m_lbTime.Text = time;
}
