namespace Ardo.Platform;

/// <summary>A product to buy, and the name of the character that gets it.</summary>
public readonly record struct InAppPurchaseData(string PID, string Name, string NickName, long PriceAmountMicros, string PriceCurrencyCode);
