using Ardo.Combat;
using Ardo.Social;
using Ardo.Ui;

namespace Ardo.Core;

// Windows that features open with something to say or to ask.
public static partial class CommonFunc
{
    /// <summary>Tells in a short line why something did not happen.</summary>
    public static void ShowFeedbackMessage(string message) => UIManager.Instance?.Open<InGameNoticeUI, InGameNoticeUI.NoticeParam>(
        eUI_TYPE.InGameNotice, new() { NoticeType = InGameNoticeUI.eNOTICE_TYPE.Feedback, Notice1 = message, UsingBBCode = true });

    /// <summary>Asks a question; the actions may be left out.</summary>
    public static void ShowTwoButtonMessage(string strTitle, string strMessage, Action? okAction = null, Action? cancleAction = null) =>
        MsgBoxUI.Open(new MsgBoxUI.MsgInfo(MsgBoxUI.eBTN_TYPE.TwoButton, strTitle, strMessage, okAction, cancleAction));

    /// <summary>Shows an invitation; one that still waits is rejected.</summary>
    public static void OpenRequestWindow(RequestBoxUI.ParamBase param)
    {
        UIManager.Instance?.Get<RequestBoxUI>(eUI_TYPE.RequestMsgBox)?.RejectFromOut();
        UIManager.Instance?.Close(eUI_TYPE.RequestMsgBox);
        UIManager.Instance?.Open<RequestBoxUI, RequestBoxUI.ParamBase>(eUI_TYPE.RequestMsgBox, param);
    }
}
