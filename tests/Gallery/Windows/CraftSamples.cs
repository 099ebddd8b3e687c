/*
 * Shows the workshop window on its different tabs, and the result of a finished piece. Show fills
 * the shared Making and Item data through Fill and then opens the window on a tab and page. The
 * result window skips Show, so its entry calls Fill itself.
 */
using ardo_define;
using ardo_msg_inventory;
using Ardo.Crafts;
using Ardo.Data;
using item_meta;
using recipe_meta;

namespace Ardo.Gallery;

/// <summary>The workshop in its states.</summary>
static class CraftSamples
{
    /// <summary>
    /// These are recipe ids, not item ids: the result entry looks up the recipe first and takes the
    /// finished item from it.
    /// </summary>
    const int Sword = 11101, Draught = 40001, Necklace = 20202;

    public static IReadOnlyList<(string Name, Action<UIManager, Node> Open)> All { get; } =
    [
        ("Making", (ui, _) => Show(ui, MakingUI.eMakingType.eMakingReQuest, MakingPossible.eTabPage.eBlackSmith)),
        ("Making.Potion", (ui, _) => Show(ui, MakingUI.eMakingType.eMakingReQuest, MakingPossible.eTabPage.eAlchemy)),
        ("Making.Surprise", (ui, _) =>
        {
            // The page is opened first, then the recipe without a fixed finished item (id 0) is
            // chosen in its list.
            Show(ui, MakingUI.eMakingType.eMakingReQuest, MakingPossible.eTabPage.eWorkmanShip);
            ((MakingUI)ui.GetUI(eUI_TYPE.Making)!).m_PossibleItemInfo.m_Possible.Choose(recipe => recipe.Complete_item_meta_id == 0);
        }),
        ("Making.NoBookmark", (ui, _) => Show(ui, MakingUI.eMakingType.eMakingReQuest, MakingPossible.eTabPage.eBookMark)),
        ("Making.Queue", (ui, _) => Show(ui, MakingUI.eMakingType.eMakingCheck, MakingPossible.eTabPage.eEnd)),
        ("Making.NotWait", (ui, _) =>
        {
            // The popup takes the third order of the queue, so Fill must have set at least three.
            Show(ui, MakingUI.eMakingType.eMakingCheck, MakingPossible.eTabPage.eEnd);
            MakingInTheMake page = ((MakingUI)ui.GetUI(eUI_TYPE.Making)!).m_MakingAdmin;
            page.Node.Active = true;
            page.m_MakingPopUp.SetMakingPopUp(MakingInTheMake.GetMakeItemList()[2]);
        }),
        ("Making.Skills", (ui, _) => Show(ui, MakingUI.eMakingType.eMakingSkilled, MakingPossible.eTabPage.eEnd)),
        ("MakingResult", (ui, _) =>
        {
            Fill();
            Making making = DataManager.Instance.Access<Making>();
            // The item comes from the recipe's finished item, so both rows must exist in the
            // tables. The level data is calculated after Fill, which sets the levels.
            ui.Open<MakingResult, MakingResult.MakingResultParam>(eUI_TYPE.MakingResult, new(
                MetaTable.Instance.Get<item_data>(MetaTable.Instance.Get<recipe_data>(Sword)!.Complete_item_meta_id)!, 1,
                making.CalculateMakingLevelData(1, 2, 90)));
        }),
    ];

    static void Show(UIManager ui, MakingUI.eMakingType tab, MakingPossible.eTabPage page)
    {
        Fill();
        ui.Open<MakingUI, MakingUI.MakingParam>(eUI_TYPE.Making, new(tab, page));
        // Removes the loading image by force so that it doesn't cover the window.
        ui.hideWaitImage(UIManager.eLoadingType.UI, forced: true);
    }

    static void Fill()
    {
        Making making = DataManager.Instance.Access<Making>();
        making.UpdateMakingLevelData();
        // One reading of the clock serves as the server time and as the base of the orders, so the
        // remaining times fit each other exactly.
        long now = Clock.UtcNow.Ticks;
        DataManager.Instance.Access<ServerTime>().p_ServerTime = now;
        // The three orders differ in progress. The first began 400 seconds ago and needs 200 more,
        // so it is two thirds done; the second was ready 30 seconds ago; the third has 9000
        // seconds left.
        making.Set(
            [Order(1, Sword, now, -400, 200), Order(2, Draught, now, -90, -30), Order(3, Necklace, now, -600, 9000)], 4, 6,
            [new() { Makinglevel_meta_id = 1, Makinglevel_level = 3, Makinglevel_exp = 150 }, new() { Makinglevel_meta_id = 4, Makinglevel_level = 5, Makinglevel_exp = 520 }]);
        Item items = DataManager.Instance.Access<Item>();
        // Materials for the recipes, one stack per kind. The item's table id serves as its
        // database id too, so an id may appear only once in this list.
        foreach ((int id, int count) in (ReadOnlySpan<(int, int)>)[(30000031, 14), (30000033, 20), (30000036, 3), (30000035, 12), (30000030, 9)])
            items.InsertElement(new ItemInfo { Item_db_id = id, Item_meta_id = id, Item_count = count }, bNew: false);
    }

    /// <summary>
    /// begun and ready are seconds relative to now, and a negative value lies in the past. An order
    /// with a negative ready is therefore already complete.
    /// </summary>
    static making_item Order(long id, int recipe, long now, int begun, int ready) => new()
    {
        Db_id = id, Recipe_meta_id = recipe, Start_time = now + TimeSpan.FromSeconds(begun).Ticks, Complete_time = now + TimeSpan.FromSeconds(ready).Ticks,
    };
}
