using item_meta;

namespace Ardo.Realm.Rules;

/// <summary>Which slot takes which kind of equipment.</summary>
internal static class EquipSlots
{
    private static readonly Dictionary<int, EquipType_e> s_all = new()
    {
        [(int)EquipSlot_e.Weapon1] = EquipType_e.Weapon,
        [(int)EquipSlot_e.Weapon2] = EquipType_e.Weapon,
        [(int)EquipSlot_e.Helmet] = EquipType_e.Helmet,
        [(int)EquipSlot_e.Armour] = EquipType_e.Armour,
        [(int)EquipSlot_e.Shoes] = EquipType_e.Shoes,
        [(int)EquipSlot_e.Necklace] = EquipType_e.Necklace,
        [(int)EquipSlot_e.Ring1] = EquipType_e.Ring,
        [(int)EquipSlot_e.Ring2] = EquipType_e.Ring,
        [(int)EquipSlot_e.Earring] = EquipType_e.Earring,
        [(int)EquipSlot_e.Bracelet] = EquipType_e.Bracelet,
    };

    public static bool Fits(int slot, item_data item) => s_all.GetValueOrDefault(slot) == item.Equip_type && item.Equip_type != 0;

    /// <summary>The first free slot for the item; null when it is no equipment or all are taken.</summary>
    public static int? FreeFor(item_data item, IReadOnlyDictionary<int, long> worn) =>
        s_all.Keys.Where(s => Fits(s, item) && worn.GetValueOrDefault(s) == 0).Select(s => (int?)s).FirstOrDefault();
}
