namespace Ardo.Realm.Guilds;

/// <summary>What lies in the store of a guild or an alliance.</summary>
public sealed class GuildStore
{
    /// <summary>They lie in nobody's bag.</summary>
    public List<Item> Items { get; set; } = [];

    /// <summary>Places that were paid for.</summary>
    public int Bought { get; set; }

    /// <summary>How many things were handed out on <see cref="Day"/>.</summary>
    public int HandedOut { get; set; }

    [Past]
    public DateTime Day { get; set; }
    [Past]
    public DateTime? LastHandedOut { get; set; }

    /// <summary>What came and what went, the latest first.</summary>
    public List<StoreEntry> In { get; set; } = [];

    public List<StoreEntry> Out { get; set; } = [];
}
