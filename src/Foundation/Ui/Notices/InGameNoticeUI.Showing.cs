namespace Ardo.Ui;

// Static methods with which features show notices.
public sealed partial class InGameNoticeUI
{
    public static void ShowNotice(InGameNoticeUI.NoticeParam notice) =>
        UIManager.Instance?.Open<InGameNoticeUI, InGameNoticeUI.NoticeParam>(eUI_TYPE.InGameNotice, notice);

    /// <summary>Shows a short message, usually the reason why an action isn't possible.</summary>
    public static void ShowFeedbackMessage(string message) =>
        ShowNotice(new() { NoticeType = InGameNoticeUI.eNOTICE_TYPE.Feedback, Notice1 = message, UsingBBCode = true });
}
