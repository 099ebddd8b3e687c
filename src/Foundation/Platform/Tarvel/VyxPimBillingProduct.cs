namespace Ardo.Platform;

/// <summary>Something on sale, as the device's store describes it.</summary>
public sealed class VyxPimBillingProduct
{
    public string productId = "", type = "", localizedTitle = "", localizedDescription = "", localizedPrice = "", priceCurrencyCode = "", skuDetailJsonStr = "";

    /// <summary>The price times a million.</summary>
    public long priceAmountMicros;

    public int valid;
}
