namespace Ardo.Ui;

/// <summary>The house of any guild, not just of the player's own.</summary>
public readonly record struct GuildInfoParam(long Guild);
