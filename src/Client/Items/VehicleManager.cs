using Ardo.Badges;
using Ardo.Data;
using ardo_define;
using item_meta;
using vehicle_meta;

namespace Ardo.Items;

/// <summary>Knows the mounts that the player can ride.</summary>
public static class VehicleManager
{
    /// <summary>Where the model of a mount lies; empty when it has none.</summary>
    public static string GetVehicleResourcePath(int itemMetaId) =>
        ItemManager.GetResPath(MetaTable.Instance.Get<item_data>(itemMetaId), sex_e.male) is { Length: > 0 } path
            ? ConfigData.BundleRootPath + path : "";

    /// <summary>What an item lets somebody ride.</summary>
    public static vehicle_data? GetVehicleMetaDataByItemMetaId(int nItemMetaId) =>
        MetaTable.Instance.Get<item_data>(nItemMetaId) is { } item ? MetaTable.Instance.Get<vehicle_data>(item.Extra_value) : null;

    /// <summary>Takes note of the mount that waits for the player; an unknown one is none.</summary>
    public static void SetEquipVehicle(long lVehicleItemDbid)
    {
        int item = ItemManager.GetItemMeta(lVehicleItemDbid)?.Meta_id ?? 0;
        DataManager.Instance.Access<Vehicle>().SetEquipVehicle(item == 0 ? 0 : lVehicleItemDbid, item);
    }

    public static void ChangeVehicle(long lVehicleItemDbid)
    {
        SetEquipVehicle(lVehicleItemDbid);
        MessageSender.Instance.VehicleChange(lVehicleItemDbid);
        BadgeManager.Instance.UpdateBadge(eBadgeType.VehicleInfoItem);
    }
}
