namespace Ardo.Ui;

// Notices of features.
public sealed partial class InGameNoticeUI
{
    /// <summary>Shows a notice over the game.</summary>
    public static void ShowNotice(InGameNoticeUI.NoticeParam notice) =>
        UIManager.Instance?.Open<InGameNoticeUI, InGameNoticeUI.NoticeParam>(eUI_TYPE.InGameNotice, notice);

    /// <summary>Tells in a short line why something did not happen.</summary>
    public static void ShowFeedbackMessage(string message) =>
        ShowNotice(new() { NoticeType = InGameNoticeUI.eNOTICE_TYPE.Feedback, Notice1 = message, UsingBBCode = true });
}
