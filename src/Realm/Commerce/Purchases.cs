namespace Ardo.Realm.Commerce;

/// <summary>What a character, or an account, has bought of what is limited, by product.</summary>
public sealed class Purchases
{
    public Dictionary<int, Purchase> Products { get; set; } = [];

    /// <summary>When the daily free draws were taken.</summary>
    [PastDate]
    public Dictionary<int, DateTime> FreeDraws { get; set; } = [];
}
