using dungeon_meta;

namespace Ardo.Realm.Dungeons;

/// <summary>How somebody has done behind the garden's doors, by the zones of their steps.</summary>
[StoredAs("GardenRecords")]
public sealed class TimeSpaceState
{
    public Dictionary<int, TimeSpaceRecord> Steps { get; set; } = [];

    /// <summary>Runs by daylight are the first ones that anybody has, so they stand among the usual ones, too.</summary>
    internal static bool Is(DungeonType_e type, bool isHardcore, bool isLight) => type switch
    {
        DungeonType_e.Darknest_Hardcore or DungeonType_e.Wyrmhold_Hardcore => isHardcore,
        DungeonType_e.Darknest_Light or DungeonType_e.Wyrmhold_Light => isLight || !isHardcore,
        DungeonType_e.Darknest or DungeonType_e.Wyrmhold => !isHardcore && !isLight,
        _ => false,
    };
}
