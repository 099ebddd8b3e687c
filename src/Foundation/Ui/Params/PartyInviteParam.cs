namespace Ardo.Ui;

/// <summary>Whom the player may ask along.</summary>
/// <param name="IsTimeSpace">Into the player's room in the garden, not into his party.</param>
public readonly record struct PartyInviteParam(bool IsTimeSpace);
