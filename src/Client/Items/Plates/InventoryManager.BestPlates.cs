using ardo_msg_inventory;
using Ardo.Data;
using Ardo.Ui;
using item_meta;

namespace Ardo.Items;

// Finds the best plates for the active plate page.
public sealed partial class InventoryManager
{
    const int BEST_PLATES_ALREADY = 50967;

    /// <summary>Whether no plate in the inventory is better than the worn ones.</summary>
    public static bool IsBestPlate => CollectBestPlates().Count == 0;

    /// <summary>Proposes the best plates, or tells the player that they are worn already.</summary>
    public static void EquipBestPlate()
    {
        Dictionary<int, long> best = CollectBestPlates();
        if (best.Count == 0)
        {
            InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(BEST_PLATES_ALREADY));
            return;
        }
        equipInfos wanted = DataManager.Instance.Access<Equip>().GetClones();
        foreach ((int slot, long plate) in best) wanted.Plate_item_db_ids[slot] = plate;
        UIManager.Instance?.Open<PlateUI_Popup_AutoEquip, PlateUI_Popup_AutoEquip.Param>(eUI_TYPE.EquipAutoPlate, new(wanted));
    }

    /// <summary>Returns the plates that are better than the worn ones, by slot.</summary>
    static Dictionary<int, long> CollectBestPlates()
    {
        Dictionary<int, long> best = [];
        int page = DataManager.Instance.Access<Equip>().GetNowPlatePage();
        foreach (EquipType_e place in Equip.ListPlateEquipPosition)
        {
            long first = Bag.GetLinkedListEquipAbleBox((int)place).FirstOrDefault(box => ItemManager.GetElement(box.lDbID, out _))?.lDbID ?? 0;
            if (first != 0 && PlateValues.EquippedAt(place).DbId != first) best[GetEquipSlotIndex(place, page)] = first;
        }
        return best;
    }
}
