namespace Ardo.Realm.Commerce.Auction;

/// <summary>A purchase that the buyer hasn't collected yet.</summary>
/// <param name="Sale">The offer at the time of the purchase.</param>
/// <param name="Money">The amount of currency bought; 0 for an item.</param>
public sealed record AuctionPurchase(AuctionOffer Sale, int Money);
