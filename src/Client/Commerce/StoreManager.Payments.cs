using Ardo.Data;
using Ardo.Net;
using Ardo.Platform;
using Ardo.Ui;
using ardo_msg_define;

namespace Ardo.Commerce;

// What costs real money is paid through the platform's service.
public sealed partial class StoreManager
{
    /// <summary>A server that doesn't answer must not hold the player for ever.</summary>
    const float CONFIRM_SECONDS = 30;

    const string SUCCESS = "0", CANCELLED = "100200", OWNED = "24705";
    const int BOUGHT = 901011708, NOT_BOUGHT = 22004, BOUGHT_BEFORE = 2662, NOTICE = 20106, NO_PLATFORM = 82000,
        RESTORE = 82001, RESTORE_QUESTION = 82002;

    Routine? m_DisposablePurchaseTimer;

    /// <summary>Whether what costs real money can be bought at all.</summary>
    public static bool AcceptsRealMoney => Payments.IsThere;

    static InAppPurchaseService Payments => ServiceManager.Instance.GetServiceProvider().GetInAppPurchase();

    /// <summary>Asks for prices; the answer is null when nobody knows them.</summary>
    public static void RequestInAppInfo(Action<List<InAppInfo>?> callback, List<string> listPid) => Payments.RequestPurchaseInfo(callback, listPid);

    /// <summary>Lets the platform ask for the money. It answers only when nothing was paid.</summary>
    public void RequestInAppPurchase(string strPaymentID, string strPaymentName, int nProductMetaId)
    {
        if (DataManager.Instance.Known<Data.Account>() is not { } account) return;
        UIManager.Instance?.showWaitImage(UIManager.eLoadingType.UI);
        Store.StorePrice? price = Store.GetProductByMetaId(nProductMetaId).storePrice;
        Payments.RequestPurchase(
            (code, text) => PurchaseResult(code.ToString(), text, nProductMetaId),
            new(strPaymentID, strPaymentName, account.CharacterName, (long)((price?.price ?? 0) * 1_000_000), price?.currency ?? ""));
    }

    /// <summary>Looks whether something was paid for and never delivered, offers it, and goes on.</summary>
    public static void RequestInAppPurchaseRestoreCheck(Action then) => Payments.BillingRestore((code, _) =>
    {
        then();
        if (code == 0)
            MsgBoxUI.ShowTwoButtonMessage(LocalizeText.Translation(RESTORE), LocalizeText.Translation(RESTORE_QUESTION),
                () => Instance.RequestInAppPurchaseRestore(null));
    }, checkOnly: true);

    /// <summary>Has delivered what was paid for.</summary>
    /// <param name="callback">Hears when there was nothing.</param>
    public void RequestInAppPurchaseRestore(Action<bool>? callback)
    {
        UIManager.Instance?.showWaitImage(UIManager.eLoadingType.UI);
        Payments.BillingRestore((code, text) =>
        {
            if (code != InAppPurchaseService.NOTHING_TO_RESTORE)
            {
                PurchaseResult(code.ToString(), text, 0);
                return;
            }
            StopWaiting();
            callback?.Invoke(true);
        }, checkOnly: false);
    }

    /// <summary>Takes a receipt to the game server, whose answer ends the purchase.</summary>
    public static void RequestPurchaseConfirm(
        string stampToken, string productId, double realCash, string priceCurrencyCode, PurchaseBase_e purchaseBase)
    {
        Instance.m_DisposablePurchaseTimer?.Stop();
        Instance.m_DisposablePurchaseTimer = Instance.After(CONFIRM_SECONDS, Instance.StopWaiting);
        NetworkManager.Instance?.cq_purchase_confirm(
            stampToken, productId, realCash, priceCurrencyCode, purchaseBase, Store.GetProductByPid(productId).MetaId);
    }

    /// <summary>Tells the player how a purchase has ended.</summary>
    public void PurchaseResult(string? strError, string? strMessage, int nProductMetaId)
    {
        StopWaiting();
        if (strError is null or "" or SUCCESS)
        {
            if (Store.GetProductByMetaId(nProductMetaId) is { Limit: > 0 } product) UpdateProduct(product.InstantId, product.Limit - 1);
            InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(BOUGHT));
            return;
        }
        if (strError == OWNED) Store.AddPurchasedList(nProductMetaId);
        MsgBoxUI.Show(LocalizeText.Translation(NOTICE), strError switch
        {
            CANCELLED => LocalizeText.Translation(NOT_BOUGHT),
            OWNED => LocalizeText.Translation(BOUGHT_BEFORE),
            _ => TextOf(strError) ?? strMessage ?? strError,
        });
    }

    /// <summary>Codes of the game server have texts of the same number; what a platform says is shown as it says it.</summary>
    static string? TextOf(string strError) =>
        !int.TryParse(strError, out int code) ? null
        : code == (int)KvErrorCode.CODE_UNSUPPORTED ? LocalizeText.Translation(NO_PLATFORM)
        : code > 0 && StringManager.Instance.GetString(code) is { Length: > 0 } text && text != strError ? text : null;

    /// <summary>A timer that ran on would end the wait for some later answer.</summary>
    void StopWaiting()
    {
        m_DisposablePurchaseTimer?.Stop();
        m_DisposablePurchaseTimer = null;
        UIManager.Instance?.hideWaitImage(UIManager.eLoadingType.UI);
    }
}
