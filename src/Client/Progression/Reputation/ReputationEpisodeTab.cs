using Ardo.Ui;

namespace Ardo.Progression;

/// <summary>The tab of an episode.</summary>
public sealed class ReputationEpisodeTab : Row<ReputationEpisode>
{
    public Label m_lbName = null!;

    protected override void Show(ReputationEpisode episode) => m_lbName.Text = episode.Name;
}
