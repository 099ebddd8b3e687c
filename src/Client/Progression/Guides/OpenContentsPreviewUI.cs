/*
 * Shows a list of chapters and, for the chosen one, the features it unlocks. Set fills the
 * chapters and picks one; ShowChapter follows m_chapters.Chosen and fills the previews.
 */
using Ardo.Quests;
using Ardo.Ui;
using questInfo_meta;

namespace Ardo.Progression;

/// <summary>Lists the features that main quests and levels unlock, by chapters.</summary>
public sealed class OpenContentsPreviewUI : UIBase2D, IUIParam<UIEmptyParam>
{
    public RowPool<questInfo_data> m_chapters = null!;
    public RowPool<PreviewData> m_previews = null!;

    public override eUI_TYPE GetUIType() => eUI_TYPE.OpenContentsPreview;

    public override void Initialize() => On(m_chapters.Chosen, ShowChapter);

    /// <summary>Selects the first chapter with a locked feature.</summary>
    public void Set(UIEmptyParam param)
    {
        m_chapters.Fill(ContentsPreviewManager.GetChapters());
        // If no chapter has a locked feature, the last one is taken. Without chapters the result
        // is null.
        questInfo_data? present = m_chapters.Data.FirstOrDefault(chapter => Of(chapter).Any(preview => !ContentsPreviewManager.IsOpen(preview)))
            ?? m_chapters.Data.LastOrDefault();
        m_chapters.Choose(chapter => chapter == present);
    }

    /// <summary>
    /// Puts quest previews before level previews. Set searches the same combined list that
    /// ShowChapter displays, so a locked feature of either kind can select its chapter.
    /// </summary>
    static IEnumerable<PreviewData> Of(questInfo_data chapter) =>
        [.. ContentsPreviewManager.GetQuestPreviews(chapter), .. ContentsPreviewManager.Instance.GetLevelPreviews(chapter.Meta_id)];

    void ShowChapter(questInfo_data chapter)
    {
        m_previews.Fill(Of(chapter));
        m_previews.ScrollToStart();
    }
}
