/*
 * Checks the client's store of items and what depends on it: worn equipment, the bag, badges, the
 * choice of the best gear, combat power and the quick slot. The constructor fills the shared
 * MetaTable with a small set of rows, sets a level 10 player and empties the equipment. Tests then
 * put items into the store with Info or Add, place them through Equip, and ask InventoryManager or
 * ItemManager for the outcome. These managers are singletons that share this state, so a change to
 * the store or to the equipment has to come before the call that recalculates the bag.
 */
using ability_meta;
using Ardo.Badges;
using ardo_define;
using ardo_msg_inventory;
using Ardo.Items;
using Ardo.Wire;
using character_meta;
using item_meta;
using prefixsetoption_meta;
using weapon_meta;
using static Ardo.Data.Item.eCHANGE_TYPE;

namespace Ardo.Data;

public class ItemTests : GameHost
{
    /// <summary>
    /// These are IDs of item rows. The first argument of Info and the first value of each pair in
    /// Add are database IDs instead, which tell single items of the same row apart.
    /// </summary>
    const int SWORD = 1, BETTER_SWORD = 2, RING = 3, BETTER_RING = 4, POTION = 5, CAT = 6, TOO_STRONG = 7, LATER = 8, HELMET = 9, GEM = 10;

    readonly Item m_Items = DataManager.Instance.Access<Item>();
    readonly Equip m_Equip = DataManager.Instance.Access<Equip>();
    /// <summary>
    /// Pairs of an item's row ID and the kind of change, in the order in which they were reported.
    /// xUnit creates the class anew for each test case, so the list starts empty.
    /// </summary>
    readonly List<(int, Item.eCHANGE_TYPE)> m_Changes = [];

    public ItemTests()
    {
        MetaTable tables = MetaTable.Instance;
        tables.With(
            Row(SWORD, ItemType_e.EquipNormal, EquipType_e.Weapon, power: 100),
            Row(BETTER_SWORD, ItemType_e.EquipNormal, EquipType_e.Weapon, power: 200),
            Row(RING, ItemType_e.EquipNormal, EquipType_e.Ring, power: 150),
            Row(BETTER_RING, ItemType_e.EquipNormal, EquipType_e.Ring, power: 200),
            Row(POTION, ItemType_e.UsePotion, EquipType_e.PotionRecovery, power: 0),
            Row(CAT, ItemType_e.PetCat, 0, power: 0),
            Row(TOO_STRONG, ItemType_e.EquipNormal, EquipType_e.Ring, power: 900, level: 60),
            new item_data { Meta_id = LATER, Milestone = (Milestone)9 },
            Row(HELMET, ItemType_e.EquipNormal, EquipType_e.Helmet, power: 10),
            Row(GEM, ItemType_e.SocketItem, 0, power: 30));
        // Each ability row has its combat power as its ID. This lets Row use one number for both,
        // but a new power value needs a row here too.
        tables.With(new[] { 0, 10, 30, 100, 150, 200, 900 }.Select(power => new ability_data { Meta_id = power, Combat_power = power }));
        tables.With(
            new weapon_data { Meta_id = 1, Weapon_type = WeaponType_e.Longsword },
            new character_data { Meta_id = 1, JobType = JobType_e.Warrior });
        // Level 10 is below the 60 that TOO_STRONG asks for, and the bag limit of 5 is far below
        // what ALargeAccountLoadsWhole puts in.
        DataManager.Instance.Player = new FakePlayerUnit { [SyncVar.UNIT_LEVEL] = 10, [SyncVar.PC_MAX_INVENTORY_ITEM] = 5 };
        Item.AddEvent_ChangeAction((id, change) => m_Changes.Add((id, change)));
        m_Equip.SetItem(new equipInfos());
    }

    [Fact]
    public void EveryChangeIsToldOnceAndInOrder()
    {
        // The second insert has the same database ID, so it counts as an update and not as another
        // ADD. The count then goes from 6 to 4 by the decrease and to 3 by the update.
        m_Items.InsertElement(Info(10, POTION, 5), bNew: true);
        m_Items.InsertElement(Info(10, POTION, 6), bNew: true);
        Assert.True(m_Items.DecreaseElement(10, 2, bUsePotion: true));
        m_Items.UpdateElement(Info(10, POTION, 3));
        Assert.True(m_Items.GetElement(10, out Item.Element potion));
        Assert.Equal((3, false), (potion.Count, potion.IsNew));
        // A count of 0 removes the item. The update after it finds nothing to change and must not
        // bring the item back.
        m_Items.UpdateElement(Info(10, POTION, 0));
        m_Items.UpdateElement(Info(10, POTION, 4));
        // Row 4711 doesn't exist and LATER has a milestone of 9. Both inserts are expected to
        // leave no item and no report, which is why the list below ends with REMOVE.
        m_Items.InsertElement(Info(11, 4711, 1), bNew: true);
        m_Items.InsertElement(Info(12, LATER, 1), bNew: true);
        Assert.False(m_Items.RemoveElement(10));
        Assert.Equal([(POTION, ADD), (POTION, UPDATE), (POTION, UPDATE), (POTION, UPDATE), (POTION, REMOVE)], m_Changes);
        Assert.Equal(0, DataManager.Instance.Access<Inventory>().GetListInventoryCount());
    }

    [Fact]
    public void AnUpdateToAnUnknownItemChangesNothing()
    {
        m_Items.InsertElement(Info(10, POTION, 5), bNew: false);
        // The database ID is known here, but the row ID is not. The stored potion has to keep both
        // its row and its count of 5.
        m_Items.UpdateElement(Info(10, 4711, 9));
        Assert.True(m_Items.GetElement(10, out Item.Element potion));
        Assert.Equal((POTION, 5), (potion.MetaId, potion.Count));
    }

    [Theory]
    [InlineData(CAT, 4, 7)]
    [InlineData(RING, 2, 0)]
    public void OnlyPetsAndVehiclesHaveAGradeOfTheirOwn(int item, int grade, int level)
    {
        // The server's data has grade 4 and level 7 for both cases. The cat takes them over, while
        // the ring keeps grade 2 from its row and reports level 0.
        ItemInfo told = new() { Item_db_id = 1, Item_meta_id = item, Item_count = 1, Item_grade = (ItemGrade_e)4, Item_reinforce_level = 7 };
        m_Items.InsertElement(told, bNew: false);
        Assert.True(m_Items.GetElement(1, out Item.Element element));
        Assert.Equal((grade, level), (element.Grade, element.Level));
    }

    [Fact]
    public void NewItemsLightTheWayToThem()
    {
        m_Items.InsertElement(Info(10, RING, 1), bNew: true);
        BadgeManager badges = BadgeManager.Instance;
        // The badge is stored under the item's database ID and also counts in the node of the main
        // menu, which is checked next.
        Assert.Equal([10L], badges.GetBadgeIdsOnlyMine(eBadgeType.BagEquipmentItem));
        Assert.Equal(1, badges.GetBadgeNode(eBadgeType.MenuMain)!.Count.Value);
        // The count in the main menu is expected to be 0 after these three calls together; the
        // test doesn't look at the steps between them.
        InventoryManager.CheckAllItem();
        badges.ReserveBadge(eBadgeType.BagEquipmentItem, 0);
        badges.RemoveReservation();
        Assert.Equal(0, badges.GetBadgeNode(eBadgeType.MenuMain)!.Count.Value);
        // An item that was already seen lights the badge again if it arrives as new once more,
        // even though its ID is known.
        m_Items.InsertElement(Info(10, RING, 2), bNew: true);
        Assert.Equal(1, badges.GetBadgeNode(eBadgeType.MenuMain)!.Count.Value);
        m_Items.RemoveElement(10);
        Assert.Equal(0, badges.GetBadgeNode(eBadgeType.MenuMain)!.Count.Value);
    }

    [Fact]
    public void TheBestIsWhatThePlayerCanWearOnAllItsPlaces()
    {
        // The powers are 150, 150, 200 and 900. The last ring is the strongest but needs level 60,
        // so the best pair at level 10 is one of 150 and the one of 200.
        Add((1, RING), (2, RING), (3, BETTER_RING), (4, TOO_STRONG));
        m_Equip.SetItem(new equipInfos { Item_db_ids = new() { [7] = 1, [8] = 2 } });
        InventoryManager bag = InventoryManager.Instance;
        bag.UpdateEquipBox([1, 2]);
        Assert.False(bag.IsBestEquip);
        equipInfos wanted = bag.CollectBestItems();
        Assert.Equal([2L, 3L], wanted.Item_db_ids.Values.Order());
        // Wearing the proposal and updating the box must settle the matter, or the player would be
        // offered the same change again. Two of the four items are worn then, which leaves 2 in
        // the bag.
        m_Equip.SetItem(wanted);
        bag.UpdateEquipBox([1, 2, 3]);
        Assert.True(bag.IsBestEquip);
        Assert.Equal(2, InventoryManager.GetInvenCount());
        ((FakePlayerUnit)DataManager.Instance.Player!)[SyncVar.UNIT_LEVEL] = 60;
        // The player's new level 60 makes the ring of 900 wearable. This call has to look again at
        // the items that were refused before.
        bag.UpdateNoneEquipableBox();
        Assert.False(bag.IsBestEquip);
    }

    /// <summary>The best new ring takes the empty slot, the next one that of the worn ring.</summary>
    [Fact]
    public void NewItemsTakeEmptySlotsFirst()
    {
        Add((1, RING), (2, BETTER_RING), (3, BETTER_RING));
        m_Equip.SetItem(new equipInfos { Item_db_ids = new() { [7] = 1 } });
        InventoryManager.Instance.UpdateEquipBox([1]);
        // Rings 2 and 3 are equally strong, so this also fixes which goes where: 3 into the empty
        // slot 8, and 2 into slot 7 in place of the worn ring.
        Assert.Equal(new Dictionary<int, long> { [7] = 2, [8] = 3 }, InventoryManager.Instance.CollectBestItems().Item_db_ids);
        Assert.Equal([2, 3, 1], m_Items.GetSortedEnumerator().Select(item => item.DbId));
    }

    /// <summary>Two items of a set are worth 30 more together.</summary>
    [Theory]
    [InlineData(30, false)]
    [InlineData(100, true)]
    public void ABetterItemIsWornIfItIsWorthMoreThanTheSetThatItEnds(int power, bool better)
    {
        const int HAT = 20, COAT = 21, NEW_HAT = 22;
        item_data[] set =
            [Row(HAT, ItemType_e.EquipNormal, EquipType_e.Helmet, power: 10), Row(COAT, ItemType_e.EquipNormal, EquipType_e.Armour, power: 10)];
        foreach (item_data part in set) part.Prefix_type = Prefix_type_e.PVE_01;
        MetaTable.Instance.With([.. set, Row(NEW_HAT, ItemType_e.EquipNormal, EquipType_e.Helmet, power)]);
        // The old hat is worth 10 and its set bonus 30, together 40. A new hat of 30 loses against
        // that and one of 100 wins; the coat's 10 counts either way.
        MetaTable.Instance.With(new prefixsetoption_data
        {
            Meta_id = 1, Prefix_group_list = [new() { Prefix_type = Prefix_type_e.PVE_01 }], Ability_list = [new() { Set_Num = 2, Ability_meta_id = 30 }],
        });
        Add((1, HAT), (2, COAT), (3, NEW_HAT));
        m_Equip.SetItem(new equipInfos { Item_db_ids = new() { [3] = 1, [4] = 2 } });
        InventoryManager bag = InventoryManager.Instance;
        bag.UpdateEquipBox([1, 2, 3]);
        Assert.Equal((!better, better ? 3 : 1), (bag.IsBestEquip, bag.CollectBestItems().Item_db_ids[3]));
    }

    [Fact]
    public void APlateOnSeveralPagesIsMissingInTheBagOnce()
    {
        Add((1, RING), (2, BETTER_RING), (3, HELMET));
        // The same database ID stands in two plate slots. The bag must lose one item, 3 - 1 = 2,
        // and not one for each slot.
        m_Equip.SetItem(new equipInfos { Plate_item_db_ids = new() { [30] = 1, [36] = 1 } });
        Assert.Equal(2, InventoryManager.GetInvenCount());
    }

    [Fact]
    public void AnItemTakesAnEmptyPlaceOrThatOfTheWeakest()
    {
        Add((1, RING), (2, BETTER_RING));
        Assert.Equal(7, ItemManager.GetSlotIndex(EquipType_e.Ring));
        m_Equip.SetItem(7, 1);
        Assert.Equal(8, ItemManager.GetSlotIndex(EquipType_e.Ring));
        m_Equip.SetItem(8, 2);
        // With both ring slots taken, the answer is the slot of the weaker ring, 150 in slot 7
        // against 200 in slot 8.
        Assert.Equal(7, ItemManager.GetSlotIndex(EquipType_e.Ring));
        Assert.Equal(-1, ItemManager.GetSlotIndex(EquipType_e.Wing));
    }

    [Fact]
    public void WeaponsChangeHands()
    {
        m_Equip.SetItem(1, 5);
        // The values of a tuple are evaluated from left to right, so the swap has happened before
        // the two hands are read.
        Assert.Equal((0, 0, 5), (m_Equip.SwapWeapon(), m_Equip.GetWeapon(1), m_Equip.GetWeapon(2)));
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 0)]
    [InlineData(2, 1)]
    public void PlatesCountOnTheirPage(int page, int shown)
    {
        // Slot 30 is the first plate slot of the first page and slot 36 that of the second. The
        // item IDs 1 and 2 therefore show which page is in use.
        m_Equip.SetItem(new equipInfos { Plate_item_db_ids = new() { [30] = 1, [36] = 2 } });
        m_Equip.SetPlateSlotOptionList(new() { Pageno = page, Platepagecount = 2 });
        Assert.Equal((shown, shown + 1), (m_Equip.GetNowPlatePage(), m_Equip.GetEquipPlate(EquipType_e.PlateSlot1)));
        // Both plates count as equipped whichever page is shown. IsOpenPage counts from 0, so with
        // two pages 1 is open and 2 is not.
        Assert.True(m_Equip.CheckEquippedPlate(1) && m_Equip.CheckEquippedPlate(2) && m_Equip.IsOpenPage(1) && !m_Equip.IsOpenPage(2));
    }

    [Fact]
    public void AHiddenHelmetCostumeShowsTheHelmet()
    {
        Add((1, HELMET));
        m_Equip.SetItem(3, 1);
        m_Equip.SetCostumeItem(EquipType_e.Helmet, 77);
        (int item, int grade) = (0, 0);
        m_Equip.GetPartsItem(EquipType_e.Helmet, ref item, ref grade);
        Assert.Equal(77, item);
        // The setting takes away the costume, not the helmet below it. The result falls back to
        // the item in slot 3, with grade 2 from its row.
        m_Equip.DisableHelmet = true;
        m_Equip.GetPartsItem(EquipType_e.Helmet, ref item, ref grade);
        Assert.Equal((HELMET, 2), (item, grade));
    }

    [Fact]
    public void WhatIsFittedInCounts()
    {
        ItemManager.Instance.TranscendAbility = 0.05f;
        // The ring and the gem name each other in their links. The ring arrives first, so its link
        // points to an item that isn't stored yet, and the total has to find the gem later.
        m_Items.InsertElement(
            new() { Item_db_id = 1, Item_meta_id = RING, Item_count = 1, Transcend = 2, Link_item_db_id = 2 }, bNew: false);
        ItemInfo set = new() { Item_db_id = 2, Item_meta_id = GEM, Item_count = 1, Link_item_db_id = 1, Random_options = [new() { Cp = 5 }, new() { Cp = 7 }] };
        m_Items.InsertElement(set, bNew: false);
        Assert.True(m_Items.GetElement(1, out Item.Element ring) && m_Items.GetElement(2, out Item.Element gem) && gem.IsEquipped);
        // The base is 150 raised by 2 steps of 5 %, which is 165. The gem adds 30 and its random
        // options 5 + 7, so the total is 165 + 42 = 207.
        Assert.Equal((165, 207), (ring.GetBaseCombatPower(), ring.GetTotalCombatPower()));
    }

    [Fact]
    public void ALargeAccountLoadsWhole()
    {
        ItemManager.Instance.Initialize(
            1, [.. Enumerable.Range(1, 2000).Select(id => Info(id, id % 2 == 0 ? RING : POTION, 1))], new(), null, 0);
        Assert.Equal((2000, 2000, 1000), (m_Items.Count, InventoryManager.GetInvenCount(), InventoryManager.GetInventoryItemCount(RING)));
    }

    /// <summary>The server sends all items again after a reconnect. Those that were sold in the meantime are gone then.</summary>
    [Fact]
    public void OnlyItemsThatTheServerKnowsStay()
    {
        Add((1, RING), (2, POTION));
        ItemManager.Instance.Initialize(1, [Info(2, POTION, 1), Info(3, SWORD, 1)], new(), null, 0);
        // Item 1 is missing in the new list and goes, 2 stays and 3 is added.
        Assert.Equal([2, 3], m_Items.Elements.Select(item => item.DbId));
        // The last potion was drunk in the meantime, so the next potion that the player finds has to fill the quick slot again.
        ItemManager.Instance.Initialize(1, [Info(3, SWORD, 1)], new(), null, POTION);
        Assert.True(DataManager.Instance.Access<QuickSlot>().RanOut);
    }

    [Fact]
    public void AnItemThatGrowsIsCountedAsWhatItBecame()
    {
        const int BETTER_GEM = 11;
        MetaTable.Instance.With(Row(BETTER_GEM, ItemType_e.SocketItem, 0, power: 100));
        Add((1, GEM));
        // A row that doesn't exist refuses the growth, and the gem stays as it was for the next
        // call.
        Assert.False(ItemManager.ExecuteEvent(1, new Item.GrowGradeParam(4711)));
        Assert.True(ItemManager.ExecuteEvent(1, new Item.GrowGradeParam(BETTER_GEM)));
        // The counts are kept by row ID while the database ID stays 1, so growth has to take the
        // item from one count and add it to the other. The update below does the same in reverse.
        Assert.Equal((0, 1), (InventoryManager.GetInventoryItemCount(GEM), InventoryManager.GetInventoryItemCount(BETTER_GEM)));
        ItemManager.Instance.UpdateData(Info(1, GEM, 1));
        Assert.Equal((1, 0), (InventoryManager.GetInventoryItemCount(GEM), InventoryManager.GetInventoryItemCount(BETTER_GEM)));
    }

    [Fact]
    public void AnEmptyRecordHasNothing()
    {
        // A failed lookup still hands out an element. Its members have to answer with empty values
        // instead of throwing.
        Assert.False(m_Items.GetElement(1, out Item.Element none));
        Assert.Equal((0, 0, Item.eGrowNext.Full, 0), (none.MetaId, none.GetBaseCombatPower(), none.GetGrowNext(), none.OptionCount));
        Assert.False(none.IsValid || none.IsEquipped || none.TryOption(0, out _) || none.TryRandomOption(0, out _));
    }

    [Theory]
    [InlineData(EquipType_e.PlateSlot1, 30, 36, 42)]
    [InlineData(EquipType_e.PlateSlot2, 31, 37, 43)]
    [InlineData(EquipType_e.PlateSlot6, 35, 41, 47)]
    public void APlateHasAPlaceOnEachOfThreePages(EquipType_e type, params int[] slots)
    {
        // The 18 slots from 30 to 47 are three pages of six. The same plate type is 6 slots
        // further on each page, and the item in a slot has the ID 100 + slot, so slot 37 holds
        // 137.
        m_Equip.SetItem(new equipInfos { Plate_item_db_ids = Enumerable.Range(30, 18).ToDictionary(slot => slot, slot => 100L + slot) });
        Assert.Equal(slots, InventoryManager.GetListTargetSlotIndex(type));
        foreach ((int page, int slot) in slots.Index())
        {
            // SetPage counts pages from 1, but the index of the loop starts at 0.
            m_Equip.SetPage(page + 1);
            m_Equip.AddPlateSlotOptionInfo(new() { Slot = slot });
            Assert.Equal((100L + slot, slot), (m_Equip.GetEquipPlate(type), m_Equip.GetPlateSlotOptionAddInfo(type)!.Slot));
        }
    }

    static ItemInfo Info(long id, int item, int count) => new() { Item_db_id = id, Item_meta_id = item, Item_count = count };

    /// <summary>
    /// The power doubles as the ID of the ability row, so it must be one of the values that the
    /// constructor adds.
    /// </summary>
    static item_data Row(int id, ItemType_e type, EquipType_e place, int power, int level = 1) =>
        new()
        {
            Meta_id = id, Item_type = type, Equip_type = place, Basic_ability_meta_id = power, JobType = (JobType_e)99999,
            Grade = (ItemGrade_e)2, Use_limit_level = level, Extra_value = 1,
        };

    /// <summary>
    /// The items are added as already seen, so they light no badges.
    /// </summary>
    void Add(params (long Id, int Item)[] items)
    {
        foreach ((long id, int item) in items) m_Items.InsertElement(Info(id, item, 1), bNew: false);
    }
}
