namespace Ardo.Realm.Commerce.Auction;

/// <summary>What somebody has bought and not yet taken with him.</summary>
/// <param name="Sale">The offer as it was.</param>
/// <param name="Money">How much of the money; 0 for a thing.</param>
public sealed record AuctionPurchase(AuctionOffer Sale, int Money);
