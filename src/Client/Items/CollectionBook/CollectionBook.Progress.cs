using Ardo.Badges;
using Ardo.Data;
using ardo_msg_define;
using collectionbook_meta;
using item_meta;

namespace Ardo.Items;

// The player's progress in the collection book, and the rewards for it.
public sealed partial class CollectionBook
{
    readonly List<int> m_newItems = [];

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

    /// <summary>Updates the badge of an item, which shows that the item can be registered. Locked and worn items can't be registered.</summary>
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

    /// <summary>Whether the collection book has an entry for this item that isn't registered yet.</summary>
    public bool IsNoticeItem(int nItemMetaId) => Entry(nItemMetaId) is { bAdded: false };

    public bool IsNewCollectionItem(long itemDbId) => ItemManager.GetItemMeta(itemDbId) is { } item && m_newItems.Contains(item.Meta_id);

    public void RemoveNewCollectionItem(long itemDbId)
    {
        if (ItemManager.GetItemMeta(itemDbId) is { } item) m_newItems.Remove(item.Meta_id);
    }

    /// <summary>Marks an item as registered and updates its collection, sets and badges.</summary>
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

    /// <summary>Handles an update from the server about an item of a collection: marks the item as found and removes its badge.</summary>
    public void UpdateAddedItems(int nCollectionMetaId, int nItemMetaId)
    {
        int index = GetCollectionIndex(nCollectionMetaId);
        m_ItemsDic.GetValueOrDefault(index)?.Find(nItemMetaId)?.SetFound(true);
        if (index > 0) BadgeManager.Instance.RemoveBadge(GetItemBadgeType(index), nItemMetaId);
    }

    /// <summary>Applies the state of the sets from the server. Sets for other classes aren't in the book and are ignored.</summary>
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

    /// <summary>Marks the reward of a set as taken.</summary>
    public void UpdateCollectionReward(int nCollectionMetaId)
    {
        if (MetaTable.Instance.Get<collectionbook_data>(nCollectionMetaId) is not { } row) return;
        FindSet(nCollectionMetaId)?.SetReceived(true);
        BadgeManager.Instance.RemoveBadge(GetSetBadgeType(row.Category), nCollectionMetaId);
    }

    /// <summary>Stores up to which step the player has taken the rewards of a collection.</summary>
    public void SetConductRewardStep(int nConductMetaId, int nStep)
    {
        if (Reward(nConductMetaId) is { rewardData: not null } reward) reward.CompleteReward(nStep);
    }

    /// <summary>Stores that the player has just taken a collection's rewards up to this step, and removes their badge.</summary>
    public void UpdateStepReward(int nConductMetaId, int nStep)
    {
        if (Reward(nConductMetaId) is not { } reward) return;
        reward.CompleteReward(nStep);
        BadgeManager.Instance.RemoveBadge(GetItemBadgeType(reward.CollectionIndex), 1);
    }

    /// <summary>Returns the last step whose reward was taken; -1 if the collection has no such rewards.</summary>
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

    /// <summary>Updates the sets that contain this item. Only the server marks a set as complete; the client can only mark it as incomplete.</summary>
    void UpdateSet(bookcategory_e category, FoundItem entry)
    {
        foreach (SetData set in GetSetDataByType(category))
        {
            if (set.setList.Contains(entry) && set.setList.Any(item => !item.bAdded)) set.SetComplete(false);
            Mark(category, set);
        }
    }
}
