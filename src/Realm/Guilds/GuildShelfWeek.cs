namespace Ardo.Realm.Guilds;

/// <summary>How often somebody, or a guild's masters, had its shelves filled anew in a week.</summary>
public sealed class GuildShelfWeek
{
    [Past]
    public DateTime Began { get; set; }

    public int Renewals { get; set; }
}
