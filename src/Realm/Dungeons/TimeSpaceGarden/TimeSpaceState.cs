using dungeon_meta;

namespace Ardo.Realm.Dungeons;

/// <summary>A character's results in garden dungeons, by zone.</summary>
[StoredAs("GardenRecords")]
public sealed class TimeSpaceState
{
    public Dictionary<int, TimeSpaceRecord> Steps { get; set; } = [];

    /// <summary>
    /// Whether a dungeon type belongs to a filter of the list. Light dungeons are also listed among the normal ones, because they are the first that players
    /// can enter.
    /// </summary>
    internal static bool Is(DungeonType_e type, bool isHardcore, bool isLight) => type switch
    {
        DungeonType_e.Darknest_Hardcore or DungeonType_e.Wyrmhold_Hardcore => isHardcore,
        DungeonType_e.Darknest_Light or DungeonType_e.Wyrmhold_Light => isLight || !isHardcore,
        DungeonType_e.Darknest or DungeonType_e.Wyrmhold => !isHardcore && !isLight,
        _ => false,
    };
}
