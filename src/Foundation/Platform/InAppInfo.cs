namespace Ardo.Platform;

/// <summary>The price of a product in the player's currency.</summary>
public readonly record struct InAppInfo(string ProductId, string LocalizedPrice, string PriceCurrencyCode, long PriceAmountMicros = 0);
