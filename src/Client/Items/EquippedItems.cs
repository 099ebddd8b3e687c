using Ardo.Data;
using Ardo.Wire;
using item_meta;

namespace Ardo.Items;

/// <summary>Determines which worn items count for the player's stats, by the same rule as the server.</summary>
public static class EquippedItems
{
    /// <summary>All worn items in the order of their slots.</summary>
    public static List<Item.Element> All =>
    [
        .. DataManager.Instance.Access<Equip>().IeDicEquipDbIDs.OrderBy(place => place.Key).Select(place => place.Value).Distinct()
            .Select(id => ItemManager.GetElement(id, out Item.Element item) ? item : default).Where(item => item.IsValid),
    ];

    /// <summary>The worn items that have an effect. Of the two weapons, only the stronger one does.</summary>
    public static IEnumerable<Item.Element> Effective => WornWeapons.ThatCount(All, IsWeapon, item => item.GetTotalCombatPower());

    /// <summary>Whether the item is a worn weapon without effect, because the other worn weapon is stronger.</summary>
    public static bool IsInactiveWeapon(Item.Element item) => IsWeapon(item) && item.IsEquipped && !Effective.Any(other => other.DbId == item.DbId);

    /// <summary>
    /// Returns the slot whose item is displayed at a position. Each of the two weapon types has a fixed position, but swapping the weapons swaps their slots.
    /// </summary>
    public static int SlotAt(int place)
    {
        int character = DataManager.Instance.Player?.UnitMetaData.Unit_ex_meta_id ?? 0;
        bool isSwapped = ItemManager.GetWeaponDataFromDbID(DataManager.Instance.Access<Equip>().GetWeapon(1)) is { } main
            && main.Weapon_type == MetaTable.Instance.Get<character_meta.character_data>(character)?.Weapon_type2;
        return !isSwapped ? place : place switch { 1 => 2, 2 => 1, _ => place };
    }

    static bool IsWeapon(Item.Element item) => item is { IsValid: true, Meta.Equip_type: EquipType_e.Weapon };
}
