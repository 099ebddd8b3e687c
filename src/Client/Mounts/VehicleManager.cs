using Ardo.Badges;
using Ardo.Data;
using Ardo.Items;
using ardo_define;
using item_meta;
using vehicle_meta;

namespace Ardo.Mounts;

/// <summary>Knows the mounts that the player can ride, and takes over what the server says of them.</summary>
public static partial class VehicleManager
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

    /// <summary>Somebody has come to get his pieces back.</summary>
    public static void setVehicleSummon(ItemInfo mount)
    {
        if (mount.Item_db_id > 0) Stable.AddItem(mount.Item_db_id);
        MessageSender.Instance.VehicleSummon(mount.Item_meta_id);
    }

    /// <summary>One has got another star.</summary>
    public static void setVehicleUpgrade(ItemInfo mount)
    {
        ItemManager.Instance.Insert([mount]);
        MessageSender.Instance.VehicleEvolve(mount.Item_db_id);
    }

    /// <summary>Pieces that fit everybody belong to a mount now: to one that is here, or to a heap that waits for it.</summary>
    public static void setVehicleUniversalPieceUse(ItemInfo mountOrPieces)
    {
        ItemManager.Instance.Insert([mountOrPieces]);
        MessageSender.Instance.VehicleRefresh();
    }

    /// <summary>One has eaten; its item holds already what it has become.</summary>
    public static void SetEnhanceItem(long lVehicleItemDbid, int nMaterialItemMetaId, int nMaterialItemAddExp, bool bJackpot)
    {
        if (ItemManager.GetElement(lVehicleItemDbid, out Item.Element mount))
            MessageSender.Instance.VehicleUpgradeResult(lVehicleItemDbid, bJackpot, mount.Level, mount.Level, mount.Grade,
                nMaterialItemMetaId, nMaterialItemAddExp);
        else Debug.LogError($"null is iteminfo. item_db_id = {lVehicleItemDbid}");
    }
}
