using Ardo.Badges;
using Ardo.Commerce;
using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.World;
using ardo_define;
using ardo_msg;
using ardo_msg_area;
using ardo_msg_inventory;
using item_meta;
using store_meta;

namespace Ardo.Vehicles;

/// <summary>Receives the results of the player's requests about vehicles.</summary>
sealed class VehicleReceiver : FeatureReceiver
{
    // The equipped vehicle is sent with the player's synchronised values, so this answer needs no handling.
    void sa_vehicle_change(sa_vehicle_change answer)
    {
    }

    /// <summary>
    /// Subtracts the food that a vehicle has got. The inventory update that follows contains absolute numbers, so the food isn't subtracted twice. For an
    /// unknown vehicle nothing is subtracted.
    /// </summary>
    void sa_vehicle_enhance(sa_vehicle_enhance answer)
    {
        if (answer.ResultItem is { } mount && ItemManager.GetElement(mount.Item_db_id, out Item.Element before))
        {
            item_data? food = answer.Materials is [{ } first, ..] ? ItemManager.GetItemMeta(first.Itemdbid) : null;
            foreach (Material_Item_Info material in answer.Materials ?? [])
                ItemManager.Instance.Decrease(material.Itemdbid, material.ItemCount, bUsePotion: false);
            ItemManager.Instance.UpdateData(mount);
            EventLogManager.ItemUpgradeLog(Id_e.sa_vehicle_enhance, before);
            SetEnhanceItem(mount.Item_db_id, food?.Meta_id ?? 0,
                food is { Extra_type: Extra_Type_e.Vehicle_AddExp } ? food.Extra_value : 0, answer.IsdoubleRate);
        }
        UpdateMountBadges();
    }

    void sa_vehicle_summon(sa_vehicle_summon answer)
    {
        MessageSender.Instance.GuideResume();
        if (answer.Vehicle_item_info is { } mount) setVehicleSummon(mount);
        UpdateMountBadges();
    }

    void sa_vehicle_upgrade(sa_vehicle_upgrade answer)
    {
        if (answer.Vehicle_item_info is { } mount) setVehicleUpgrade(mount);
        UpdateMountBadges();
    }

    void sa_vehicle_universal_piece_use(sa_vehicle_universal_piece_use answer)
    {
        if (answer.Vehicle_item_info is { } mount) setVehicleUniversalPieceUse(mount);
        UpdateMountBadges();
    }

    /// <summary>Adds a vehicle that the player has summoned in exchange for its pieces.</summary>
    static void setVehicleSummon(ItemInfo mount)
    {
        if (mount.Item_db_id > 0) Model<Vehicle>().AddItem(mount.Item_db_id);
        MessageSender.Instance.VehicleSummon(mount.Item_meta_id);
    }

    /// <summary>Updates a vehicle that has got a higher grade.</summary>
    static void setVehicleUpgrade(ItemInfo mount)
    {
        ItemManager.Instance.Insert([mount]);
        MessageSender.Instance.VehicleEvolve(mount.Item_db_id);
    }

    /// <summary>Updates the inventory after universal pieces were converted.</summary>
    /// <param name="mountOrPieces">The vehicle with its pieces, or a stack of pieces if the player doesn't own the vehicle.</param>
    static void setVehicleUniversalPieceUse(ItemInfo mountOrPieces)
    {
        ItemManager.Instance.Insert([mountOrPieces]);
        MessageSender.Instance.VehicleRefresh();
    }

    /// <summary>Announces the result of feeding. The vehicle's item already contains the new level.</summary>
    static void SetEnhanceItem(long lVehicleItemDbid, int nMaterialItemMetaId, int nMaterialItemAddExp, bool bJackpot)
    {
        if (ItemManager.GetElement(lVehicleItemDbid, out Item.Element mount))
            MessageSender.Instance.VehicleUpgradeResult(lVehicleItemDbid, bJackpot, mount.Level, mount.Level, mount.Grade,
                nMaterialItemMetaId, nMaterialItemAddExp);
        else Debug.LogError($"null is iteminfo. item_db_id = {lVehicleItemDbid}");
    }

    static void UpdateMountBadges()
    {
        BadgeManager.Instance.UpdateBadge(eBadgeType.VehicleInfoItem);
        BadgeManager.Instance.UpdateBadge(eBadgeType.VehicleFoodItem);
    }

    void sa_buy_product(sa_buy_product answer)
    {
        if (StoreManager.CategoryOf(answer.Storeproduct_meta_id) == store_category_e.vehicle) MessageSender.Instance.VehicleRefresh();
    }
}
