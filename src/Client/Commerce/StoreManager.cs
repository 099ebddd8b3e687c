using store_meta;
using Ardo.Account;
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using ardo_msg_define;

namespace Ardo.Commerce;

/// <summary>The shop's way to the payment service of the platform.</summary>
public sealed class StoreManager : Singleton<StoreManager>
{
    /// <summary>A server that doesn't answer must not hold the player for ever.</summary>
    const float CONFIRM_SECONDS = 30;

    const string SUCCESS = "0", CANCELLED = "100200", OWNED = "24705";
    const int BOUGHT = 901011708, NOT_BOUGHT = 22004, BOUGHT_BEFORE = 2662, NOTICE = 20106;

    Routine? m_ConfirmTimer;

    /// <summary>What something costs here, in the player's own money.</summary>
    public readonly record struct InAppInfo(string ProductId, string LocalizedPrice, string PriceCurrencyCode, long PriceAmountMicros = 0);

    /// <summary>The windows of the shop take their goods away, for others come.</summary>
    public event Action? OnHideAllItems;

    public void HideAllItems() => OnHideAllItems?.Invoke();

    static InAppPurchaseService Payments => ServiceManager.Instance.GetServiceProvider().GetInAppPurchase();

    /// <summary>Asks for prices; the answer is null when nobody knows them.</summary>
    public void RequestInAppInfo(Action<List<InAppInfo>?> callback, List<string> listPid) =>
        Payments.RequestPurchaseInfo(callback, listPid);

    /// <summary>Looks whether something was paid for and never delivered, and goes on.</summary>
    public static void RequestInAppPurchaseRestoreCheck(Action then) => Payments.BillingRestore((_, _) => then(), checkOnly: true);

    /// <summary>Takes a receipt to the game server, whose answer ends the purchase.</summary>
    public static void RequestPurchaseConfirm(
        string stampToken, string productId, double realCash, string priceCurrencyCode, PurchaseBase_e purchaseBase)
    {
        Instance.m_ConfirmTimer?.Stop();
        Instance.m_ConfirmTimer = UIManager.Instance?.After(CONFIRM_SECONDS, Instance.StopWaiting);
        NetworkManager.Instance?.cq_purchase_confirm(
            stampToken, productId, realCash, priceCurrencyCode, purchaseBase,
                DataManager.Instance.Access<Store>().GetProductByPid(productId).MetaId);
    }

    /// <summary>Tells the player how a purchase has ended.</summary>
    public void PurchaseResult(string? strError, string? strMessage, int nProductMetaId)
    {
        StopWaiting();
        Store store = DataManager.Instance.Access<Store>();
        if (strError is null or "" or SUCCESS)
        {
            Store.Product product = store.GetProductByMetaId(nProductMetaId);
            if (product.Limit > 0) store.UpdateProduct(product.InstantId, product.Limit - 1);
            InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(BOUGHT));
            return;
        }

        if (strError == OWNED) store.AddPurchasedList(nProductMetaId);
        MsgBoxUI.Show(LocalizeText.Translation(NOTICE), strError switch
        {
            CANCELLED => LocalizeText.Translation(NOT_BOUGHT),
            OWNED => LocalizeText.Translation(BOUGHT_BEFORE),
            _ => strMessage ?? strError,
        });
    }

    /// <summary>The tab of the shop that a store stands on; 0 for none.</summary>
    public static int GetStoreType(int nStoreMetaId)
    {
        string category = MetaTable.Instance.Get<store_data>(nStoreMetaId)?.Type.ToString() ?? "";
        return (int)(category.Contains("package_", StringComparison.Ordinal) ? StoreUI.eTAB.PACKAGE
            : category.Contains("money_", StringComparison.Ordinal) ? StoreUI.eTAB.MONEY
            : category.Contains("useitem_", StringComparison.Ordinal) ? StoreUI.eTAB.SUPPLIES
            : 0);
    }

    /// <summary>A timer that ran on would end the wait for some later answer.</summary>
    void StopWaiting()
    {
        m_ConfirmTimer?.Stop();
        m_ConfirmTimer = null;
        UIManager.Instance?.hideWaitImage(UIManager.eLoadingType.UI);
    }
}
