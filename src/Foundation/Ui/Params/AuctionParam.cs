namespace Ardo.Ui;

/// <summary>Opens the auction house with an item to sell.</summary>
/// <param name="ItemDbId">An item in the player's inventory.</param>
public readonly record struct AuctionParam(long ItemDbId);
