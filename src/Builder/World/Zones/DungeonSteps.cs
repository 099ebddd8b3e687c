using Ardo.Builder.Rows;
using dungeon_meta;
using dungeon_step_meta;
using spawner_meta;

namespace Ardo.Builder.World;

/// <summary>Looks up the dungeon step of a zone in the tables, and the monsters that appear there.</summary>
public sealed class DungeonSteps
{
    /// <summary>The table files that this class reads.</summary>
    public static readonly string[] Tables = ["tables/dungeon.txt", "tables/dungeon_step.txt"];

    // Number of monsters in a wave for one player (Alone) and for several (Together). Every fifth one is a strong monster.
    const int Alone = 8, Together = 20, Strong = 5;

    readonly Dictionary<int, dungeon_step_data> steps;
    readonly Dictionary<int, dungeon_data> dungeons = [];

    public DungeonSteps(StepFiles files)
    {
        steps = TableFile.Read(files.Source(Tables[1])).Rows.Select(row => (dungeon_step_data)row.Record).ToDictionary(step => step.Zone_meta_id);
        foreach (var dungeon in TableFile.Read(files.Source(Tables[0])).Rows.Select(row => (dungeon_data)row.Record))
            dungeon.Step_meta_ids!.ForEach(step => dungeons[step] = dungeon);
    }

    /// <summary>Returns the fields of a zone's table row that refer to its dungeon step.</summary>
    public string Links(Zone zone) =>
        steps.TryGetValue(zone.Id, out var step) ? $"zone_ex_meta_id={dungeons[step.Meta_id].Meta_id} step_meta_id={step.Meta_id}" : "";

    /// <summary>Returns the unit to place at the zone's line "spot x z" with this index, or null if the step's mission needs fewer objects.</summary>
    public int? Thing(Zone zone, int number) =>
        Of(zone).Mission_data is { Target_unit_meta_id: > 0 } mission && number < mission.Value ? mission.Target_unit_meta_id : null;

    /// <summary>Returns the normal and the strong monsters of a wave.</summary>
    public IEnumerable<(int Unit, int Count, SpawnerType_e Type)> Wave(Zone zone, int wave)
    {
        var step = Of(zone);
        int all = step.Max_player_count > 1 ? Together : Alone;
        int strong = all * (wave + 1) / Strong - all * wave / Strong;
        yield return (step.Spawner_table![0].Unit_meta_id, all - strong, SpawnerType_e.Nomal);
        yield return (step.Spawner_table[1].Unit_meta_id, strong, SpawnerType_e.Nomal);
    }

    /// <summary>
    /// Returns the boss of the step, if there is one. In special dungeons a boss appears only when the fever gauge is full, so it has a spawner type of its
    /// own.
    /// </summary>
    public IEnumerable<(int Unit, int Count, SpawnerType_e Type)> Great(Zone zone) =>
        (Of(zone).Boss_step_list ?? []).Select(boss =>
            (boss.Boss_meta_id, 1, dungeons[Of(zone).Meta_id].Type == DungeonType_e.SpecialDungeon ? SpawnerType_e.Fever : SpawnerType_e.Nomal));

    dungeon_step_data Of(Zone zone) => steps.GetValueOrDefault(zone.Id)
        ?? throw zone.Text.Error($"tables/dungeon_step.txt has no row with zone_meta_id {zone.Id}");
}
