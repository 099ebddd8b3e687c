using Ardo.Realm.Companions;
using item_meta;
using vehicle_meta;

namespace Ardo.Realm.Vehicles;

/// <summary>What the tables say of a mount, and how it grows: levels by food, stars by pieces.</summary>
static class VehicleGrowth
{
    /// <summary>Null for everything that nobody can ride.</summary>
    public static vehicle_data? RowOf(Item? item, GameData data) =>
        data.Find<item_data>(item?.MetaId ?? 0) is { Item_type: ItemType_e.Vehicle } row ? data.Find<vehicle_data>(row.Extra_value) : null;

    /// <summary>The mount whose pieces these are; null for everything else.</summary>
    public static vehicle_data? RowOfPieces(Item? item, GameData data) =>
        data.Find<item_data>(item?.MetaId ?? 0) is { Item_type: ItemType_e.Piece, Extra_type: Extra_Type_e.Vehicle_meta_id } row
            ? data.Find<vehicle_data>(row.Extra_value) : null;

    /// <summary>Its stars, from 1 on.</summary>
    public static int GradeOf(Item mount) => Math.Max(1, (int)mount.Grade);

    /// <summary>The step that its next star is; null at the top.</summary>
    public static vehicle_upgrade? NextOf(Item mount, vehicle_data row) => row.Vehicle_upgrades?.ElementAtOrDefault(GradeOf(mount));

    /// <summary>The level at which it stops until it has another star.</summary>
    public static int CapOf(Item mount, vehicle_data row) => row.Vehicle_upgrades is { Count: > 0 } steps
        ? (steps.Find(step => (int)step.Grade == GradeOf(mount)) ?? steps[^1]).MaxLevel : 0;

    public static bool IsFullGrown(Item mount, vehicle_data row) => CompanionExperience.LevelOf(mount) >= CapOf(mount, row);

    public static void Learn(Item mount, vehicle_data row, long experience)
    {
        int[] ends = [.. (row.Vehicle_levels ?? []).Select(level => level.Max_exp)];
        // What begins its last level is all that it can learn for now.
        CompanionExperience.Learn(mount, ends, ends.ElementAtOrDefault(CapOf(mount, row) - 2), experience);
    }

    /// <summary>How many pieces it takes to call one.</summary>
    public static int PriceOf(vehicle_data row) => row.Vehicle_upgrades is [var first, ..] ? first.NeedCount : 0;

    /// <summary>How many more it could ever use.</summary>
    public static int RoomFor(Item? mount, int held, vehicle_data row) =>
        Math.Max(0, (row.Vehicle_upgrades ?? []).Skip(mount is null ? 0 : GradeOf(mount)).Sum(step => step.NeedCount) - held);

    /// <summary>What it gives at its level and with its stars.</summary>
    public static IEnumerable<int> AbilitiesOf(Item mount, GameData data)
    {
        vehicle_data? row = RowOf(mount, data);
        if (row?.Vehicle_levels is { Count: > 0 } levels)
            yield return levels[Math.Min(CompanionExperience.LevelOf(mount), levels.Count) - 1].AbilityMetaId;
        if (row?.Vehicle_upgrades is { Count: > 0 } steps)
            yield return steps[Math.Min(GradeOf(mount), steps.Count) - 1].AbilityMetaId;
    }

    /// <summary>The mount that the character rides; null for somebody who walks.</summary>
    public static Item? PresentOf(Character character, GameData data) => character.Get<VehicleState>().Mount switch
    {
        0 => null,
        { } id when character.Items.Find(id) is { } chosen && RowOf(chosen, data) is not null => chosen,
        _ => character.Items.Find(item => RowOf(item, data) is not null),
    };
}
