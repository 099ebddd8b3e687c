namespace Ardo.Platform;

/// <summary>What something costs here, in the player's own money.</summary>
public readonly record struct InAppInfo(string ProductId, string LocalizedPrice, string PriceCurrencyCode, long PriceAmountMicros = 0);
