using money_meta;

namespace Ardo.Realm.Commerce.Auction;

/// <summary>What the house has kept as fees, less what the townspeople have paid. Nobody gets it, but with it the books add up.</summary>
[StoredAs("AuctionTill")]
public sealed class CollectedFees
{
    public Dictionary<money_type_e, long> Kept { get; set; } = [];
}
