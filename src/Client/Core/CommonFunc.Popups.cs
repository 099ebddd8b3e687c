using Ardo.Combat;
using Ardo.Items;
using Ardo.Social;
using Ardo.Ui;
using money_meta;

namespace Ardo.Core;

// Windows that features open with something to say or to ask.
public static partial class CommonFunc
{
    /// <summary>Tells in a short line why something did not happen.</summary>
    public static void ShowFeedbackMessage(string message) => UIManager.Instance?.Open<InGameNoticeUI, InGameNoticeUI.NoticeParam>(
        eUI_TYPE.InGameNotice, new() { NoticeType = InGameNoticeUI.eNOTICE_TYPE.Feedback, Notice1 = message, UsingBBCode = true });

    /// <summary>Whether the player can pay; if not, he is told what is missing.</summary>
    public static bool CheckPriceAndShowMessage(money_type_e type, long value)
    {
        if (InventoryManager.CheckEnoughPrice(type, value)) return true;
        InventoryManager.PrintShortageMoneyValue(type, value);
        return false;
    }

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
