using ardo_msg_inventory;
using Ardo.Net;
using item_meta;

namespace Ardo.Items;

// Wearing plates.
public sealed partial class ItemManager
{
    /// <summary>Asks the server for this plate in its place of the present page; 0 leaves the place empty.</summary>
    public static void EquipPlate(EquipType_e place, long lDbID)
    {
        int slot = InventoryManager.GetEquipSlotIndex(place, Worn.GetNowPlatePage());
        if (slot < 0) return;
        equipInfos wanted = Worn.GetClones();
        wanted.Plate_item_db_ids[slot] = lDbID;
        NetworkManager.Instance?.cq_items_equip2(wanted, false, false);
    }
}
