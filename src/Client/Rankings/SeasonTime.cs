using ardo_define;
using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Rankings;

/// <summary>Shows the remaining time of a season in a label.</summary>
static class SeasonTime
{
    const int LEFT = 22141;

    public static void Show(Label label, season_rank_info season, Action? over = null) =>
        TimeManager.Instance.PlayFlowTime(TimeTickTypes.Seconds, label, season.Season_end, left => Write(label, left), () =>
        {
            Write(label, default);
            over?.Invoke();
        });

    static void Write(Label label, TimeSpan left) => label.Text = LocalizeText.Translation(LEFT, UiFormat.Parts(left));
}
