using Ardo.Realm.Companions;
using item_meta;
using vehicle_meta;

namespace Ardo.Realm.Vehicles;

/// <summary>Reads the tables' values for vehicles, and lets vehicles grow: food raises their level, vehicle pieces raise their grade ("stars").</summary>
static class VehicleGrowth
{
    /// <summary>Returns a vehicle's row; null if the item isn't a vehicle.</summary>
    public static vehicle_data? RowOf(Item? item, GameData data) =>
        data.Find<item_data>(item?.MetaId ?? 0) is { Item_type: ItemType_e.Vehicle } row ? data.Find<vehicle_data>(row.Extra_value) : null;

    /// <summary>Returns the row of the vehicle to which these pieces belong; null for other items.</summary>
    public static vehicle_data? RowOfPieces(Item? item, GameData data) =>
        data.Find<item_data>(item?.MetaId ?? 0) is { Item_type: ItemType_e.Piece, Extra_type: Extra_Type_e.Vehicle_meta_id } row
            ? data.Find<vehicle_data>(row.Extra_value) : null;

    /// <summary>Returns a vehicle's grade, from 1.</summary>
    public static int GradeOf(Item mount) => Math.Max(1, (int)mount.Grade);

    /// <summary>Returns the next grade; null at the highest one.</summary>
    public static vehicle_upgrade? NextOf(Item mount, vehicle_data row) => row.Vehicle_upgrades?.ElementAtOrDefault(GradeOf(mount));

    /// <summary>Returns the highest level that a vehicle can reach at its present grade.</summary>
    public static int CapOf(Item mount, vehicle_data row) => row.Vehicle_upgrades is { Count: > 0 } steps
        ? (steps.Find(step => (int)step.Grade == GradeOf(mount)) ?? steps[^1]).MaxLevel : 0;

    public static bool IsFullGrown(Item mount, vehicle_data row) => CompanionExperience.LevelOf(mount) >= CapOf(mount, row);

    public static void Learn(Item mount, vehicle_data row, long experience)
    {
        int[] ends = [.. (row.Vehicle_levels ?? []).Select(level => level.Max_exp)];
        // Experience is limited to the amount at which the highest possible level begins.
        CompanionExperience.Learn(mount, ends, ends.ElementAtOrDefault(CapOf(mount, row) - 2), experience);
    }

    /// <summary>Returns how many pieces it takes to summon the vehicle.</summary>
    public static int PriceOf(vehicle_data row) => row.Vehicle_upgrades is [var first, ..] ? first.NeedCount : 0;

    /// <summary>
    /// Returns how many pieces are still missing for the vehicle's highest grade if the character already has <paramref name="held"/> of them.
    /// </summary>
    public static int RoomFor(Item? mount, int held, vehicle_data row) =>
        Math.Max(0, (row.Vehicle_upgrades ?? []).Skip(mount is null ? 0 : GradeOf(mount)).Sum(step => step.NeedCount) - held);

    /// <summary>Returns the ability IDs of a vehicle's level and grade.</summary>
    public static IEnumerable<int> AbilitiesOf(Item mount, GameData data)
    {
        vehicle_data? row = RowOf(mount, data);
        if (row?.Vehicle_levels is { Count: > 0 } levels)
            yield return levels[Math.Min(CompanionExperience.LevelOf(mount), levels.Count) - 1].AbilityMetaId;
        if (row?.Vehicle_upgrades is { Count: > 0 } steps)
            yield return steps[Math.Min(GradeOf(mount), steps.Count) - 1].AbilityMetaId;
    }

    /// <summary>Returns the active vehicle; null if the character has none.</summary>
    public static Item? PresentOf(Character character, GameData data) => character.Get<VehicleState>().Mount switch
    {
        0 => null,
        { } id when character.Items.Find(id) is { } chosen && RowOf(chosen, data) is not null => chosen,
        _ => character.Items.Find(item => RowOf(item, data) is not null),
    };
}
