using Ardo.Data;
using Ardo.Wire;

namespace Ardo.Items;

/// <summary>What the player may offer to others for money.</summary>
public static class AuctionCandidates
{
    /// <summary>Whether the player may offer this thing now.</summary>
    public static bool CanRegister(Item.Element item) => new AuctionCandidate(item.Meta, item.TradeCount, IsInUse(item)).Problem is null;

    /// <summary>Whether things like this may be offered at all, and this one often enough.</summary>
    public static bool IsTraded(Item.Element item) => new AuctionCandidate(item.Meta, item.TradeCount, IsInUse: false).Problem is null;

    static bool IsInUse(Item.Element item) =>
        item.IsEquipped || item.Lock || item.LinkDbId != 0 || item.IsActive
        || DataManager.Instance.Access<PetInvestigate>().ListInvestigate.Any(trip => trip.petDbId == item.DbId);
}
