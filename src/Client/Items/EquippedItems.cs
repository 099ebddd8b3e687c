using Ardo.Data;
using Ardo.Wire;
using item_meta;

namespace Ardo.Items;

/// <summary>What of the worn gear makes the player stronger, by the realm's own rule.</summary>
public static class EquippedItems
{
    /// <summary>Everything that is worn, by its place.</summary>
    public static List<Item.Element> All =>
    [
        .. DataManager.Instance.Access<Equip>().IeDicEquipDbIDs.OrderBy(place => place.Key).Select(place => place.Value).Distinct()
            .Select(id => ItemManager.GetElement(id, out Item.Element item) ? item : default).Where(item => item.IsValid),
    ];

    /// <summary>Of two weapons only the stronger one counts.</summary>
    public static IEnumerable<Item.Element> ThatCounts => WornWeapons.ThatCount(All, IsWeapon, item => item.GetTotalCombatPower());

    /// <summary>It is worn, but the other weapon is stronger, so nothing in it counts.</summary>
    public static bool Rests(Item.Element item) => IsWeapon(item) && item.IsEquipped && !ThatCounts.Any(other => other.DbId == item.DbId);

    static bool IsWeapon(Item.Element item) => item is { IsValid: true, Meta.Equip_type: EquipType_e.Weapon };
}
