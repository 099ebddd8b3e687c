using Ardo.Menus;
using Ardo.Ui;
using ardo_define;

namespace Ardo.Progression;

/// <summary>Covers the tab of a locked feature; a click shows what unlocks it.</summary>
public sealed class TitleTabButton : Component
{
    public Button m_btnContents = null!;
    public DisplayUIType_e m_eDisplayType;

    protected override void Start() => m_btnContents.Clicked.Add(
        () => InGameNoticeUI.ShowFeedbackMessage(ContentsOpenManager.Instance.GetNotContentsOpenMessage(m_eDisplayType)));
}
