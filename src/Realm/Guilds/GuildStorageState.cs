namespace Ardo.Realm.Guilds;

/// <summary>The storage of a guild or alliance.</summary>
[StoredAs("GuildStore")]
public sealed class GuildStorageState
{
    /// <summary>The stored items, which belong to no character's inventory.</summary>
    public List<Item> Items { get; set; } = [];

    /// <summary>Slots that were bought in addition to the free ones.</summary>
    public int Bought { get; set; }

    /// <summary>The number of items distributed on <see cref="Day"/>.</summary>
    public int HandedOut { get; set; }

    [PastDate]
    public DateTime Day { get; set; }
    [PastDate]
    public DateTime? LastHandedOut { get; set; }

    /// <summary>The log of added items, the latest entry first. <see cref="Out"/> is the log of removed items.</summary>
    public List<GuildStorageEntry> In { get; set; } = [];

    public List<GuildStorageEntry> Out { get; set; } = [];
}
