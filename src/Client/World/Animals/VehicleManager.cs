using Ardo.Badges;
using Ardo.Data;
using Ardo.Items;
using ardo_define;
using item_meta;
using vehicle_meta;

namespace Ardo.World;

/// <summary>Knows the mount that the player can ride.</summary>
public static class VehicleManager
{
    static Vehicle Stable => DataManager.Instance.Access<Vehicle>();

    /// <summary>Where the model of a mount lies; empty when it has none.</summary>
    public static string GetVehicleResourcePath(int itemMetaId) =>
        ItemManager.GetResPath(MetaTable.Instance.Get<item_data>(itemMetaId), sex_e.male) is { Length: > 0 } path
            ? ConfigData.BundleRootPath + path : "";

    /// <summary>What an item lets somebody ride.</summary>
    public static vehicle_data? GetVehicleMetaDataByItemMetaId(int nItemMetaId) =>
        MetaTable.Instance.Get<item_data>(nItemMetaId) is { } item ? MetaTable.Instance.Get<vehicle_data>(item.Extra_value) : null;

    /// <summary>The mount that waits for the player; false for somebody who walks.</summary>
    public static bool GetEquipVehicle(out Item.Element element) => ItemManager.GetElement(Stable.EquipVehicleItemDbid, out element);

    /// <summary>Takes note of the mount that waits for the player; an unknown one is none.</summary>
    public static void SetEquipVehicle(long lVehicleItemDbid)
    {
        int item = ItemManager.GetItemMeta(lVehicleItemDbid)?.Meta_id ?? 0;
        Stable.SetEquipVehicle(item == 0 ? 0 : lVehicleItemDbid, item);
        // The first mount brings its button.
        MessageSender.Instance.GameEnableVehicle(DataManager.Instance.Access<Data.World>().ZoneMetaData?.Vehicle == true);
    }

    public static void ChangeVehicle(long lVehicleItemDbid)
    {
        SetEquipVehicle(lVehicleItemDbid);
        MessageSender.Instance.VehicleChange(lVehicleItemDbid);
        BadgeManager.Instance.UpdateBadge(eBadgeType.VehicleInfoItem);
    }
}
