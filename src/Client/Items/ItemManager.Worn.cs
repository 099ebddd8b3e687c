using Ardo.Data;
using item_meta;

namespace Ardo.Items;

// Comparison of items with the worn equipment.
public sealed partial class ItemManager
{
    /// <summary>
    /// Returns the worn item that this item would replace; null if there is none, if the player's class can't wear this item, or if this item is worn itself.
    /// </summary>
    public static Item.Element? FindEquipped(Item.Element item)
    {
        if (item.Meta.Item_type != ItemType_e.EquipNormal || item.IsEquipped || !InventoryManager.IsMatchJob(item.Meta)) return null;
        long worn = GetWeaponMeta(item.Meta) is { } weapon ? Worn.GetItem(weapon.Weapon_type) : Worn.GetItem(item.Meta.Equip_type);
        return GetElement(worn, out Item.Element element) ? element : null;
    }

    /// <summary>Like <see cref="FindEquipped"/>, but for a plate returns the one in its slot on the active page.</summary>
    public static Item.Element? FindEquippedOrPlate(Item.Element item) => item.Category != Item.eCATEGORY.Plate ? FindEquipped(item)
        : GetElement(Worn.GetEquipPlate(item.Meta.Equip_type), out Item.Element plate) ? plate : null;

    /// <summary>Returns 1 if the first item has more combat power than the second, −1 if it has less.</summary>
    public static int GetCompareValue(Item.Element itemElement, Item.Element equipedItemElem) =>
        itemElement.GetTotalCombatPower().CompareTo(equipedItemElem.GetTotalCombatPower());
}
