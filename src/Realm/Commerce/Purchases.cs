namespace Ardo.Realm.Commerce;

/// <summary>The limited products that a character, account or guild has bought, by product id.</summary>
public sealed class Purchases
{
    public Dictionary<int, Purchase> Products { get; set; } = [];

    /// <summary>When each free daily draw was last used.</summary>
    [PastDate]
    public Dictionary<int, DateTime> FreeDraws { get; set; } = [];
}
