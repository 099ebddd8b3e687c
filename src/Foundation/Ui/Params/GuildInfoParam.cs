namespace Ardo.Ui;

/// <summary>Opens the information window of any guild by its id.</summary>
public readonly record struct GuildInfoParam(long Guild);
