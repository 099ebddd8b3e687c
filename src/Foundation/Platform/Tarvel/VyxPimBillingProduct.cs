namespace Ardo.Platform;

/// <summary>A product as the device's store describes it.</summary>
public sealed class VyxPimBillingProduct
{
    public string productId = "", type = "", localizedTitle = "", localizedDescription = "", localizedPrice = "", priceCurrencyCode = "", skuDetailJsonStr = "";

    /// <summary>The price in millionths of the currency unit.</summary>
    public long priceAmountMicros;

    public int valid;
}
