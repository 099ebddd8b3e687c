using Ardo.Data;
using Ardo.Items;
using Ardo.World;
using item_meta;
using vehicle_meta;

namespace Ardo.Vehicles;

/// <summary>Calculates how vehicles grow: food gives levels, up to the maximum of the vehicle's grade; pieces give a higher grade.</summary>
public static class VehicleGrowth
{
    extension(VehicleManager)
    {
        /// <summary>Returns the highest level that a vehicle can reach with its grade.</summary>
        public static int GetMaxLevel(vehicle_data? row, int nGrade) =>
            row?.Vehicle_upgrades is { Count: > 0 } steps ? (steps.Find(step => (int)step.Grade == nGrade) ?? steps[^1]).MaxLevel : 0;

        public static bool IsVehicleMaxLevel(vehicle_data? row, int nLevel, int nGrade) => row is not null && nLevel >= GetMaxLevel(row, nGrade);

        /// <summary>Returns the upgrade to the next grade; null at the highest one.</summary>
        public static vehicle_upgrade? GetNextUpgrade(vehicle_data? row, int nGrade) => row?.Vehicle_upgrades?.ElementAtOrDefault(nGrade);

        /// <summary>Returns the total experience at which a level ends.</summary>
        public static int GetVehicleMaxExp(vehicle_data? row, int nLevel) => row?.Vehicle_levels?.ElementAtOrDefault(nLevel - 1)?.Max_exp ?? 0;

        /// <summary>Returns the progress within the current level from 0 to 1; 0 at the maximum level.</summary>
        public static float GetVehicleExpRate(vehicle_data? row, int nLevel, int nExp, int nGrade, out int nCurrent, out int nNeeded, out bool bMax)
        {
            (nCurrent, nNeeded, bMax) = (0, 0, IsVehicleMaxLevel(row, nLevel, nGrade));
            int end = GetVehicleMaxExp(row, nLevel), begin = GetVehicleMaxExp(row, nLevel - 1);
            if (bMax || end <= 0) return 0;
            (nCurrent, nNeeded) = (nExp - begin, end - begin);
            return nNeeded > 0 ? (float)nCurrent / nNeeded : 0;
        }

        /// <summary>Returns how much experience the vehicle can still gain with its current grade.</summary>
        public static int GetGradeMaxLevelTotalExp(vehicle_data? row, int nExp, int nGrade) =>
            Math.Max(0, GetVehicleMaxExp(row, GetMaxLevel(row, nGrade) - 1) - nExp);

        /// <summary>Returns the ability ids for the vehicle's grade and level.</summary>
        public static int[] GetAbilities(vehicle_data? row, int nGrade, int nLevel) =>
        [
            .. (row?.Vehicle_upgrades is { Count: > 0 } steps ? steps : []).Skip(Math.Clamp(nGrade, 1, row?.Vehicle_upgrades?.Count ?? 1) - 1).Take(1)
                .Select(step => step.AbilityMetaId),
            .. (row?.Vehicle_levels is { Count: > 0 } levels ? levels : []).Skip(Math.Clamp(nLevel, 1, row?.Vehicle_levels?.Count ?? 1) - 1).Take(1)
                .Select(level => level.AbilityMetaId),
        ];

        /// <summary>Whether any vehicle can still gain levels. No vehicle can have a higher level than the player.</summary>
        public static bool HasLevelUpableUnit()
        {
            int own = DataManager.Instance.Player?.Level ?? 0;
            return DataManager.Instance.Access<Vehicle>().VehicleItemIter.Any(id =>
                ItemManager.GetElement(id, out Item.Element mount) && mount.Meta.Item_type == ItemType_e.Vehicle && mount.Level < own
                && VehicleManager.GetVehicleMetaDataByItemMetaId(mount.MetaId) is { } row && !IsVehicleMaxLevel(row, mount.Level, mount.Grade));
        }

        public static int GetVehicleTotalLevel() => ItemManager.GetElementByType(ItemType_e.Vehicle).Sum(mount => mount.Level);
    }
}
