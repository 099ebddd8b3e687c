namespace Ardo.Realm.Guilds;

/// <summary>What lies in the store of a guild or an alliance.</summary>
[StoredAs("GuildStore")]
public sealed class GuildStorageState
{
    /// <summary>They lie in nobody's bag.</summary>
    public List<Item> Items { get; set; } = [];

    /// <summary>Places that were paid for.</summary>
    public int Bought { get; set; }

    /// <summary>How many things were handed out on <see cref="Day"/>.</summary>
    public int HandedOut { get; set; }

    [PastDate]
    public DateTime Day { get; set; }
    [PastDate]
    public DateTime? LastHandedOut { get; set; }

    /// <summary>What came and what went, the latest first.</summary>
    public List<GuildStorageEntry> In { get; set; } = [];

    public List<GuildStorageEntry> Out { get; set; } = [];
}
