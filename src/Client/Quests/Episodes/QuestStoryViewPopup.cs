/*
 * Shows an episode's title and story in a window that, unlike QuestOpenEpisodeUI, starts no
 * routine to close itself.
 */
using Ardo.Ui;

namespace Ardo.Quests;

/// <summary>Shows a summary of the story so far.</summary>
public sealed class QuestStoryViewPopup : UIBase2D, IUIParam<QuestStoryViewPopup.QuestStoryParam>
{
    public Label m_lbTitle = null!, m_lbStory = null!;

    public readonly record struct QuestStoryParam(string EpisodeTitle, string EpisodeStory);

    public override eUI_TYPE GetUIType() => eUI_TYPE.QuestEpisodeStory;

    /// <summary>
    /// The caller passes finished texts; nothing is looked up or translated here.
    /// </summary>
    public void Set(QuestStoryParam param) => (m_lbTitle.Text, m_lbStory.Text) = (param.EpisodeTitle, param.EpisodeStory);
}
