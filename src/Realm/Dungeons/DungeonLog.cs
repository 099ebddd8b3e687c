using dungeon_meta;
using rank_meta;

namespace Ardo.Realm.Dungeons;

/// <summary>How often a character has entered and completed dungeons, and the points from them.</summary>
public sealed class DungeonLog
{
    /// <summary>The day to which Entries and Resets belong.</summary>
    [PastDate]
    public DateTime Day { get; set; }

    /// <summary>How often the character has entered each dungeon today, by dungeon id.</summary>
    public Dictionary<int, int> Entries { get; set; } = [];

    /// <summary>How often the player has paid today to reset the used dungeon entries, by dungeon type.</summary>
    public Dictionary<DungeonType_e, int> Resets { get; set; } = [];

    /// <summary>The week to which FullTeams and TeamsPaid belong.</summary>
    [PastDate]
    public DateTime Week { get; set; }

    /// <summary>The number of dungeons completed this week in a team without free places; bots count as members.</summary>
    public int FullTeams { get; set; }

    /// <summary>The number of reward steps for full teams that the character has collected this week.</summary>
    public int TeamsPaid { get; set; }

    /// <summary>The dungeon steps that the character has completed.</summary>
    public HashSet<int> Steps { get; set; } = [];

    /// <summary>The highest floor of the Dark lair that the character has cleared since the last reset.</summary>
    public int Floor { get; set; }

    /// <summary>Whether the character has received its first dungeon key.</summary>
    public bool HasKey { get; set; }

    /// <summary>The number of completed dungeons, by the ranking to which they belong.</summary>
    public Dictionary<rank_type_e, long> Runs { get; set; } = [];

    /// <summary>The total of the points, by the ranking to which they belong.</summary>
    public Dictionary<rank_type_e, long> Points { get; set; } = [];
}
