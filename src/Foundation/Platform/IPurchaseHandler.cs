using ardo_msg_define;

namespace Ardo.Platform;

/// <summary>Takes receipts to where the goods are handed out, and knows what has been paid for.</summary>
public interface IPurchaseHandler : IFeatureService
{
    void Confirm(string stampToken, string productId, double price, string currency, PurchaseBase_e platform);

    /// <summary>Looks whether something was paid for and never delivered, offers it, and goes on.</summary>
    void Restore(Action then);

    /// <summary>When a package for a month is over, the player hears of the next one once.</summary>
    void CheckMonthlyPackage();
}
