using Ardo.Badges;
using Ardo.Data;
using Ardo.World;
using item_meta;

namespace Ardo.Vehicles;

/// <summary>The badges of the vehicle window.</summary>
sealed class VehicleBadges : BadgeRules
{
    /// <summary>
    /// Sets the badge for vehicles that can be summoned or get a higher grade. If no vehicle is equipped, all of the player's vehicles get it.
    /// </summary>
    static void VehicleInfoItem(object? packet)
    {
        Badges.RemoveBadge(eBadgeType.VehicleInfoTab, 0);
        bool walks = !DataManager.Instance.Access<Vehicle>().IsEquipVehicle;
        foreach (VehicleItem mount in VehicleItem.All())
            if (mount.IsSummoned ? walks || (mount.IsEnough && mount.IsMaxLevel) : mount.IsEnough && mount.PieceDbId != 0)
                Badges.AddBadgeData(eBadgeType.VehicleInfoItem, mount.IsSummoned ? mount.Mount.DbId : mount.PieceDbId);
    }

    /// <summary>Sets the badge for all vehicle food if any vehicle can still gain levels.</summary>
    static void VehicleFoodItem(object? packet)
    {
        Badges.RemoveBadge(eBadgeType.VehicleFoodTab, 0);
        if (!VehicleManager.HasLevelUpableUnit()) return;
        foreach (long id in DataManager.Instance.Access<Vehicle>().FoodItemIter)
            if (DataManager.Instance.Access<Item>().GetElement(id, out Item.Element food)
                && food is { Count: > 0, AbilityMeta: { Item_type: ItemType_e.EtcFood, Extra_type: Extra_Type_e.Vehicle_AddExp } })
                Badges.AddBadgeData(eBadgeType.VehicleFoodItem, id);
    }
}
