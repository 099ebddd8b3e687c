using Ardo.Badges;
using Ardo.Data;
using Ardo.Items;
using ardo_define;
using item_meta;
using vehicle_meta;

namespace Ardo.World;

/// <summary>Provides the player's equipped vehicle and the data of vehicles.</summary>
public static class VehicleManager
{
    static Vehicle Stable => DataManager.Instance.Access<Vehicle>();

    /// <summary>Returns the path of a vehicle's model; empty if it has none.</summary>
    public static string GetVehicleResourcePath(int itemMetaId) =>
        ItemManager.GetResPath(MetaTable.Instance.Get<item_data>(itemMetaId), sex_e.male) is { Length: > 0 } path
            ? ConfigData.BundleRootPath + path : "";

    /// <summary>Returns the vehicle that belongs to an item; null if the item isn't a vehicle.</summary>
    public static vehicle_data? GetVehicleMetaDataByItemMetaId(int nItemMetaId) =>
        MetaTable.Instance.Get<item_data>(nItemMetaId) is { } item ? MetaTable.Instance.Get<vehicle_data>(item.Extra_value) : null;

    /// <summary>
    /// Returns the summed stats of a vehicle with these abilities. Its speed is by how many percent it is faster than its rider on foot, while the abilities
    /// only contain the bonus for its grade, in hundredths of a percent.
    /// </summary>
    public static Dictionary<StatType_e, int> GetStats(vehicle_data? row, IEnumerable<int> abilityMetaIds)
    {
        const int ON_FOOT = 100, WHOLE = 10_000;
        Dictionary<StatType_e, int> stats = Stat.GetDicStatValue(abilityMetaIds);
        if (row is not null)
            stats[StatType_e.VehicleMoveSpeed_Rate] = (row.MoveSpeed * (WHOLE + stats.GetValueOrDefault(StatType_e.VehicleMoveSpeed_Rate)) / WHOLE) - ON_FOOT;
        return stats;
    }

    /// <summary>Gets the equipped vehicle. Returns false if there is none.</summary>
    public static bool GetEquipVehicle(out Item.Element element) => ItemManager.GetElement(Stable.EquipVehicleItemDbid, out element);

    /// <summary>Sets the equipped vehicle. An unknown item counts as none.</summary>
    public static void SetEquipVehicle(long lVehicleItemDbid)
    {
        int item = ItemManager.GetItemMeta(lVehicleItemDbid)?.Meta_id ?? 0;
        Stable.SetEquipVehicle(item == 0 ? 0 : lVehicleItemDbid, item);
        // The button to ride appears with the first vehicle.
        MessageSender.Instance.GameEnableVehicle(DataManager.Instance.Access<Data.World>().ZoneMetaData?.Vehicle == true);
    }

    public static void ChangeVehicle(long lVehicleItemDbid)
    {
        SetEquipVehicle(lVehicleItemDbid);
        MessageSender.Instance.VehicleChange(lVehicleItemDbid);
        BadgeManager.Instance.UpdateBadge(eBadgeType.VehicleInfoItem);
    }
}
