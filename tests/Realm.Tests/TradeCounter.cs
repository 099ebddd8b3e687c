namespace Ardo.Tests;

/// <summary>Counts trades on the server. The count is saved together with each trade, so it is right even after the server was killed.</summary>
[Ardo.Realm.Accounts.StoredAs("Traded")]
sealed class TradeCounter
{
    public int Deeds { get; set; }

    public int Purchases { get; set; }
}
