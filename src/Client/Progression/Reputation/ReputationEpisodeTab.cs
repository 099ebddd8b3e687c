using Ardo.Ui;

namespace Ardo.Progression;

/// <summary>Tab for a group of towns.</summary>
public sealed class ReputationEpisodeTab : Row<ReputationEpisode>
{
    public Label m_lbName = null!;

    protected override void Show(ReputationEpisode episode) => m_lbName.Text = episode.Name;
}
