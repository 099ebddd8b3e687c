namespace Ardo.Ui;

/// <summary>Opens the list of players who can be invited.</summary>
/// <param name="IsTimeSpace">True for an invitation to the player's time-space garden, false for one to the party.</param>
public readonly record struct PartyInviteParam(bool IsTimeSpace);
