/*
 * Lists gallery samples for crafting, the collection book, the farm and the windows that show
 * running orders. Show and ShowBook first call Fill, which puts a fixed set of orders, skill
 * levels and bag items into the shared data objects, and then open their window. Order builds one
 * crafting order from offsets in seconds to a common clock reading, which is also stored as the
 * server time so that the remaining times come out as written. Work that must wait until a window
 * has settled runs in the coroutines Detail and Later or through After.
 */
using Ardo.Crafts;
using Ardo.Data;
using Ardo.Items;
using Ardo.Progression;
using ardo_define;
using ardo_msg_define;
using ardo_msg_inventory;
using item_meta;
using recipe_meta;

namespace Ardo.Gallery;

/// <summary>The crafting windows in their states.</summary>
static class MakingSamples
{
    /// <summary>
    /// Recipe ids, not item ids: Order writes them to Recipe_meta_id, and the MakingResult sample
    /// looks up the recipe to find the item it makes.
    /// </summary>
    const int Sword = 11101, Draught = 40001, Necklace = 20202;

    public static IReadOnlyList<(string Name, Action<UIManager, Node> Open)> All { get; } =
    [
        ("Making", (ui, _) => Show(ui, MakingParam.eMakingType.eMakingReQuest, MakingParam.eTabPage.eBlackSmith)),
        ("Making.Potion", (ui, _) => Show(ui, MakingParam.eMakingType.eMakingReQuest, MakingParam.eTabPage.eAlchemy)),
        ("Making.Surprise", (ui, _) =>
        {
            // The recipe chosen below has 0 as its finished item, so it names no single result.
            // The ItemDetail_Making.Recipe sample shows how the possible results of such a recipe
            // are listed.
            Show(ui, MakingParam.eMakingType.eMakingReQuest, MakingParam.eTabPage.eWorkmanShip);
            ((MakingUI)ui.GetUI(eUI_TYPE.Making)!).m_PossibleItemInfo.m_Possible.Choose(recipe => recipe.Complete_item_meta_id == 0);
        }),
        ("Making.Pets", (ui, _) =>
        {
            Menus.ContentsOpenManager.Instance.OnAllContentsOpen();
            Show(ui, MakingParam.eMakingType.eMakingReQuest, MakingParam.eTabPage.eBlackSmith);
            MakingUI workshop = ui.Get<MakingUI>(eUI_TYPE.Making)!;
            // Delayed a moment so that it comes after the window's first setup, which could
            // otherwise set these two nodes again.
            workshop.After(0.1f, () => workshop.m_objMakingBuff.Active = workshop.m_makingBuffIcon.objSelect.Active = true);
        }),
        ("Making.NoBookmark", (ui, _) => Show(ui, MakingParam.eMakingType.eMakingReQuest, MakingParam.eTabPage.eBookMark)),
        ("Making.Queue", (ui, _) => Show(ui, MakingParam.eMakingType.eMakingCheck, MakingParam.eTabPage.eEnd)),
        ("Making.QueueDetail", (ui, _) =>
        {
            Show(ui, MakingParam.eMakingType.eMakingCheck, MakingParam.eTabPage.eEnd);
            ((MakingUI)ui.GetUI(eUI_TYPE.Making)!).StartRoutine(Detail(ui));
        }),
        ("Making.NotWait", (ui, _) =>
        {
            Show(ui, MakingParam.eMakingType.eMakingCheck, MakingParam.eTabPage.eEnd);
            // Index 2 exists because Fill has put three orders in place. With fewer orders there,
            // this sample would fail.
            MakingInTheMake page = ((MakingUI)ui.GetUI(eUI_TYPE.Making)!).m_MakingAdmin;
            page.Node.Active = true;
            page.m_MakingPopUp.SetMakingPopUp(MakingInTheMake.GetMakeItemList()[2]);
        }),
        ("Making.Skills", (ui, _) => Show(ui, MakingParam.eMakingType.eMakingSkilled, MakingParam.eTabPage.eEnd)),
        ("ItemDetail_Making", (ui, _) =>
        {
            Show(ui, MakingParam.eMakingType.eMakingReQuest, MakingParam.eTabPage.eBlackSmith);
            Data.World world = DataManager.Instance.Access<Data.World>();
            // Loads the world tables only if they are still empty, as another sample may have
            // loaded them already.
            if (world.WorldList.Count == 0) world.InitLoadTable();
            Items.ItemDetailInfoUI_Making.Show(MetaTable.Instance.Get<item_data>(30000033));
        }),
        ("ItemDetail_Making.Recipe", (ui, _) =>
        {
            Show(ui, MakingParam.eMakingType.eMakingReQuest, MakingParam.eTabPage.eWorkmanShip);
            // Takes the first accessory recipe without a fixed result. MakeListItemMetaFromRecipe
            // then fills the list with items it can yield, and the second of them is shown, so the
            // recipe needs at least two.
            recipe_data recipe = MetaTable.Instance.All<recipe_data>().First(row => row.Complete_item_meta_id == 0 && row.Type == recipe_type_e.accessory);
            List<item_data> results = [];
            Recipes.MakeListItemMetaFromRecipe(recipe, results);
            Items.ItemDetailInfoUI_Making.Show(results[1], recipe);
        }),
        ("MakingFilter", (ui, _) => ui.Open<MakingFilterPopup, MakingFilter>(eUI_TYPE.MakingFilter, new(recipe_type_e.equip))),
        ("MakingFilter.Open", (ui, _) => ui.Open<MakingFilterPopup, MakingFilter>(eUI_TYPE.MakingFilter, new(recipe_type_e.equip))!
            .m_kind.m_btnOpen.Clicked.Invoke()),
        ("MakingFilter.Plates",
            (ui, _) => ui.Open<MakingFilterPopup, MakingFilter>(eUI_TYPE.MakingFilter,
                new(recipe_type_e.skillplate) { eFilterType = filter_type_e.plate })),
        ("CollectionBook", (ui, _) => ShowBook(ui, 0)),
        ("CollectionBook.Gear", (ui, _) => ShowBook(ui, bookcategory_e.Equipment)),
        ("CollectionBook.Entered", (ui, _) => ShowBook(ui, bookcategory_e.Gather, thing: 30000035)),
        ("CollectionBook.Garden", (ui, _) => ShowBook(ui, bookcategory_e.Farm)),
        ("CollectionBook.Sets", (ui, _) => ShowBook(ui, bookcategory_e.Gather, sets: true)),
        ("CollectionBookPopup",
            (ui, _) => ui.Open<CollectionBookPopupUI, CollectionBookPopupUI.Param>(eUI_TYPE.CollectionBookPopup, new(201, 1, "Weapons", "sign_sword"))),
        ("FarmInventory", (ui, _) =>
        {
            Fill();
            ui.Open<FarmInventoryUI, World.FarmInventoryParam>(eUI_TYPE.FarmInventory, new(1, World.CropController.ePROGRESS.None));
        }),
        ("FarmCondition", (ui, _) =>
        {
            // One clock reading serves both as server time and as the base of the orders. The
            // first was ready ten seconds ago, the second needs ten more minutes, and the third 7
            // hours, 46 minutes and 40 seconds.
            long now = Clock.UtcNow.Ticks;
            DataManager.Instance.Access<ServerTime>().p_ServerTime = now;
            ui.Open<FarmConditionUI, FarmConditionUI.FarmConditionParam>(
                eUI_TYPE.FarmCondition, new([Order(1, 60001, now, -300, -10), Order(2, 60003, now, -300, 600), Order(3, 60008, now, -300, 28000)]));
        }),
        ("LifeCondition", (ui, _) =>
        {
            long now = Clock.UtcNow.Ticks;
            DataManager.Instance.Access<ServerTime>().p_ServerTime = now;
            // The window has to be open before the orders are sent, because they reach it as a
            // message and not through its parameter.
            ui.Open<LifeConditionUI, UIEmptyParam>(eUI_TYPE.LifeCondition, default);
            MessageSender.Instance.LifeConditionInfo(
                [Order(1, Draught, now, -300, -10), Order(2, Sword, now, -300, 600), Order(3, Necklace, now, -3000, 28000)], making_type_e.making, 4);
        }),
        ("LifeCondition.Beds", (ui, _) =>
        {
            ui.Open<LifeConditionUI, UIEmptyParam>(eUI_TYPE.LifeCondition, default);
            ui.Get<LifeConditionUI>(eUI_TYPE.LifeCondition)!.m_tabs.Check(1);
        }),
        ("LifeCondition.Boat", (ui, _) =>
        {
            long now = Clock.UtcNow.Ticks;
            DataManager.Instance.Access<ServerTime>().p_ServerTime = now;
            ui.Open<LifeConditionUI, UIEmptyParam>(eUI_TYPE.LifeCondition, default);
            ui.Get<LifeConditionUI>(eUI_TYPE.LifeCondition)!.m_tabs.Check(2);
            seafishing_meta.seafishing_data point = MetaTable.Instance.All<seafishing_meta.seafishing_data>().First();
            // A voyage reuses the crafting order: the fishing point's id takes the place of the
            // recipe, and the line below sets the type and the bait. It began five minutes ago and
            // has 25 to go, so it is one sixth done.
            making_item voyage = Order(1, point.Meta_id, now, -300, 1500);
            (voyage.Type, voyage.Material_item_meta_id) = (making_type_e.seafish, point.Sea_fish_bait_reward_infos[0].Bait_item_meta_id);
            // Sent a little later, so that the tab checked above is set up before its voyage
            // arrives.
            ui.Get<LifeConditionUI>(eUI_TYPE.LifeCondition)!.After(0.1f, () => MessageSender.Instance.LifeConditionInfo([voyage], making_type_e.seafish, 1));
        }),
        ("LifeCondition.Pools", (ui, _) =>
        {
            ui.Open<LifeConditionUI, UIEmptyParam>(eUI_TYPE.LifeCondition, default);
            ui.Get<LifeConditionUI>(eUI_TYPE.LifeCondition)!.m_tabs.Check(3);
        }),
        ("MakingResult", (ui, _) =>
        {
            Fill();
            Making making = DataManager.Instance.Access<Making>();
            // Goes from recipe to finished item, since the result window wants the item's row.
            // Both rows must exist in the tables.
            item_data made = MetaTable.Instance.Get<item_data>(MetaTable.Instance.Get<recipe_data>(Sword)!.Complete_item_meta_id)!;
            ui.Open<MakingResult, MakingResult.MakingResultParam>(eUI_TYPE.MakingResult, new(made, 1, making.CalculateMakingLevelData(1, 2, 90)));
        }),
    ];

    static void Show(UIManager ui, MakingParam.eMakingType tab, MakingParam.eTabPage page)
    {
        Fill();
        ui.Open<MakingUI, MakingParam>(eUI_TYPE.Making, new(tab, page));
    }

    /// <summary>
    /// A category of 0 keeps the tab the window opens with, and a thing of 0 selects no item. The
    /// steps that need the finished tabs are left to Later.
    /// </summary>
    static void ShowBook(UIManager ui, bookcategory_e category, bool sets = false, int thing = 0)
    {
        Fill();
        // The collection book lists the places where things grow, so it needs the zone tables.
        DataManager.Instance.Access<Data.World>().InitLoadTable();
        CollectionBook book = DataManager.Instance.Access<CollectionBook>();
        // Initialises the book only when it has no farm entries yet, so opening a second book
        // sample skips this step.
        if (book.GetItemDataByType(bookcategory_e.Farm, 0) is null) book.Initialize();
        book.SetAddedItems([30000030, 30000031, 30000032, 30000035, 30000036, 30000320, 30000322, 21010405, 21010406, 21010408]);
        book.SetAddedSets(bookcategory_e.Gather, [new() { Collection_meta_id = 1501, Is_complete = true }]);
        CollectionBookUI window = ui.Open<CollectionBookUI, UIEmptyParam>(eUI_TYPE.CollectionBook, default)!;
        if (category != 0) window.ChangeTab(category);
        window.StartRoutine(Later(ui, window, sets, thing));
    }

    /// <summary>
    /// Waits one frame for the list entries to be built, then presses the detail button of the
    /// first. There is an entry to press because Fill ran before the window opened.
    /// </summary>
    static IEnumerator Detail(UIManager ui)
    {
        yield return null;
        ui.Node.GetAll<MakingInTheMakeItem>(below: true)[0].Node.GetAll<Button>(below: true).First(button => button.Node.Name == "detail").Clicked.Invoke();
    }

    // The window's tabs are ready one frame after the window.
    static IEnumerator Later(UIManager ui, CollectionBookUI window, bool sets, int thing)
    {
        yield return null;
        if (sets) window.m_Subtabs.ForceCheck(1);
        // Selecting in the grid comes first, because the info panel is filled from ChosenData. The
        // id must belong to an item on the current tab; 30000035 is asked for together with
        // Gather.
        if (thing != 0 && window.Node.GetBelow<CollectionBookItemLayer>() is { } page)
        {
            page.m_grid.Choose(item => item.nItemMetaId == thing);
            page.m_itemInfo.Set(page.m_grid.ChosenData!);
        }
        // Takes down the waiting display, since no server answers in the gallery.
        ui.ShowAnswerWait(false);
    }

    /// <summary>
    /// Safe to repeat for each sample in the sense that the orders and items carry the same ids
    /// every time. It must run before the window opens, so that the window finds the data on its
    /// first read.
    /// </summary>
    static void Fill()
    {
        RankingSamples.Rank();
        Making making = DataManager.Instance.Access<Making>();
        making.UpdateMakingLevelData();
        long now = Clock.UtcNow.Ticks;
        DataManager.Instance.Access<ServerTime>().p_ServerTime = now;
        // Gives one order in each state: the sword is 400 of 600 seconds along, the draught was
        // finished 30 seconds ago, and the necklace has two and a half hours left.
        making.Set(
            [Order(1, Sword, now, -400, 200), Order(2, Draught, now, -90, -30), Order(3, Necklace, now, -600, 9000)], 4, 6,
            [new() { Makinglevel_meta_id = 1, Makinglevel_level = 3, Makinglevel_exp = 150 },
                new() { Makinglevel_meta_id = 4, Makinglevel_level = 5, Makinglevel_exp = 520 }]);
        Item items = DataManager.Instance.Access<Item>();
        foreach ((int id, int count) in new[]
        {
            (30000031, 14), (30000033, 20), (30000036, 3), (30000035, 12), (30000030, 9), (30000300, 3), (30000302, 1), (30000307, 2), (30000308, 4),
            (30000321, 5),
        })
            items.InsertElement(new ItemInfo { Item_db_id = id, Item_meta_id = id, Item_count = count }, bNew: false);
    }

    /// <summary>
    /// Offsets are seconds from now, negative for the past, and are turned into ticks of 100
    /// nanoseconds: -300 becomes -3,000,000,000. A ready value of zero or less makes an order that
    /// is already complete.
    /// </summary>
    static making_item Order(long id, int recipe, long now, int begun, int ready) => new()
    {
        Db_id = id, Recipe_meta_id = recipe, Start_time = now + TimeSpan.FromSeconds(begun).Ticks, Complete_time = now + TimeSpan.FromSeconds(ready).Ticks,
    };
}
