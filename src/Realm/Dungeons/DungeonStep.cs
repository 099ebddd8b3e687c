using dungeon_meta;
using dungeon_step_meta;
using zone_meta;

namespace Ardo.Realm.Dungeons;

/// <summary>A step of a dungeon, with the zone in which it lies.</summary>
public sealed record DungeonStep(dungeon_data Dungeon, dungeon_step_data Step, zone_data Zone)
{
    internal DungeonKind Kind { get; } = DungeonKind.Of(Dungeon.Type);

    /// <summary>Several people go in, and those who are missing are neighbours.</summary>
    public bool IsForTeams => Step.Max_player_count > 1;

    /// <summary>None for a zone that is something else.</summary>
    public static DungeonStep? Of(int zone, GameData data) =>
        data.Find<zone_data>(zone) is { Type: AreaType_e.Dungeon } row && data.Find<dungeon_data>(row.Zone_ex_meta_id) is { } dungeon
            && data.Find<dungeon_step_data>(row.Step_meta_id) is { } step
            ? new(dungeon, step, row) : null;
}
