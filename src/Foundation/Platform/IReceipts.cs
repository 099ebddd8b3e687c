using ardo_msg_define;

namespace Ardo.Platform;

/// <summary>Takes receipts to where the goods are handed out.</summary>
public interface IReceipts : IFromAbove
{
    void Confirm(string stampToken, string productId, double price, string currency, PurchaseBase_e platform);
}
