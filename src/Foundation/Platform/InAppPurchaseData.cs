namespace Ardo.Platform;

/// <summary>What the player wants to buy, and for which character.</summary>
public readonly record struct InAppPurchaseData(string PID, string Name, string NickName, long PriceAmountMicros, string PriceCurrencyCode);
