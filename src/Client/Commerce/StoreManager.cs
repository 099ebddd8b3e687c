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

    /// <summary>What something costs here, in the player's own money.</summary>
    public readonly record struct InAppInfo(string ProductId, string LocalizedPrice, string PriceCurrencyCode, long PriceAmountMicros = 0);

    /// <summary>The windows of the shop take their goods away, for others come.</summary>
    public event Action? OnHideAllItems;

    public void HideAllItems() => OnHideAllItems?.Invoke();

    static InAppPurchaseService Payments => ServiceManager.Instance.GetServiceProvider().GetInAppPurchase();

    /// <summary>Asks for prices; the answer is null when nobody knows them.</summary>
    public void RequestInAppInfo(Action<List<InAppInfo>?> callback, List<string> listPid) => Payments.RequestPurchaseInfo(callback, listPid);

    /// <summary>Looks whether something was paid for and never delivered, and goes on.</summary>
    public static void RequestInAppPurchaseRestoreCheck(Action then) => Payments.BillingRestore((_, _) => then(), checkOnly: true);

    /// <summary>Takes a receipt to the game server, whose answer ends the purchase.</summary>
    public static void RequestPurchaseConfirm(string stampToken, string productId, double realCash, string priceCurrencyCode, PurchaseBase_e purchaseBase)
    {
        UIManager.Instance?.After(CONFIRM_SECONDS, () => UIManager.Instance?.hideWaitImage(UIManager.eLoadingType.UI));
        NetworkManager.Instance?.cq_purchase_confirm(
            stampToken, productId, realCash, priceCurrencyCode, purchaseBase, DataManager.Instance.Access<Store>().GetProductByPid(productId).MetaId);
    }
}
