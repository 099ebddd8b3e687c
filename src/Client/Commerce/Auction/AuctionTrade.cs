using ardo_msg_auction;

namespace Ardo.Commerce;

/// <summary>A row in the player's list of trades: a sale, a purchase, or a slot for another offer.</summary>
/// <param name="Sale">The sale. Its id is 0 for a free slot, and -1 for a slot that can be unlocked.</param>
/// <param name="Purchase">The purchase; null for all other rows.</param>
/// <param name="IsMoney">Whether a slot is for offers of currency, not items.</param>
public readonly record struct AuctionTrade(AuctionSelling Sale, AuctionBuying? Purchase = null, bool IsMoney = false);
