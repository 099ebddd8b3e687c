/*
 * Checks the collection book: which entries it holds for a class, which page and badge a
 * collection or item belongs to, and how finds, registrations and rewards change both. The
 * constructor fills the tables and sets the player before it first asks for the book, and the
 * tests share that setup. Items enter through the Item model, through calls on the book or as
 * server messages. The results are read from the book and from BadgeManager. Db ids (7) name a
 * single owned item, while meta ids (the constants) name its kind.
 */
using Ardo.Badges;
using Ardo.Items;
using Ardo.Wire;
using ardo_define;
using ardo_msg_define;
using character_meta;
using collectionbook_meta;
using item_meta;
using rewardstep_meta;

namespace Ardo.Data;

public class CollectionBookTests : GameHost
{
    const int SWORD = 1, BOW = 2, HELMET = 3, RING = 4, FISH = 5, SET = 60;

    readonly CollectionBook m_Book;
    /// <summary>
    /// C# runs a field initializer before the base constructor, so this model is fetched before
    /// GameHost's constructor body and before the tables below are filled. It has to stay the same
    /// model the book works with.
    /// </summary>
    readonly Item m_Items = DataManager.Instance.Access<Item>();

    public CollectionBookTests()
    {
        // Tables and player come first and the book last, because its content depends on both:
        // lists are cut down to the items that exist and suit the warrior. A row that a test adds
        // later may come too late for the book.
        MetaTable tables = MetaTable.Instance;
        tables.With(
            new character_data { Meta_id = 1, JobType = JobType_e.Warrior },
            new item_data { Meta_id = SWORD, Item_type = ItemType_e.EquipNormal, Equip_type = EquipType_e.Weapon, JobType = JobType_e.Warrior },
            new item_data { Meta_id = BOW, Item_type = ItemType_e.EquipNormal, Equip_type = EquipType_e.Weapon, JobType = JobType_e.Archer },
            new item_data { Meta_id = HELMET, Item_type = ItemType_e.EquipNormal, Equip_type = EquipType_e.Helmet, JobType = JobType_e.Warrior },
            new item_data { Meta_id = RING, Equip_type = EquipType_e.Ring },
            new item_data { Meta_id = FISH, Item_type = ItemType_e.Fish },
            new rewardstep_data { Meta_id = 1, Step_list = [.. new[] { 1, 3, 5, 7, 10 }.Select(count => new step_info { Complete_count = count })] },
            new collectionbook_data
            {
                Meta_id = 10, Category = bookcategory_e.Equipment, Type = collectionType_e.Normal, Item_list = [BOW, 4711, SWORD], Reward_meta_id = 1,
            },
            new collectionbook_data { Meta_id = 11, Category = bookcategory_e.Equipment, Type = collectionType_e.Normal, Item_list = [HELMET] },
            new collectionbook_data { Meta_id = 50, Category = bookcategory_e.Fish, Type = collectionType_e.Normal, Item_list = [FISH] },
            new collectionbook_data
            {
                Meta_id = SET, Category = bookcategory_e.Equipment, Type = collectionType_e.Set, Job = JobType_e.Warrior, Setitem_list = [SWORD, HELMET],
            },
            new collectionbook_data
            {
                Meta_id = 61, Category = bookcategory_e.Equipment, Type = collectionType_e.Set, Job = JobType_e.Archer, Setitem_list = [BOW],
            });
        DataManager.Instance.Player = new FakePlayerUnit { [SyncVar.UNIT_LEVEL] = 1 };
        m_Book = DataManager.Instance.Access<CollectionBook>();
    }

    /// <summary>
    /// Collection 10 lists BOW, 4711 and SWORD. The bow is for archers and 4711 has no item row, so
    /// only the sword is left, and its order is 1 because dropped items leave no gap. Set 61 is
    /// missing as it belongs to the archer.
    /// </summary>
    [Fact]
    public void TheBookIsMadeForTheClass()
    {
        Assert.Equal([(1, SWORD)],
            m_Book.GetItemDataByType(bookcategory_e.Equipment, 0)!.itemList.Select(item => (item.nOrder, item.nItemMetaId)));
        Assert.Equal([SET], m_Book.GetSetDataByType(bookcategory_e.Equipment).Select(set => set.nCollectionId));
        // An index is the category number times 1000 plus the page. The weapon list is page 0 of
        // equipment (1000), the helmet list page 1 (1001), and the sets follow the item pages
        // (1005). An unknown collection gives -1.
        Assert.Equal(
            [1000, 1001, 6000, 1005, -1, 2002, 6001],
            [m_Book.GetCollectionIndex(10), m_Book.GetCollectionIndex(11), m_Book.GetCollectionIndex(50), m_Book.GetCollectionIndex(SET),
            m_Book.GetCollectionIndex(99),
                CollectionBook.GetCollectionIndex(bookcategory_e.Plate, bSet: true),
                    CollectionBook.GetCollectionIndex(bookcategory_e.Fish, bSet: true)]);
    }

    /// <summary>
    /// SetFoundItem and IsNewCollectionItem take the db id 7, but the badge carries the meta id of
    /// the sword.
    /// </summary>
    [Fact]
    public void WhatLiesInTheBagCanBeRegistered()
    {
        m_Items.InsertElement(new() { Item_db_id = 7, Item_meta_id = SWORD, Item_count = 1 }, bNew: true);
        m_Book.SetFoundItem(7);
        Assert.Equal([(long)SWORD], BadgeManager.Instance.GetBadgeIds(eBadgeType.MenuCollectionBook));
        Assert.True(m_Book.IsNewCollectionItem(7));
        // A locked item can't be registered, so its dot goes, yet it still counts as found. Only
        // when it leaves the bag does bFound turn false.
        m_Items.UpdateElement(new() { Item_db_id = 7, Item_meta_id = SWORD, Item_count = 1, Is_lock = true });
        Assert.Empty(BadgeManager.Instance.GetBadgeIds(eBadgeType.MenuCollectionBook));
        Assert.True(Entry(SWORD).bFound);
        m_Items.RemoveElement(7);
        Assert.False(Entry(SWORD).bFound);
    }

    /// <summary>
    /// Registering the same item twice counts once. One entry reaches the first step, which needs a
    /// count of 1, so RewardStep is 1 and a reward is open. The reward object is fetched once and
    /// has to follow later changes, as IsReward is read from it again after the step is taken.
    /// </summary>
    [Fact]
    public void RegisteringEarnsStepsAndTheServerCompletesSets()
    {
        m_Book.SetAddedItem(SWORD);
        m_Book.SetAddedItem(SWORD);
        CollectionBook.CollectionReward reward = m_Book.GetItemDataByType(bookcategory_e.Equipment, 0)!.collectionReward;
        Assert.Equal((1, 1, true), (reward.CompleteCount, reward.RewardStep, reward.IsReward()));
        m_Book.SetConductRewardStep(10, 1);
        Assert.Equal((1, -1, false), (m_Book.GetCompleteRewardStep(10), m_Book.GetCompleteRewardStep(11), reward.IsReward()));
        // The server reports both sets as complete, but 61 is not in the warrior's book and must
        // not leave a dot. The badge id is the collection id, and UpdateCollectionReward takes it
        // away.
        m_Book.SetAddedSets(bookcategory_e.Equipment,
            [new() { Collection_meta_id = SET, Is_complete = true }, new() { Collection_meta_id = 61, Is_complete = true }]);
        Assert.Equal([(long)SET], BadgeManager.Instance.GetBadgeIdsOnlyMine(eBadgeType.MenuCollectionBookEquipmentSet));
        m_Book.UpdateCollectionReward(SET);
        Assert.Empty(BadgeManager.Instance.GetBadgeIds(eBadgeType.MenuCollectionBook));
    }

    /// <summary>
    /// The sets page comes right after the item pages, so equipment has five item pages (1000 to
    /// 1004) and plates two (2000 and 2001). Badge numbers go up by 1000 per page: for category 2
    /// the children are 3121000, 3122000 and 3123000, the last one for the sets.
    /// </summary>
    [Theory]
    [InlineData(1, 1000, 1005, 3111000, 3116000)]
    [InlineData(2, 2000, 2002, 3121000, 3123000)]
    [InlineData(3, 3000, 3001, 3131000, 3132000)]
    [InlineData(4, 4000, 4001, 3141000, 3142000)]
    [InlineData(5, 5000, 5001, 3151000, 3152000)]
    [InlineData(6, 6000, 6001, 3161000, 3162000)]
    [InlineData(7, 7000, 7001, 3171000, 3172000)]
    public void ACategoryHasItsPagesAndDots(int number, int page, int sets, int pageDot, int setDot)
    {
        bookcategory_e category = (bookcategory_e)number;
        Assert.Equal((page, sets),
            (CollectionBook.GetCollectionIndex(category, bSet: false), CollectionBook.GetCollectionIndex(category, bSet: true)));
        Assert.Equal((pageDot, setDot), ((int)CollectionBook.GetItemBadgeType(page), (int)CollectionBook.GetSetBadgeType(category)));
        Assert.Equal(
            Enumerable.Range(0, sets - page + 1).Select(i => pageDot + (1000 * i)),
            BadgeManager.Instance.GetBadgeNode(BadgeManager.GetCollectionBadge(category))!.Children.Select(dot => (int)dot.BadgeType));
    }

    /// <summary>
    /// 0 and 8 lie just outside the categories 1 to 7. The literal 0 as second argument can't
    /// become a bool, so it picks the other overload than bSet does.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(8)]
    public void WhatIsNoCategoryHasNoPage(int number) => Assert.Equal(
        (0, 1), (CollectionBook.GetCollectionIndex((bookcategory_e)number, 0),
            CollectionBook.GetCollectionIndex((bookcategory_e)number, bSet: true)));

    /// <summary>
    /// The item type is looked at before the equip type: a plate goes to 2000 even with the type
    /// Weapon. Equipment finds its page by its place, although no book lists id 99. A fish needs an
    /// entry in the book, and without one it falls back to page 0 and the category Mine.
    /// </summary>
    [Theory]
    [InlineData(ItemType_e.Plate, EquipType_e.Weapon, 2000, bookcategory_e.Plate)]
    [InlineData(ItemType_e.EquipNormal, EquipType_e.Helmet, 1001, bookcategory_e.Equipment)]
    [InlineData(ItemType_e.EquipNormal, EquipType_e.Bracelet, 1004, bookcategory_e.Equipment)]
    [InlineData(ItemType_e.Fish, EquipType_e._BEGIN, 6000, bookcategory_e.Fish, FISH)]
    [InlineData(ItemType_e.Fish, EquipType_e._BEGIN, 0, bookcategory_e.Mine)]
    public void AnItemHasItsPage(ItemType_e type, EquipType_e place, int page, bookcategory_e category, int id = 99)
    {
        item_data item = new() { Meta_id = id, Item_type = type, Equip_type = place };
        Assert.Equal((page, category), (m_Book.GetCollectionIndex(item), m_Book.GetCollectionCategory(item)));
    }

    /// <summary>
    /// Inserting an item with bNew sets the dot without a call of SetFoundItem. SetNoBadge then
    /// clears the finds of the category it is given.
    /// </summary>
    [Fact]
    public void ClosingTheBookClearsTheDotsOfItsFinds()
    {
        m_Items.InsertElement(new() { Item_db_id = 7, Item_meta_id = FISH, Item_count = 1 }, bNew: true);
        Assert.Equal([(long)FISH], BadgeManager.Instance.GetBadgeIdsOnlyMine(eBadgeType.MenuCollectionBookFishingItem));
        m_Book.SetNoBadge(bookcategory_e.Fish);
        Assert.Empty(BadgeManager.Instance.GetBadgeIds(eBadgeType.MenuCollectionBook));
    }

    /// <summary>
    /// The message names the item by its db id 7, so the book has to get from there to the helmet's
    /// entry to remove the dot.
    /// </summary>
    [Fact]
    public void WhatIsPutOnLosesItsDot()
    {
        m_Items.InsertElement(new() { Item_db_id = 7, Item_meta_id = HELMET, Item_count = 1 }, bNew: true);
        FakeServerMessages.Take(new ardo_msg_inventory.sa_items_equip { Equipinfos = new() { Item_db_ids = new() { [3] = 7 } } });
        Assert.Empty(BadgeManager.Instance.GetBadgeIds(eBadgeType.MenuCollectionBook));
    }

    /// <summary>
    /// The message says Fish although collection 10 is equipment, so the collection must be found
    /// by Conduct_meta_id alone. ListRewardStep has an entry for each of the five steps, and only
    /// the first is set.
    /// </summary>
    [Fact]
    public void AStepThatIsTakenIsNoLongerOpen()
    {
        m_Book.SetAddedItem(SWORD);
        FakeServerMessages.Take(new ardo_msg_area.sa_conduct_reward { Conduct_type = ConductReward_e.Fish, Conduct_meta_id = 10, Step = 1 });
        CollectionBook.CollectionReward reward = m_Book.GetItemDataByType(bookcategory_e.Equipment, 0)!.collectionReward;
        Assert.False(reward.IsReward());
        Assert.Equal([1, 0, 0, 0, 0], reward.ListRewardStep);
    }

    /// <summary>
    /// Looks up the page by the item's row and then the entry on it. It only works for items that
    /// have a row and are in the book, otherwise it fails on null.
    /// </summary>
    CollectionBook.FoundItem Entry(int item) => m_Book.GetItemDataByItemMeta(MetaTable.Instance.Get<item_data>(item)!)!.Find(item)!;
}
