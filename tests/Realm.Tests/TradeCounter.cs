namespace Ardo.Tests;

/// <summary>How much has been traded in a realm; it is kept with each deed, so that it is true after a kill too.</summary>
[Ardo.Realm.Accounts.StoredAs("Traded")]
sealed class TradeCounter
{
    public int Deeds { get; set; }

    public int Purchases { get; set; }
}
