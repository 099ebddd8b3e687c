using Ardo.Badges;
using Ardo.Data;
using ardo_msg_define;
using collectionbook_meta;
using item_meta;

namespace Ardo.Items;

// What the player finds and registers, and the rewards for it.
public sealed partial class CollectionBook
{
    readonly List<int> m_newItems = [];

    /// <summary>The player has got an item.</summary>
    public void SetFoundItem(long itemDbID)
    {
        if (!ItemManager.GetElement(itemDbID, out Item.Element element) || element.Count <= 0
            || Entry(element.MetaId) is not { bAdded: false } entry)
            return;
        entry.SetFound(true);
        if (!element.IsEquipped) m_newItems.Add(element.MetaId);
    }

    public void SetFoundItemMetaId(int nItemMetaId)
    {
        if (MetaTable.Instance.Get<item_data>(nItemMetaId) is null) Debug.LogError($"item_meta_id:{nItemMetaId}");
        if (Entry(nItemMetaId) is not { bAdded: false } entry) return;
        entry.SetFound(true);
        m_newItems.Add(nItemMetaId);
    }

    /// <summary>Marks an item that could be registered: one that is neither locked nor worn.</summary>
    public void UpdateCollectionItemBadge(int nMetaID, Item.eCHANGE_TYPE eChangeType)
    {
        if (Entry(nMetaID) is not { bAdded: false } entry) return;
        List<long> held = DataManager.Instance.Access<Inventory>().GetItemDbIdsFromItemMetaId(nMetaID);
        eBadgeType badge = ItemBadge(nMetaID);
        if (held.Exists(id => ItemManager.GetElement(id, out Item.Element element) && element is { Lock: false, IsEquipped: false }))
        {
            BadgeManager.Instance.AddBadgeData(badge, BadgeManager.GetCollectionParentBadge(badge), nMetaID);
            return;
        }
        if (held.Count == 0) entry.SetFound(false);
        BadgeManager.Instance.RemoveBadge(badge, nMetaID);
    }

    /// <summary>The book has a place for it that is still empty.</summary>
    public bool IsNoticeItem(int nItemMetaId) => Entry(nItemMetaId) is { bAdded: false };

    public bool IsNewCollectionItem(long itemDbId) => ItemManager.GetItemMeta(itemDbId) is { } item && m_newItems.Contains(item.Meta_id);

    public void RemoveNewCollectionItem(long itemDbId)
    {
        if (ItemManager.GetItemMeta(itemDbId) is { } item) m_newItems.Remove(item.Meta_id);
    }

    /// <summary>An item is registered.</summary>
    public void SetAddedItem(int nItemMetaId)
    {
        if (MetaTable.Instance.Get<item_data>(nItemMetaId) is not { } item || GetItemDataByItemMeta(item) is not { } page
            || page.Find(nItemMetaId) is not { } entry)
            return;
        entry.SetAdded();
        page.collectionReward.CompleteCount = page.itemList.Count(other => other.bAdded);
        page.collectionReward.SetRewardStep();
        UpdateSet(GetCollectionCategory(item), entry);
        m_newItems.Remove(nItemMetaId);
        BadgeManager.Instance.RemoveBadge(ItemBadge(nItemMetaId), nItemMetaId);
    }

    public void SetAddedItems(IEnumerable<int> items)
    {
        foreach (int id in items) SetAddedItem(id);
    }

    /// <summary>Somebody else has filled a place; the player can see what is open.</summary>
    public void UpdateAddedItems(int nCollectionMetaId, int nItemMetaId)
    {
        int index = GetCollectionIndex(nCollectionMetaId);
        m_ItemsDic.GetValueOrDefault(index)?.Find(nItemMetaId)?.SetFound(true);
        if (index > 0) BadgeManager.Instance.RemoveBadge(GetItemBadgeType(index), nItemMetaId);
    }

    /// <summary>Takes over what the server tells about sets; what the book doesn't have is for other classes.</summary>
    public void SetAddedSets(bookcategory_e eCategory, IEnumerable<collection_info> infos)
    {
        foreach (collection_info info in infos)
        {
            if (FindSet(info.Collection_meta_id) is not { } set) continue;
            Take(set, info);
            Mark(eCategory, set);
        }
    }

    public void UpdateAddedSets(int nCollectionMetaId, collection_info info)
    {
        if (FindSet(nCollectionMetaId, info.Collection_meta_id) is not { } set) return;
        foreach (FoundItem item in set.setList.Where(item => info.Collections?.Contains(item.nItemMetaId) == true)) item.SetFound(true);
        Take(set, info);
    }

    /// <summary>The reward of a set was taken.</summary>
    public void UpdateCollectionReward(int nCollectionMetaId)
    {
        if (MetaTable.Instance.Get<collectionbook_data>(nCollectionMetaId) is not { } row) return;
        FindSet(nCollectionMetaId)?.SetReceived(true);
        BadgeManager.Instance.RemoveBadge(GetSetBadgeType(row.Category), nCollectionMetaId);
    }

    /// <summary>The rewards on the way through a collection were taken up to this step.</summary>
    public void SetConductRewardStep(int nConductMetaId, int nStep)
    {
        if (Reward(nConductMetaId) is { rewardData: not null } reward) reward.CompleteReward(nStep);
    }

    /// <summary>The same for a reward that was taken just now, whose dot goes.</summary>
    public void UpdateStepReward(int nConductMetaId, int nStep)
    {
        if (Reward(nConductMetaId) is not { } reward) return;
        reward.CompleteReward(nStep);
        BadgeManager.Instance.RemoveBadge(GetItemBadgeType(reward.CollectionIndex), 1);
    }

    /// <summary>-1 for a collection without such rewards.</summary>
    public int GetCompleteRewardStep(int nConductMetaId) =>
        Reward(nConductMetaId) is { rewardData: not null } reward ? reward.RewardCompleteStep : -1;

    SetData? FindSet(int id) => FindSet(id, id);

    SetData? FindSet(int beside, int id) => m_SetsDic.GetValueOrDefault(GetCollectionIndex(beside))?.Find(set => set.nCollectionId == id);

    CollectionReward? Reward(int id) => m_ItemsDic.GetValueOrDefault(GetCollectionIndex(id))?.collectionReward;

    static void Take(SetData set, collection_info info)
    {
        set.SetComplete(info.Is_complete);
        set.SetReceived(info.Is_recv_reward);
    }

    static void Mark(bookcategory_e category, SetData set)
    {
        if (set is { bComplete: true, bReceived: false }) BadgeManager.Instance.AddBadgeData(GetSetBadgeType(category), set.nCollectionId);
    }

    /// <summary>Only the server completes a set; here one can only turn out to be incomplete.</summary>
    void UpdateSet(bookcategory_e category, FoundItem entry)
    {
        foreach (SetData set in GetSetDataByType(category))
        {
            if (set.setList.Contains(entry) && set.setList.Any(item => !item.bAdded)) set.SetComplete(false);
            Mark(category, set);
        }
    }
}
