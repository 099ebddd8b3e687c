namespace Ardo.Realm.Commerce.Auction;

/// <summary>What somebody has got for one thing.</summary>
/// <param name="Seller">The person, whichever of his characters sold it.</param>
/// <param name="Price">For a single one.</param>
public sealed record PaidPrice(long Seller, double Price);
