using Ardo.Data;
using Ardo.Ui;
using ardo_msg_inventory;

namespace Ardo.Items;

// Equips the best items in the inventory.
public sealed partial class InventoryManager
{
    const int NOTHING_BETTER = 22501;

    /// <summary>Opens a window that proposes the best equipment, or tells the player that it is worn already.</summary>
    public void EquipBest()
    {
        equipInfos wanted = CollectBestItems();
        IReadOnlyDictionary<int, long> worn = DataManager.Instance.Access<Equip>().IeDicEquipDbIDs;
        if (wanted.Item_db_ids.All(place => worn.GetValueOrDefault(place.Key) == place.Value))
            InGameNoticeUI.ShowFeedbackMessage(LocalizeText.Translation(NOTHING_BETTER));
        else UIManager.Instance?.Open<EquipAutoUI, EquipAutoUI.Param>(eUI_TYPE.EquipAuto, new EquipAutoUI.EquipParam(wanted));
    }
}
