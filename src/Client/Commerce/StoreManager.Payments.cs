using Ardo.Data;
using Ardo.Net;
using Ardo.Platform;
using Ardo.Ui;
using ardo_msg_define;

namespace Ardo.Commerce;

// Purchases with real money, which are paid through the app store.
public sealed partial class StoreManager
{
    /// <summary>Seconds after which the loading image disappears if the server doesn't answer.</summary>
    const float CONFIRM_SECONDS = 30;

    const string SUCCESS = "0", CANCELLED = "100200", OWNED = "24705";
    const int BOUGHT = 901011708, NOT_BOUGHT = 22004, BOUGHT_BEFORE = 2662, NOTICE = 20106, NO_PLATFORM = 82000,
        RESTORE = 82001, RESTORE_QUESTION = 82002;

    Routine? m_DisposablePurchaseTimer;

    /// <summary>Whether purchases with real money are possible on this device.</summary>
    public static bool AcceptsRealMoney => Payments.IsThere;

    static InAppPurchaseService Payments => ServiceManager.Instance.GetServiceProvider().GetInAppPurchase();

    /// <summary>Requests prices from the app store. The callback gets null if there is no answer.</summary>
    public static void RequestInAppInfo(Action<List<InAppInfo>?> callback, List<string> listPid) => Payments.RequestPurchaseInfo(callback, listPid);

    /// <summary>
    /// Starts a payment in the app store. Only a failure is handled here: a successful payment continues with <see cref="RequestPurchaseConfirm"/>.
    /// </summary>
    public void RequestInAppPurchase(string strPaymentID, string strPaymentName, int nProductMetaId)
    {
        if (DataManager.Instance.Known<Data.Account>() is not { } account) return;
        UIManager.Instance?.showWaitImage(UIManager.eLoadingType.UI);
        Store.StorePrice? price = Store.GetProductByMetaId(nProductMetaId).storePrice;
        Payments.RequestPurchase(
            (code, text) => PurchaseResult(code.ToString(), text, nProductMetaId),
            new(strPaymentID, strPaymentName, account.CharacterName, (long)((price?.price ?? 0) * 1_000_000), price?.currency ?? ""));
    }

    /// <summary>Checks for paid products that were never delivered, and offers to restore them. Calls <paramref name="then"/> in any case.</summary>
    public static void RequestInAppPurchaseRestoreCheck(Action then) => Payments.BillingRestore((code, _) =>
    {
        then();
        if (code == 0)
            MsgBoxUI.ShowTwoButtonMessage(LocalizeText.Translation(RESTORE), LocalizeText.Translation(RESTORE_QUESTION),
                () => Instance.RequestInAppPurchaseRestore(null));
    }, checkOnly: true);

    /// <summary>Delivers products that were paid but not delivered.</summary>
    /// <param name="callback">Called if there was nothing to restore.</param>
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

    /// <summary>Sends a receipt to the game server, whose answer completes the purchase.</summary>
    public static void RequestPurchaseConfirm(
        string stampToken, string productId, double realCash, string priceCurrencyCode, PurchaseBase_e purchaseBase)
    {
        Instance.m_DisposablePurchaseTimer?.Stop();
        Instance.m_DisposablePurchaseTimer = Instance.After(CONFIRM_SECONDS, Instance.StopWaiting);
        NetworkManager.Instance?.cq_purchase_confirm(
            stampToken, productId, realCash, priceCurrencyCode, purchaseBase, Store.GetProductByPid(productId).MetaId);
    }

    /// <summary>Tells the player the result of a purchase.</summary>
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

    /// <summary>
    /// Returns the text for an error code. The game server's codes are also text ids; null for errors of the app store, which bring their own message.
    /// </summary>
    static string? TextOf(string strError) =>
        !int.TryParse(strError, out int code) ? null
        : code == (int)KvErrorCode.CODE_UNSUPPORTED ? LocalizeText.Translation(NO_PLATFORM)
        : code > 0 && StringManager.Instance.GetString(code) is { Length: > 0 } text && text != strError ? text : null;

    /// <summary>Hides the loading image. Also stops the timer, which would otherwise hide the loading image of a later request.</summary>
    void StopWaiting()
    {
        m_DisposablePurchaseTimer?.Stop();
        m_DisposablePurchaseTimer = null;
        UIManager.Instance?.hideWaitImage(UIManager.eLoadingType.UI);
    }
}
