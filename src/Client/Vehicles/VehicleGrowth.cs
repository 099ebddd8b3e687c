using Ardo.Data;
using Ardo.Items;
using Ardo.World;
using item_meta;
using vehicle_meta;

namespace Ardo.Vehicles;

/// <summary>How mounts grow: food brings levels, up to the cap of their stars; pieces bring stars.</summary>
public static class VehicleGrowth
{
    extension(VehicleManager)
    {
        /// <summary>The level at which a mount stops until it has another star.</summary>
        public static int GetMaxLevel(vehicle_data? row, int nGrade) =>
            row?.Vehicle_upgrades is { Count: > 0 } steps ? (steps.Find(step => (int)step.Grade == nGrade) ?? steps[^1]).MaxLevel : 0;

        public static bool IsVehicleMaxLevel(vehicle_data? row, int nLevel, int nGrade) => row is not null && nLevel >= GetMaxLevel(row, nGrade);

        /// <summary>The step that the next star is; none at the top.</summary>
        public static vehicle_upgrade? GetNextUpgrade(vehicle_data? row, int nGrade) => row?.Vehicle_upgrades?.ElementAtOrDefault(nGrade);

        /// <summary>The experience at which a level ends, counted from the first one on.</summary>
        public static int GetVehicleMaxExp(vehicle_data? row, int nLevel) => row?.Vehicle_levels?.ElementAtOrDefault(nLevel - 1)?.Max_exp ?? 0;

        /// <summary>How full the present level is, from 0 to 1; 0 at the cap.</summary>
        public static float GetVehicleExpRate(vehicle_data? row, int nLevel, int nExp, int nGrade, out int nCurrent, out int nNeeded, out bool bMax)
        {
            (nCurrent, nNeeded, bMax) = (0, 0, IsVehicleMaxLevel(row, nLevel, nGrade));
            int end = GetVehicleMaxExp(row, nLevel), begin = GetVehicleMaxExp(row, nLevel - 1);
            if (bMax || end <= 0) return 0;
            (nCurrent, nNeeded) = (nExp - begin, end - begin);
            return nNeeded > 0 ? (float)nCurrent / nNeeded : 0;
        }

        /// <summary>What it can still learn with the stars that it has.</summary>
        public static int GetGradeMaxLevelTotalExp(vehicle_data? row, int nExp, int nGrade) =>
            Math.Max(0, GetVehicleMaxExp(row, GetMaxLevel(row, nGrade) - 1) - nExp);

        /// <summary>What it gives with its stars and at its level.</summary>
        public static int[] GetAbilities(vehicle_data? row, int nGrade, int nLevel) =>
        [
            .. (row?.Vehicle_upgrades is { Count: > 0 } steps ? steps : []).Skip(Math.Clamp(nGrade, 1, row?.Vehicle_upgrades?.Count ?? 1) - 1).Take(1)
                .Select(step => step.AbilityMetaId),
            .. (row?.Vehicle_levels is { Count: > 0 } levels ? levels : []).Skip(Math.Clamp(nLevel, 1, row?.Vehicle_levels?.Count ?? 1) - 1).Take(1)
                .Select(level => level.AbilityMetaId),
        ];

        /// <summary>Whether food is of any use: no mount gets ahead of its rider.</summary>
        public static bool HasLevelUpableUnit()
        {
            int own = DataManager.Instance.Player?.Level ?? 0;
            return DataManager.Instance.Access<Vehicle>().VehicleItemIter.Any(id =>
                ItemManager.GetElement(id, out Item.Element mount) && mount.Meta.Item_type == ItemType_e.Vehicle && mount.Level < own
                && VehicleManager.GetVehicleMetaDataByItemMetaId(mount.MetaId) is { } row && !IsVehicleMaxLevel(row, mount.Level, mount.Grade));
        }

        /// <summary>The levels of all mounts that the player has.</summary>
        public static int GetVehicleTotalLevel() => ItemManager.GetElementByType(ItemType_e.Vehicle).Sum(mount => mount.Level);
    }
}
