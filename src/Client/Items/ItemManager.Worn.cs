using Ardo.Data;
using item_meta;

namespace Ardo.Items;

// What a thing is compared with.
public sealed partial class ItemManager
{
    /// <summary>What the player wears where this would go; none when he can't wear it, and when it is the thing itself.</summary>
    public static Item.Element? FindWorn(Item.Element item)
    {
        if (item.Meta.Item_type != ItemType_e.EquipNormal || item.IsEquipped || !InventoryManager.IsMatchJob(item.Meta)) return null;
        long worn = GetWeaponMeta(item.Meta) is { } weapon ? Worn.GetItem(weapon.Weapon_type) : Worn.GetItem(item.Meta.Equip_type);
        return GetElement(worn, out Item.Element element) ? element : null;
    }

    /// <summary>1 for the stronger, -1 for the weaker.</summary>
    public static int GetCompareValue(Item.Element itemElement, Item.Element equipedItemElem) =>
        itemElement.GetTotalCombatPower().CompareTo(equipedItemElem.GetTotalCombatPower());
}
