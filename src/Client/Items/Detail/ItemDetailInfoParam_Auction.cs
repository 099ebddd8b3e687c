namespace Ardo.Items;

/// <summary>A thing in the auction house that the player wants to know all about.</summary>
/// <param name="AuctionItemId">A thing on offer or in the player's bag, or a row of the tables.</param>
/// <param name="bDetail">It is a thing, with all that it has become.</param>
/// <param name="AuctionPrice">What is asked for it; 0 to see what such things usually go for.</param>
public readonly record struct ItemDetailInfoParam_Auction(long AuctionItemId, bool bDetail, int AuctionPrice);
