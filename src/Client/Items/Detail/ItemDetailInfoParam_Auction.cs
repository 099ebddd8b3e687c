namespace Ardo.Items;

/// <summary>Parameters for the details of an item in the auction house.</summary>
/// <param name="AuctionItemId">Id of an item of the player or the auction house; if <paramref name="bDetail"/> is false, id of a table row.</param>
/// <param name="bDetail">Whether the id is that of an existing item with its enhancements.</param>
/// <param name="AuctionPrice">Price of the offer; 0 to show the usual price.</param>
public readonly record struct ItemDetailInfoParam_Auction(long AuctionItemId, bool bDetail, int AuctionPrice);
