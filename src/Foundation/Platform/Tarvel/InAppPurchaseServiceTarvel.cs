/*
 * Runs store purchases from payment to confirmation. RequestPurchase and BillingRestore both put
 * their callback in m_Result, which holds one at a time, so answers go to the callback of the
 * latest request. A new payment passes through OnResult and an unfinished one through
 * BillingRestore; both end in Deliver. Deliver then looks up the price, reports the purchase to
 * analytics and hands the receipt to the IPurchaseHandler. The callback hears of errors and of
 * empty or check-only results, while a confirmed receipt is left to the handler.
 */
using System.Globalization;
using Ardo.Data;

namespace Ardo.Platform;

/// <summary>Purchases through the platform's store. The game server checks each receipt and delivers the items.</summary>
public sealed class InAppPurchaseServiceTarvel : InAppPurchaseService
{
    const string NOTHING = "no product to recover";

    /// <summary>
    /// The callback gets null when the request fails, but an empty list when the store knows none
    /// of the products.
    /// </summary>
    public override void RequestPurchaseInfo(Action<List<InAppInfo>?>? result, IReadOnlyCollection<string> productIDs) =>
        Pim.Instance.BillingRequestProducts(productIDs, answer => result?.Invoke(answer.errorCode != 0 ? null
            : [
                .. answer.result.products.Select(product =>
                    new InAppInfo(product.productId, product.localizedPrice, product.priceCurrencyCode, product.priceAmountMicros))]));

    public override void RequestPurchase(Action<int, string>? result, InAppPurchaseData purchaseData)
    {
        m_Result = result;
        Pim.Instance.BillingPayment(new() { productId = purchaseData.PID, meta = { ["nickName"] = purchaseData.NickName } }, OnResult);
    }

    public override void BillingRestore(Action<int, string>? result, bool checkOnly)
    {
        m_Result = result;
        VyxRestoreInfo info = new()
        {
            meta = { ["KVA_Code"] = ServiceManager.Instance.GetServiceProvider().GetAccount().GetUserData.strKvaCode },
            characterId = DataManager.Instance.Access<Data.Account>().CharacterName,
        };
        // The level is sent only once a player exists, and its digits don't depend on the device's
        // culture.
        if (DataManager.Instance.Player is { } player) info.servicePayload["Level"] = player.Level.ToString(CultureInfo.InvariantCulture);
        Pim.Instance.BillingRestore(info, showProgressIndicator: !checkOnly, answer =>
        {
            // A check reports waiting payments with code 0 and leaves them untouched. Otherwise
            // Count is what drives the lazy TakeWhile, which stops at the first payment that
            // Deliver rejects: of completed, failed, completed, the first is sent, the second is
            // reported and the third stays for a later restore.
            List<VyxPimBillingTransaction> waiting = answer.result.billingTransactions;
            if (answer.errorCode != 0) m_Result?.Invoke(answer.errorCode, answer.errorText);
            else if (waiting.Count == 0) m_Result?.Invoke(NOTHING_TO_RESTORE, NOTHING);
            else if (checkOnly) m_Result?.Invoke(0, "wait transactions");
            else waiting.TakeWhile(Deliver).Count();
        });
    }

    void OnResult(VyxPimBillingResult answer)
    {
        if (answer.errorCode == (int)KvErrorCode.CODE_BILLING_ITEM_NOT_VENDOR_CONSUMED_ERR)
        {
            // The store still holds an earlier, undelivered payment for the same product, so have that delivered instead.
            BillingRestore(m_Result, checkOnly: false);
            return;
        }
        // There is no return here, so a cancelled purchase shows the toast and also reaches the
        // callback through the next line.
        if (answer.errorCode == (int)KvErrorCode.CODE_BILLING_VENDOR_PURCHASE_USER_CANCEL)
            NativeManager.ShowToast(nameof(KvErrorCode.CODE_BILLING_VENDOR_PURCHASE_USER_CANCEL));
        if (answer.errorCode != 0) m_Result?.Invoke(answer.errorCode, answer.errorDetail);
        else if (answer.result.billingTransactions is [var first, ..]) Deliver(first);
        else m_Result?.Invoke(NOTHING_TO_RESTORE, NOTHING);
    }

    /// <summary>Sends a completed payment to the game server. For any other state, calls back with the error and returns false.</summary>
    bool Deliver(VyxPimBillingTransaction transaction)
    {
        if (transaction.state == VyxPimBillingTransaction.State.PaymentCompleted) RequestPurchaseInfo(m_Result, transaction.stampToken, transaction.productId);
        else m_Result?.Invoke(transaction.error.code, transaction.error.message);
        return transaction.state == VyxPimBillingTransaction.State.PaymentCompleted;
    }

    /// <summary>Sends a receipt to the game server, after looking up the price that the server needs with it.</summary>
    static void RequestPurchaseInfo(Action<int, string>? result, string stampToken, string productId) =>
        Pim.Instance.BillingRequestProducts([productId], answer =>
    {
        if (answer.errorCode != 0)
        {
            result?.Invoke(answer.errorCode, answer.errorText);
            return;
        }
        // If the store returns no product, the receipt is still confirmed, with an empty currency
        // and price 0, because the payment has already been made.
        VyxPimBillingProduct? product = answer.result.products.LastOrDefault();
        string currency = product?.priceCurrencyCode ?? "";
        // Converts millionths to currency units: 4,990,000 becomes about 4.99.
        double price = (float)(product?.priceAmountMicros ?? 0) / 1_000_000f;
        AnalyticsService analytics = ServiceManager.Instance.GetServiceProvider().GetAnalytics();
        analytics.SendPurchaseEvent(eEventTrackerType.Adjust, productId, currency, price, "");
        analytics.SendPurchaseEvent(eEventTrackerType.Tapjoy, productId, currency, price, "");
        FeatureServices.Get<IPurchaseHandler>().Confirm(stampToken, productId, price, currency, ardo_msg_define.PurchaseBase_e.TARVEL);
    });
}
