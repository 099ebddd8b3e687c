/*
 * Passes purchase confirmations and restore checks on to StoreManager, and reports once when a
 * stored monthly pass has run out.
 */
using Ardo.Platform;
using ardo_msg_define;

namespace Ardo.Commerce;

sealed class PurchaseHandler : IPurchaseHandler
{
    public void Confirm(string stampToken, string productId, double price, string currency, PurchaseBase_e platform) =>
        StoreManager.RequestPurchaseConfirm(stampToken, productId, price, currency, platform);

    public void Restore(Action then) => StoreManager.RequestInAppPurchaseRestoreCheck(then);

    public void CheckMonthlyPackage()
    {
        // Stops if the setting holds no readable date or the pass still runs.
        if (!DateTime.TryParse(Preferences.GetString(Store.strMonthlyPeriodItem), out DateTime end) || end > Clock.Now) return;
        // Clearing the date prevents a second report and lets Store.SetPeriodItems record the next
        // pass.
        Preferences.Set(Store.strMonthlyPeriodItem, "");
        ServiceManager.Instance.GetServiceProvider().GetAnalytics().ShowContents(eEventTrackerType.Tapjoy, "After purchase monthly package 30 days");
    }
}
