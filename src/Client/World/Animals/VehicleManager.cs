using Ardo.Badges;
using Ardo.Data;
using Ardo.Items;
using Ardo.Ui;
using ardo_define;
using ardo_msg_inventory;
using item_meta;
using vehicle_meta;
using vehicleOption_meta;

namespace Ardo.World;

/// <summary>Provides the player's equipped vehicle and the data of vehicles.</summary>
public static class VehicleManager
{
    /// <summary>The options of vehicles by the stat that they change; filled at the first use.</summary>
    static readonly Dictionary<StatType_e, int> m_dicOptionMetaId = [];

    static VehicleManager() => App.Reset.Add(static () =>
    {
        Debug.Log("========== VehicleManager Destroy Start ==========");
        m_dicOptionMetaId.Clear();
        Debug.Log("========== VehicleManager Destroy End ==========");
    });

    static Vehicle Stable => DataManager.Instance.Access<Vehicle>();

    /// <summary>Returns the path of a vehicle's model; empty if it has none.</summary>
    public static string GetVehicleResourcePath(int itemMetaId) =>
        ItemManager.GetResPath(MetaTable.Instance.Get<item_data>(itemMetaId), sex_e.male) is { Length: > 0 } path
            ? ConfigData.BundleRootPath + path : "";

    /// <summary>Whether an item of this type is kept with the vehicles: a vehicle, or food.</summary>
    public static bool IsVehicleInvenItemByType(ItemType_e type) => type is ItemType_e.Vehicle or ItemType_e.EtcFood;

    /// <summary>Returns the vehicle that belongs to an item; null if the item isn't a vehicle.</summary>
    public static vehicle_data? GetVehicleMetaDataByItemMetaId(int nItemMetaId) =>
        MetaTable.Instance.Get<item_data>(nItemMetaId) is { } item ? MetaTable.Instance.Get<vehicle_data>(item.Extra_value) : null;

    /// <summary>
    /// Returns the summed stats of a vehicle with these abilities. Its speed is the percentage by which it exceeds the speed on foot, while the abilities
    /// contain only the speed bonus for its grade, in hundredths of a percent.
    /// </summary>
    public static Dictionary<StatType_e, int> GetStats(vehicle_data? row, IEnumerable<int> abilityMetaIds)
    {
        const int ON_FOOT = 100, WHOLE = 10_000;
        Dictionary<StatType_e, int> stats = Stat.GetDicStatValue(abilityMetaIds);
        if (row is not null)
            stats[StatType_e.VehicleMoveSpeed_Rate] = (row.MoveSpeed * (WHOLE + stats.GetValueOrDefault(StatType_e.VehicleMoveSpeed_Rate)) / WHOLE) - ON_FOOT;
        return stats;
    }

    /// <summary>Returns the id of the vehicle option that changes this stat; 0 for none.</summary>
    public static int GetOptionMetaIdByType(StatType_e type)
    {
        if (m_dicOptionMetaId.Count == 0)
            foreach (vehicleOption_data row in MetaTable.Instance.All<vehicleOption_data>()) m_dicOptionMetaId.TryAdd(row.OptionType, row.Meta_id);
        return m_dicOptionMetaId.GetValueOrDefault(type);
    }

    public static string GetVehicleOptionName(StatType_e type) => MetaTable.Instance.Get<vehicleOption_data>(GetOptionMetaIdByType(type))?.Description ?? "";

    /// <summary>Whether the vehicle gives a stat bonus to its rider.</summary>
    public static bool IsVehicleApplyingStats(long lVehicleItemDbid) => Stable.IsStatsInfo(lVehicleItemDbid);

    /// <summary>Sets the stat bonuses that vehicles give to their riders.</summary>
    public static void SetVehicleOption(List<vehicle_active_stat> listStats)
    {
        Stable.SetActiveStatsInfo(listStats);
        UIManager.Instance?.Refresh(eUI_TYPE.Vehicle);
    }

    /// <summary>Updates a vehicle that has got another skin.</summary>
    public static void setVehicleSkinChange(ItemInfo mount)
    {
        ItemManager.Instance.Insert([mount]);
        UIManager.Instance?.Refresh(eUI_TYPE.Vehicle);
    }

    /// <summary>Gets the equipped vehicle. Returns false if there is none.</summary>
    public static bool GetEquipVehicle(out Item.Element element) => ItemManager.GetElement(Stable.EquipVehicleItemDbid, out element);

    /// <summary>Sets the equipped vehicle. An unknown item counts as none.</summary>
    public static void SetEquipVehicle(long lVehicleItemDbid)
    {
        int item = ItemManager.GetItemMeta(lVehicleItemDbid)?.Meta_id ?? 0;
        Stable.SetEquipVehicle(item == 0 ? 0 : lVehicleItemDbid, item);
    }

    public static void ChangeVehicle(long lVehicleItemDbid)
    {
        SetEquipVehicle(lVehicleItemDbid);
        MessageSender.Instance.VehicleChange(lVehicleItemDbid);
        BadgeManager.Instance.UpdateBadge(eBadgeType.VehicleInfoItem);
    }
}
