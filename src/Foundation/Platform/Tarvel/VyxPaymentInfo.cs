/*
 * Pim.BillingPayment sends this as JSON; InAppPurchaseServiceTarvel sets only the product and the
 * nickname.
 */
namespace Ardo.Platform;

/// <summary>A purchase request.</summary>
public sealed class VyxPaymentInfo
{
    public string productId = "", itemId = "", characterId = "";
    public Dictionary<string, string> meta = [], servicePayload = [];
    public bool isServerless;
}
