namespace Ardo.Realm.Commerce.Auction;

/// <summary>The price of a sale.</summary>
/// <param name="Seller">An id of the seller that is the same for all characters of a player.</param>
/// <param name="Price">The price per item.</param>
public sealed record PaidPrice(long Seller, double Price);
