using ardo_msg_define;

namespace Ardo.Platform;

/// <summary>Sends purchase receipts to the game server and finds purchases that weren't delivered.</summary>
public interface IPurchaseHandler : IFeatureService
{
    void Confirm(string stampToken, string productId, double price, string currency, PurchaseBase_e platform);

    /// <summary>Looks for paid purchases that were never delivered, offers to deliver them, and then calls the action.</summary>
    void Restore(Action then);

    /// <summary>After the player's monthly package has expired, offers the next one, but only once.</summary>
    void CheckMonthlyPackage();
}
