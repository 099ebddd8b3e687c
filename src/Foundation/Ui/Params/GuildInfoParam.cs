namespace Ardo.Ui;

/// <summary>Opens the information window of any guild by its id, or the raids of the player's guild.</summary>
public readonly record struct GuildInfoParam(long Guild, bool AtRaids = false);
