/*
 * Fills the row's single label with the short title that ContentsPreviewManager works out for the
 * chapter.
 */
using Ardo.Quests;
using Ardo.Ui;
using questInfo_meta;

namespace Ardo.Progression;

/// <summary>Shows a chapter that unlocks features.</summary>
public sealed class PreviewChapterRow : Row<questInfo_data>
{
    public Label m_lbName = null!;

    protected override void Show(questInfo_data chapter) => m_lbName.Text = ContentsPreviewManager.GetShortTitle(chapter);
}
