/*
 * Applies the server's answers to the local items and then notifies the windows. The handlers for
 * fabricating and awakening first reduce the consumed materials, then raise an event on the
 * changed item and update the inventory; the two for grinding only send a message.
 */
using ardo_msg_inventory;
using Ardo.Data;
using Ardo.Net;

namespace Ardo.Items;

/// <summary>Handles the server's responses when socket items are changed.</summary>
sealed class SocketsReceiver : FeatureReceiver
{
    void sa_item_fabricating(sa_item_fabricating answer)
    {
        MessageSender.Instance.GuideResume();
        // The answer holds the remaining count, but Decrease takes the difference: 5 held and 3
        // remaining removes 2. A material no longer found is skipped.
        if (ItemManager.GetElement(answer.Material_item_db_id, out Item.Element material))
            ItemManager.Instance.Decrease(answer.Material_item_db_id, material.Count - answer.Remain_material_item_count, bUsePotion: false);
        ItemManager.ExecuteEvent(answer.Item_db_id, new Item.GrowGradeParam(answer.New_item_meta_id));
        InventoryManager.Instance.UpdateEquipBox([answer.Item_db_id]);
    }

    void sa_socketitem_awaken(sa_socketitem_awaken answer)
    {
        // Here ItemCount is passed on directly as the amount to remove; a null list counts as
        // empty.
        foreach (Material_Item_Info material in answer.Material_iteminfos ?? [])
            ItemManager.Instance.Decrease(material.Itemdbid, material.ItemCount, bUsePotion: false);
        ItemManager.ExecuteEvent(answer.Item_db_id, new Item.AwakenParam(answer.Awaken_itemset_meta_id));
        InventoryManager.SendUpdateItemList(0);
    }

    /// <summary>Shows the result. The new random options have already arrived with the item's data.</summary>
    void sa_grind(sa_grind answer) => MessageSender.Instance.SocketShowResult();

    void sa_grind_option(sa_grind_option answer) => MessageSender.Instance.SocketUpgradeComplete();
}
