using money_meta;

namespace Ardo.Realm.Commerce.Auction;

/// <summary>The fees that the auction house has collected minus the amounts that NPCs have paid, by currency. Only kept for accounting.</summary>
[StoredAs("AuctionTill")]
public sealed class CollectedFees
{
    public Dictionary<money_type_e, long> Kept { get; set; } = [];
}
