using dungeon_meta;
using rank_meta;

namespace Ardo.Realm.Dungeons;

/// <summary>Where somebody has been below the copper doors.</summary>
public sealed class DungeonLog
{
    /// <summary>The day of the numbers below.</summary>
    [PastDate]
    public DateTime Day { get; set; }

    /// <summary>How often he has gone into each dungeon on that day, and what he has paid to go more often.</summary>
    public Dictionary<int, int> Entries { get; set; } = [];

    public Dictionary<DungeonType_e, int> Resets { get; set; } = [];

    /// <summary>The week of the numbers below.</summary>
    [PastDate]
    public DateTime Week { get; set; }

    /// <summary>Runs of that week in which all of a team were people or neighbours, none missing.</summary>
    public int FullTeams { get; set; }

    /// <summary>Steps of their reward that he has taken in that week.</summary>
    public int TeamsPaid { get; set; }

    /// <summary>The steps that he has been through.</summary>
    public HashSet<int> Steps { get; set; } = [];

    /// <summary>The last floor of the Dark lair that he has cleared.</summary>
    public int Floor { get; set; }

    /// <summary>He has had his first key.</summary>
    public bool HasKey { get; set; }

    /// <summary>How many runs he has been through, by the same boards.</summary>
    public Dictionary<rank_type_e, long> Runs { get; set; } = [];

    /// <summary>Points of all runs, by the board on which they count.</summary>
    public Dictionary<rank_type_e, long> Points { get; set; } = [];
}
