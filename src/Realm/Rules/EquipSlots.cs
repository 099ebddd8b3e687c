using ardo_msg_inventory;
using Ardo.Realm.Plates;
using item_meta;

namespace Ardo.Realm.Rules;

/// <summary>The type of equipment that each slot takes.</summary>
static class EquipSlots
{
    static readonly Dictionary<int, EquipType_e> s_all = new()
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

    /// <summary>All slots except those for skill plates.</summary>
    public static IEnumerable<int> Gear => s_all.Keys;

    public static bool Fits(int slot, item_data item) =>
        item.Equip_type != 0 && (PlateSlots.Is(slot) ? PlateSlots.TypeOf(slot) : s_all.GetValueOrDefault(slot)) == item.Equip_type;

    /// <summary>Reads item IDs by slot from the client's record.</summary>
    public static Dictionary<int, long> Read(equipInfos? info) => (info?.Item_db_ids ?? []).Where(e => !PlateSlots.Is(e.Key))
        .Concat((info?.Plate_item_db_ids ?? []).Where(e => PlateSlots.Is(e.Key))).Where(e => e.Value != 0).ToDictionary();

    /// <summary>Whether an item is in two slots, which isn't allowed. Only skill plates may be worn on several pages at once.</summary>
    public static bool IsTwice(Dictionary<int, long> worn) =>
        worn.Where(e => !PlateSlots.Is(e.Key)).Select(e => e.Value).Distinct().Count() < worn.Keys.Count(slot => !PlateSlots.Is(slot));

    public static equipInfos Info(Dictionary<int, long> worn) => new()
    {
        Item_db_ids = worn.Where(e => !PlateSlots.Is(e.Key)).ToDictionary(), Plate_item_db_ids = worn.Where(e => PlateSlots.Is(e.Key)).ToDictionary(),
    };

    /// <summary>Returns the first free slot for the item; null if it isn't equipment or all its slots are taken.</summary>
    public static int? FreeFor(item_data item, IReadOnlyDictionary<int, long> worn) =>
        s_all.Keys.Where(s => Fits(s, item) && worn.GetValueOrDefault(s) == 0).Select(s => (int?)s).FirstOrDefault();
}
