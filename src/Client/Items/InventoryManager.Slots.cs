using Ardo.Data;
using item_meta;

namespace Ardo.Items;

// Equipment slots for each type of item.
public sealed partial class InventoryManager
{
    const int PLATE_PAGES = 3;

    static readonly Dictionary<EquipType_e, int[]> m_dicEquipSlotNumbers = MakeSlots();

    /// <summary>Returns the slots into which this type of equipment fits.</summary>
    public static IReadOnlyList<int> GetListTargetSlotIndex(EquipType_e e) => m_dicEquipSlotNumbers.GetValueOrDefault(e) ?? [];

    /// <summary>
    /// Returns one of the slots for this type of equipment; -1 if there is none. For plates, <paramref name="nIndex"/> is the index of the plate page.
    /// </summary>
    public static int GetEquipSlotIndex(EquipType_e e, int nIndex) =>
        m_dicEquipSlotNumbers.TryGetValue(e, out int[]? slots) && (uint)nIndex < (uint)slots.Length ? slots[nIndex] : -1;

    /// <summary>Returns the slot in which the item is worn; -1 if it isn't worn.</summary>
    public static int GetTargetEquippedKey(long lDbID, IReadOnlyDictionary<int, long> worn)
    {
        // Lists call this for each visible item, so the loop avoids allocations.
        IReadOnlyList<int> slots = ItemManager.GetItemMeta(lDbID) is { } item ? GetListTargetSlotIndex(item.Equip_type) : [];
        for (int i = 0; i < slots.Count; i++)
            if (worn.TryGetValue(slots[i], out long id) && id == lDbID) return slots[i];
        return -1;
    }

    /// <summary>
    /// Returns the slot for a new item of this type: an empty slot or, if there is none, the slot of the weakest worn item. -1 if the type has no slot.
    /// </summary>
    public static int GetChangeableEquipSlot(EquipType_e eType, IReadOnlyDictionary<int, long> worn)
    {
        IReadOnlyList<int> slots = GetListTargetSlotIndex(eType);
        if (slots.Count == 0) return -1;
        return slots.MinBy(
            slot => ItemManager.GetElement(worn.GetValueOrDefault(slot), out Item.Element element) ? element.GetTotalCombatPower() : -1);
    }

    static Dictionary<EquipType_e, int[]> MakeSlots()
    {
        Dictionary<EquipType_e, int[]> slots = new()
        {
            [EquipType_e.Weapon] = [(int)EquipSlot_e.Weapon1, (int)EquipSlot_e.Weapon2],
            [EquipType_e.Helmet] = [(int)EquipSlot_e.Helmet],
            [EquipType_e.Armour] = [(int)EquipSlot_e.Armour],
            [EquipType_e.Shoes] = [(int)EquipSlot_e.Shoes],
            [EquipType_e.Necklace] = [(int)EquipSlot_e.Necklace],
            [EquipType_e.Ring] = [(int)EquipSlot_e.Ring1, (int)EquipSlot_e.Ring2],
            [EquipType_e.Earring] = [(int)EquipSlot_e.Earring],
            [EquipType_e.Bracelet] = [(int)EquipSlot_e.Bracelet],
        };
        IReadOnlyList<EquipType_e> places = Equip.ListPlateEquipPosition;
        foreach ((int first, EquipType_e place) in places.Select((place, i) => ((int)EquipSlot_e.BeginPlate + i, place)))
            slots[place] = [.. Enumerable.Range(0, PLATE_PAGES).Select(page => first + (places.Count * page))];
        return slots;
    }
}
