using Ardo.Data;
using item_meta;

namespace Ardo.Items;

// Which places there are for each kind of equipment.
public sealed partial class InventoryManager
{
    const int PLATE_PAGES = 3;

    static readonly Dictionary<EquipType_e, int[]> m_dicEquipSlotNumbers = MakeSlots();

    /// <summary>The slots that a kind of gear fits into.</summary>
    public static IReadOnlyList<int> GetListTargetSlotIndex(EquipType_e e) => m_dicEquipSlotNumbers.GetValueOrDefault(e) ?? [];

    /// <summary>The place at this position; for plates the position is the page. -1 for none.</summary>
    public static int GetEquipSlotIndex(EquipType_e e, int nIndex) =>
        m_dicEquipSlotNumbers.TryGetValue(e, out int[]? slots) && (uint)nIndex < (uint)slots.Length ? slots[nIndex] : -1;

    /// <summary>Where the item is worn; -1 for nowhere.</summary>
    public static int GetTargetEquippedKey(long lDbID, IReadOnlyDictionary<int, long> worn)
    {
        // Lists ask this for each thing that comes into sight, so it takes no memory.
        IReadOnlyList<int> slots = ItemManager.GetItemMeta(lDbID) is { } item ? GetListTargetSlotIndex(item.Equip_type) : [];
        for (int i = 0; i < slots.Count; i++)
            if (worn.TryGetValue(slots[i], out long id) && id == lDbID) return slots[i];
        return -1;
    }

    /// <summary>Where a new item goes: an empty place, or the one with the weakest item. -1 for none.</summary>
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
