using ardo_msg_inventory;
using Ardo.Net;
using item_meta;

namespace Ardo.Items;

// Equipping plates.
public sealed partial class ItemManager
{
    /// <summary>Requests to equip a plate in its slot on the active page; 0 empties the slot.</summary>
    public static void EquipPlate(EquipType_e place, long lDbID)
    {
        int slot = InventoryManager.GetEquipSlotIndex(place, Worn.GetNowPlatePage());
        if (slot < 0) return;
        equipInfos wanted = Worn.GetClones();
        wanted.Plate_item_db_ids[slot] = lDbID;
        NetworkManager.Instance?.cq_items_equip2(wanted, false, false);
    }
}
