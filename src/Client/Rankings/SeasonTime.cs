using ardo_define;
using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Rankings;

/// <summary>Shows the number and the remaining time of a season in labels.</summary>
static class SeasonTime
{
    const int SEASON = 22140, LEFT = 22141;

    /// <summary>Shows the current season. Between seasons, both labels are empty.</summary>
    public static void Show(Label number, Label time)
    {
        (number.Text, time.Text) = ("", "");
        if (RankingManager.Instance.GetSeasonInfo is not { } season) return;
        number.Text = LocalizeText.Translation(SEASON, season.Season);
        Show(time, season);
    }

    public static void Show(Label label, season_rank_info season, Action? over = null) =>
        TimeManager.Instance.PlayFlowTime(TimeTickTypes.Seconds, label, season.Season_end, left => Write(label, left), () =>
        {
            Write(label, default);
            over?.Invoke();
        });

    static void Write(Label label, TimeSpan left) => label.Text = LocalizeText.Translation(LEFT, UiFormat.Parts(left));
}
