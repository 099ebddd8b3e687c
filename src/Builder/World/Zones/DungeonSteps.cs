using Ardo.Builder.Rows;
using dungeon_meta;
using dungeon_step_meta;
using spawner_meta;

namespace Ardo.Builder.World;

/// <summary>Knows from the game's tables which step of which dungeon a zone is, and who waits there.</summary>
public sealed class DungeonSteps
{
    /// <summary>The tables that it reads.</summary>
    public static readonly string[] Tables = ["tables/dungeon.txt", "tables/dungeon_step.txt"];

    // How many come at once, for one person and for more, and every how many of them is a strong one.
    const int Alone = 8, Together = 20, Strong = 5;

    readonly Dictionary<int, dungeon_step_data> steps;
    readonly Dictionary<int, dungeon_data> dungeons = [];

    public DungeonSteps(StepFiles files)
    {
        steps = TableFile.Read(files.Source(Tables[1])).Rows.Select(row => (dungeon_step_data)row.Record).ToDictionary(step => step.Zone_meta_id);
        foreach (var dungeon in TableFile.Read(files.Source(Tables[0])).Rows.Select(row => (dungeon_data)row.Record))
            dungeon.Step_meta_ids!.ForEach(step => dungeons[step] = dungeon);
    }

    /// <summary>What a zone's row says of its step.</summary>
    public string Links(Zone zone) =>
        steps.TryGetValue(zone.Id, out var step) ? $"zone_ex_meta_id={dungeons[step.Meta_id].Meta_id} step_meta_id={step.Meta_id}" : "";

    /// <summary>What stands at one of the zone's lines "spot x z", if its step needs so many things.</summary>
    public int? Thing(Zone zone, int number) =>
        Of(zone).Mission_data is { Target_unit_meta_id: > 0 } mission && number < mission.Value ? mission.Target_unit_meta_id : null;

    /// <summary>The small ones of a wave.</summary>
    public IEnumerable<(int Unit, int Count, SpawnerType_e Type)> Wave(Zone zone, int wave)
    {
        var step = Of(zone);
        int all = step.Max_player_count > 1 ? Together : Alone;
        int strong = all * (wave + 1) / Strong - all * wave / Strong;
        yield return (step.Spawner_table![0].Unit_meta_id, all - strong, SpawnerType_e.Nomal);
        yield return (step.Spawner_table[1].Unit_meta_id, strong, SpawnerType_e.Nomal);
    }

    /// <summary>The great one, if the step has one. Where it comes only when a gauge is full, the game has to know.</summary>
    public IEnumerable<(int Unit, int Count, SpawnerType_e Type)> Great(Zone zone) =>
        (Of(zone).Boss_step_list ?? []).Select(boss =>
            (boss.Boss_meta_id, 1, dungeons[Of(zone).Meta_id].Type == DungeonType_e.SpecialDungeon ? SpawnerType_e.Fever : SpawnerType_e.Nomal));

    dungeon_step_data Of(Zone zone) => steps.GetValueOrDefault(zone.Id)
        ?? throw zone.Text.Error($"tables/dungeon_step.txt has no row with zone_meta_id {zone.Id}");
}
