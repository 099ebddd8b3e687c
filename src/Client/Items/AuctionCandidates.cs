using Ardo.Data;
using Ardo.Wire;

namespace Ardo.Items;

/// <summary>Determines which items the player can sell in the auction house.</summary>
public static class AuctionCandidates
{
    /// <summary>Whether the player can put this item up for auction now.</summary>
    public static bool CanRegister(Item.Element item) => new AuctionCandidate(item.Meta, item.TradeCount, IsInUse(item)).Problem is null;

    /// <summary>Whether the item can be traded and has trades left, even if it is in use now.</summary>
    public static bool IsTraded(Item.Element item) => new AuctionCandidate(item.Meta, item.TradeCount, IsInUse: false).Problem is null;

    static bool IsInUse(Item.Element item) =>
        item.IsEquipped || item.Lock || item.LinkDbId != 0 || item.IsActive
        || DataManager.Instance.Access<PetInvestigate>().ListInvestigate.Any(trip => trip.petDbId == item.DbId);
}
