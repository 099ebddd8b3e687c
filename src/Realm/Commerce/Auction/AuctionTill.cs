using money_meta;

namespace Ardo.Realm.Commerce.Auction;

/// <summary>The fees that the house has kept. Nobody gets them, but with them its books add up.</summary>
public sealed class AuctionTill
{
    public Dictionary<money_type_e, long> Kept { get; set; } = [];
}
