using ardo_define;
using ardo_msg_define;
using Ardo.Combat;
using Ardo.Wire;
using character_meta;
using collectionbook_meta;
using item_meta;
using rewardstep_meta;

namespace Ardo.Data;

public class CollectionBookTests : GameHost
{
    const int SWORD = 1, BOW = 2, HELMET = 3, RING = 4, FISH = 5, SET = 60;

    readonly CollectionBook m_Book;
    readonly Item m_Items = DataManager.Instance.Access<Item>();

    public CollectionBookTests()
    {
        MetaTable tables = MetaTable.Instance;
        tables.Visit(new Dictionary<int, character_data> { [1] = new() { Meta_id = 1, JobType = JobType_e.Warrior } });
        tables.Visit(new Dictionary<int, item_data>
        {
            [SWORD] = new() { Meta_id = SWORD, Item_type = ItemType_e.EquipNormal, Equip_type = EquipType_e.Weapon, JobType = JobType_e.Warrior },
            [BOW] = new() { Meta_id = BOW, Item_type = ItemType_e.EquipNormal, Equip_type = EquipType_e.Weapon, JobType = JobType_e.Archer },
            [HELMET] = new() { Meta_id = HELMET, Item_type = ItemType_e.EquipNormal, Equip_type = EquipType_e.Helmet, JobType = JobType_e.Warrior },
            [RING] = new() { Meta_id = RING, Equip_type = EquipType_e.Ring },
            [FISH] = new() { Meta_id = FISH, Item_type = ItemType_e.Fish },
        });
        tables.Visit(new Dictionary<int, rewardstep_data> { [1] = new() { Meta_id = 1, Step_list = [.. new[] { 1, 3, 5, 7, 10 }.Select(count => new step_info { Complete_count = count })] } });
        tables.Visit(new Dictionary<int, collectionbook_data>
        {
            [10] = new() { Meta_id = 10, Category = bookcategory_e.Equipment, Type = collectionType_e.Normal, Item_list = [BOW, 4711, SWORD], Reward_meta_id = 1 },
            [11] = new() { Meta_id = 11, Category = bookcategory_e.Equipment, Type = collectionType_e.Normal, Item_list = [HELMET] },
            [50] = new() { Meta_id = 50, Category = bookcategory_e.Fish, Type = collectionType_e.Normal, Item_list = [FISH] },
            [SET] = new() { Meta_id = SET, Category = bookcategory_e.Equipment, Type = collectionType_e.Set, Job = JobType_e.Warrior, Setitem_list = [SWORD, HELMET] },
            [61] = new() { Meta_id = 61, Category = bookcategory_e.Equipment, Type = collectionType_e.Set, Job = JobType_e.Archer, Setitem_list = [BOW] },
        });
        DataManager.Instance.Player = new PlayerUnit { [SyncVar.UNIT_LEVEL] = 1 };
        m_Book = DataManager.Instance.Access<CollectionBook>();
    }

    [Fact]
    public void TheBookIsMadeForTheClass()
    {
        Assert.Equal([(1, SWORD)], m_Book.GetItemDataByType(bookcategory_e.Equipment, 0)!.itemList.Select(item => (item.nOrder, item.nItemMetaId)));
        Assert.Equal([SET], m_Book.GetSetDataByType(bookcategory_e.Equipment).Select(set => set.nCollectionId));
        Assert.Equal(
            [1000, 1001, 6000, 1005, -1, 2002, 6001],
            [m_Book.GetCollectionIndex(10), m_Book.GetCollectionIndex(11), m_Book.GetCollectionIndex(50), m_Book.GetCollectionIndex(SET), m_Book.GetCollectionIndex(99),
                CollectionBook.GetCollectionIndex(bookcategory_e.Plate, bSet: true), CollectionBook.GetCollectionIndex(bookcategory_e.Fish, bSet: true)]);
    }

    [Fact]
    public void WhatLiesInTheBagCanBeRegistered()
    {
        m_Items.InsertElement(new() { Item_db_id = 7, Item_meta_id = SWORD, Item_count = 1 }, bNew: true);
        m_Book.SetFoundItem(7);
        Assert.Equal([(long)SWORD], BadgeManager.Instance.GetBadgeIds(eBadgeType.MenuCollectionBook));
        Assert.True(m_Book.IsNewCollectionItem(7));
        m_Items.UpdateElement(new() { Item_db_id = 7, Item_meta_id = SWORD, Item_count = 1, Is_lock = true });
        Assert.Empty(BadgeManager.Instance.GetBadgeIds(eBadgeType.MenuCollectionBook));
        Assert.True(Entry(SWORD).bFound);
        m_Items.RemoveElement(7);
        Assert.False(Entry(SWORD).bFound);
    }

    [Fact]
    public void RegisteringEarnsStepsAndTheServerCompletesSets()
    {
        m_Book.SetAddedItem(SWORD);
        m_Book.SetAddedItem(SWORD);
        CollectionBook.CollectionReward reward = m_Book.GetItemDataByType(bookcategory_e.Equipment, 0)!.collectionReward;
        Assert.Equal((1, 1, true), (reward.CompleteCount, reward.RewardStep, reward.IsReward()));
        m_Book.SetConductRewardStep(10, 1);
        Assert.Equal((1, -1, false), (m_Book.GetCompleteRewardStep(10), m_Book.GetCompleteRewardStep(11), reward.IsReward()));
        m_Book.SetAddedSets(bookcategory_e.Equipment, [new() { Collection_meta_id = SET, Is_complete = true }, new() { Collection_meta_id = 61, Is_complete = true }]);
        Assert.Equal([(long)SET], BadgeManager.Instance.GetBadgeIdsOnlyMine(eBadgeType.MenuCollectionBookEquipmentSet));
        m_Book.UpdateCollectionReward(SET);
        Assert.Empty(BadgeManager.Instance.GetBadgeIds(eBadgeType.MenuCollectionBook));
    }

    CollectionBook.FoundItem Entry(int item) => m_Book.GetItemDataByItemMeta(MetaTable.Instance.Get<item_data>(item)!)!.Find(item)!;
}
