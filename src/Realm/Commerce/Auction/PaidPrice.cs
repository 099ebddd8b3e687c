namespace Ardo.Realm.Commerce.Auction;

/// <summary>The price of a sale.</summary>
/// <param name="Seller">Identifies the player, whichever of their characters has sold the item.</param>
/// <param name="Price">The price per item.</param>
public sealed record PaidPrice(long Seller, double Price);
