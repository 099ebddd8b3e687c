/*
 * Forwards the details of a purchase unchanged to StoreManager, which requests its confirmation;
 * keeps no state.
 */
using Ardo.Platform;
using ardo_msg_define;

namespace Ardo.Commerce;

sealed class Receipts : IReceipts
{
    public void Confirm(string stampToken, string productId, double price, string currency, PurchaseBase_e platform) =>
        StoreManager.RequestPurchaseConfirm(stampToken, productId, price, currency, platform);
}
