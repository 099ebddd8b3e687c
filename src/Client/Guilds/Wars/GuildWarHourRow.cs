using Ardo.Ui;

namespace Ardo.Guilds;

/// <summary>Shows an hour at which a war can begin.</summary>
public sealed class GuildWarHourRow : Row<int>
{
    public Label m_label = null!;

    internal static string TextOf(int hour) => UiFormat.Hour(DateTime.Today.AddHours(hour));

    protected override void Show(int hour) => m_label.Text = TextOf(hour);
}
