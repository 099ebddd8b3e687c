using ardo_msg_auction;

namespace Ardo.Commerce;

/// <summary>A line of the player's trades: an offer of his, a purchase, or a place for an offer.</summary>
/// <param name="Sale">What is traded; its number is 0 for a free place and -1 for one that can be paid for.</param>
/// <param name="Purchase">Only for what the player has bought.</param>
/// <param name="IsMoney">For which kind of offer a place is.</param>
public readonly record struct AuctionTrade(AuctionSelling Sale, AuctionBuying? Purchase = null, bool IsMoney = false);
