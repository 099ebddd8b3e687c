namespace Ardo.Ui;

/// <summary>The auction house opens with a thing that the player wants to sell.</summary>
/// <param name="ItemDbId">A thing in the player's bag.</param>
public readonly record struct AuctionParam(long ItemDbId);
