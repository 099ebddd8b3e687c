/*
 * Builds, once per run, the fixed table that maps equipment slot numbers to equipment types.
 */
using item_meta;

namespace Ardo.Data;

public sealed partial class Item
{
    public static class item_metaConstants
    {
        const int FIRST_PLATE_SLOT = 30, PLATES = 6, PLATE_PAGES = 3;

        /// <summary>The equipment type for each equipment slot.</summary>
        public static readonly IReadOnlyDictionary<int, EquipType_e> s_equip_index_type = MakeSlots();

        static Dictionary<int, EquipType_e> MakeSlots()
        {
            Dictionary<int, EquipType_e> slots = new()
            {
                [1] = EquipType_e.Weapon, [2] = EquipType_e.Weapon, [3] = EquipType_e.Helmet, [4] = EquipType_e.Armour,
                [5] = EquipType_e.Shoes, [6] = EquipType_e.Necklace, [7] = EquipType_e.Ring, [8] = EquipType_e.Ring,
                [9] = EquipType_e.Earring, [10] = EquipType_e.Bracelet,
            };
            // Each page repeats the same six types: slot 30 is PlateSlot1, slot 36 (i = 6) is
            // PlateSlot1 again, and slot 47 is the last. The six enum values must stay
            // consecutive.
            for (int i = 0; i < PLATES * PLATE_PAGES; i++) slots.Add(FIRST_PLATE_SLOT + i, EquipType_e.PlateSlot1 + (i % PLATES));
            return slots;
        }
    }
}
