using dungeon_meta;
using dungeon_step_meta;
using zone_meta;

namespace Ardo.Realm.Dungeons;

/// <summary>A dungeon step (a floor or difficulty), with its dungeon and zone.</summary>
public sealed record DungeonStep(dungeon_data Dungeon, dungeon_step_data Step, zone_data Zone)
{
    internal DungeonKind Kind { get; } = DungeonKind.Of(Dungeon.Type);

    /// <summary>Whether the step is played in a team. Bots take the free places.</summary>
    public bool IsForTeams => Step.Max_player_count > 1;

    /// <summary>Returns null if the zone isn't a dungeon.</summary>
    public static DungeonStep? Of(int zone, GameData data) =>
        data.Find<zone_data>(zone) is { Type: AreaType_e.Dungeon } row && data.Find<dungeon_data>(row.Zone_ex_meta_id) is { } dungeon
            && data.Find<dungeon_step_data>(row.Step_meta_id) is { } step
            ? new(dungeon, step, row) : null;
}
