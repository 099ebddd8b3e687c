using dungeon_meta;
using rank_meta;

namespace Ardo.Realm.Dungeons;

/// <summary>A character's entries, runs and points in dungeons.</summary>
public sealed class DungeonLog
{
    /// <summary>The day to which Entries and Resets belong.</summary>
    [PastDate]
    public DateTime Day { get; set; }

    /// <summary>The day's entries by dungeon.</summary>
    public Dictionary<int, int> Entries { get; set; } = [];

    /// <summary>The day's paid resets of the entries, by dungeon type.</summary>
    public Dictionary<DungeonType_e, int> Resets { get; set; } = [];

    /// <summary>The week to which FullTeams and TeamsPaid belong.</summary>
    [PastDate]
    public DateTime Week { get; set; }

    /// <summary>Completed runs of the week in which the team had no free place; bots count as members.</summary>
    public int FullTeams { get; set; }

    /// <summary>The number of reward steps for full teams that the character has collected this week.</summary>
    public int TeamsPaid { get; set; }

    /// <summary>The dungeon steps that the character has completed.</summary>
    public HashSet<int> Steps { get; set; } = [];

    /// <summary>The highest floor of the Dark lair that the character has cleared.</summary>
    public int Floor { get; set; }

    /// <summary>Whether the character has received its first dungeon key.</summary>
    public bool HasKey { get; set; }

    /// <summary>Completed runs, by the ranking to which they belong.</summary>
    public Dictionary<rank_type_e, long> Runs { get; set; } = [];

    /// <summary>Points of all runs, by the ranking to which they belong.</summary>
    public Dictionary<rank_type_e, long> Points { get; set; } = [];
}
