/*
 * Turns each server message into a change of the CollectionBook model, a notice for the player, or
 * both. Handlers that change the model do so before they send a client message, because
 * CollectionBookUI reacts to these messages by redrawing from the model. The step-up handler only
 * shows a notice.
 */
using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using ardo_msg_define;
using ardo_msg_inventory;
using collectionbook_meta;

namespace Ardo.Items;

/// <summary>Handles the server's messages about the collection book.</summary>
sealed class CollectionBookReceiver : FeatureReceiver
{
    const int REGISTERED = 98039, STEP_UP = 900975031, STEP_OF_PAGE = 900975032;

    void sa_collectionbook_list(sa_collectionbook_list answer)
    {
        CollectionBook book = Model<CollectionBook>();
        foreach (collectionbook_info info in answer.Collectionbooks ?? [])
        {
            // A category without registered items or sets may arrive as null and is stored as an
            // empty list.
            book.SetAddedItems(info.Normal?.Collections ?? []);
            book.SetAddedSets(info.Category, info.Sets ?? []);
        }
        MessageSender.Instance.CollectionBookUpdate();
    }

    void sa_collectionbook_add(sa_collectionbook_add answer)
    {
        Model<CollectionBook>().SetAddedItem(answer.Item_meta_id);
        // This message must precede CollectionBookUpdateItem: CollectionBookItemLayer forgets its
        // shown page on it, so the refresh that follows scrolls to the start and selects the first
        // item.
        MessageSender.Instance.CollectionBookItemAdd(answer.Item_meta_id);
        MessageSender.Instance.CollectionBookUpdateItem(answer.Item_meta_id);
        UIManager.Instance?.Close(eUI_TYPE.ItemDetail_Equip);
        InGameNoticeUI.ShowNotice(new()
        {
            NoticeType = InGameNoticeUI.eNOTICE_TYPE.Collection, Notice1 = LocalizeText.Translation(REGISTERED),
            ItemMetaId = answer.Item_meta_id,
        });
    }

    void sn_collectionbook_update(sn_collectionbook_update notice)
    {
        CollectionBook book = Model<CollectionBook>();
        book.UpdateAddedItems(notice.Collectionbook_meta_id, notice.Item_meta_id);
        foreach (collection_info info in notice.Collections ?? []) book.UpdateAddedSets(info.Collection_meta_id, info);
        // Sent once after the loop, so the window redraws with the item and all sets updated.
        MessageSender.Instance.CollectionBookUpdate();
    }

    void sn_collectionbook_stepup(sn_collectionbook_stepup notice)
    {
        // The server counts steps from 0, so Step 0 is announced as step 1.
        InGameNoticeUI.ShowNotice(new()
        {
            NoticeType = InGameNoticeUI.eNOTICE_TYPE.QuestClear,
            Notice1 = LocalizeText.Translation(STEP_UP),
            Notice2 = LocalizeText.Translation(
                STEP_OF_PAGE, Model<CollectionBook>().GetStringByMetaId(notice.Collectionbook_meta_id), notice.Step + 1),
            ItemMetaId = 1,
            UsingBBCode = true,
        });
    }

    void sa_collectionbook_recv_reward(sa_collectionbook_recv_reward answer)
    {
        Model<CollectionBook>().UpdateCollectionReward(answer.Collection_meta_id);
        MessageSender.Instance.CollectionBookRewardReceive(answer.Collection_meta_id);
        // With a full inventory the set still counts as received, but its reward isn't displayed
        // here.
        if (!InventoryManager.Instance.IsInventoryFull())
            MailRewardDirectUI.ShowRow(MetaTable.Instance.Get<collectionbook_data>(answer.Collection_meta_id)?.Reward_meta_id ?? 0);
    }
}
