namespace Ardo.Realm.Guilds;

/// <summary>Until when guilds have been paid for their places.</summary>
public sealed class GuildSeason
{
    /// <summary>0 before the first one.</summary>
    public int Season { get; set; }

    public int Week { get; set; }
}
