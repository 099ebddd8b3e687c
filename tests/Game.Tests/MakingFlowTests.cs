/*
 * Plays three crafting scenarios through the client's windows and checks their outcome both there
 * and on the realm's own character. Each test first prepares level, money, items or quests inside
 * game.Do, then calls Start and HearOut, unlocks crafting and opens the workshop from the menu.
 * From there it alternates presses with Await, because a change made in the realm has to reach the
 * client before the next step can rely on it, and the other way round.
 */
using Ardo.Crafts;
using Ardo.Items;
using Ardo.Menus;
using Ardo.Realm.Accounts;
using Ardo.Realm.Crafts;
using Ardo.Realm.Net;
using Ardo.Realm.Quests;
using Ardo.Ui;
using ardo_define;
using money_meta;

namespace Ardo;

/// <summary>Crafting, from the recipe over its missing materials to the finished item.</summary>
public sealed class MakingFlowTests : GamePlayer
{
    /// <summary>
    /// OPENS is the key that unlocks crafting. The other four are item ids, and SWORD is compared
    /// with the item that a recipe completes, not with the recipe's own id.
    /// </summary>
    const int OPENS = 1008, SWORD = 21010402, COPPER = 30000033, ORE = 30000036, BRISTLE = 30000031;
    /// <summary>
    /// SCROLL is an item and TEA_FOR_GRANDMOTHER a quest, but WHETSTONES and TEA are recipe ids, so
    /// they can be compared with Listed and not with item counts.
    /// </summary>
    const int SCROLL = 30000621, WHETSTONES = 70001, TEA_FOR_GRANDMOTHER = 1305, TEA = 40006;

    /// <summary>
    /// Looked up anew at each use and not checked for null, so conditions that may run before the
    /// window is open have to test IsOpenUI first.
    /// </summary>
    static MakingUI Workshop => Shown<MakingUI>(eUI_TYPE.Making)!;

    /// <summary>
    /// Recipe ids in the order of the list's data. Each access builds a new list, so a condition
    /// that is evaluated again sees the current filters.
    /// </summary>
    static List<int> Listed => [.. Workshop.m_PossibleItemInfo.m_Possible.Data.Select(recipe => recipe.Meta_id)];

    /// <summary>
    /// The copper is left out of the first gifts, so the sword can't be made until the player has
    /// followed the missing material to its source on the map and come back.
    /// </summary>
    [Fact]
    public void A_sword_is_made_by_whoever_knows_where_its_copper_comes_from()
    {
        WalkToTheLobby();
        GameServer game = Realm.Game!;
        Character brenna = game.Accounts.FindCharacter("Brenna")!;
        game.Do(() =>
        {
            brenna.Level = 12;
            game.Wallet.Earn(brenna, money_type_e.gold, 5000);
            foreach ((int thing, int count) in (ReadOnlySpan<(int, int)>)[(ORE, 4), (BRISTLE, 6)]) game.Inventory.Give(brenna, thing, count);
        });
        Start();
        HearOut();
        ContentsOpenManager.Instance.OpenContentsFromQuest(OPENS);
        PressMenu("the hammer", DisplayUIType_e.Making);
        // The sword has to be selected as soon as the workshop opens, since nothing here picks a
        // recipe.
        Await("the workshop", () => Ui.IsOpenUI(eUI_TYPE.Making) && Workshop.m_PossibleItemInfo.m_item.Data.Complete_item_meta_id == SWORD);

        Press("the copper that is missing", () =>
            Workshop.m_PossibleItemInfo.m_item.m_listMaterial.Rows.First(row => row.Data.Item_meta_id == COPPER).Node.GetAll<Button>(below: true).First());
        // Gives no button until the detail window is open and lists a source, and then takes the
        // first source's button.
        Press("the way to it",
            () => Shown<ItemDetailInfoUI_Making>(eUI_TYPE.ItemDetail_Making)?.m_listSource.Rows.Select(row => ((ItemSourceRow)row).m_btnGo).FirstOrDefault());
        Await("the map", () => Ui.IsOpenUI(eUI_TYPE.WorldMap) && Says("Masked raider"));
        Leave(eUI_TYPE.WorldMap);
        Press("Escape");
        Await("the workshop again", () => !Ui.IsOpenUI(eUI_TYPE.ItemDetail_Making));

        // Read before the order is placed, so that the check below can show that it costs exactly
        // 5 energy.
        int energy = brenna.Energy;
        game.Do(() => game.Inventory.Give(brenna, COPPER, 8));
        // The copper is given in the realm, so the button is offered only once the client counts
        // all 8 pieces.
        Press("the fire", () => ItemManager.GetItemTotalCount(COPPER) == 8 ? Workshop.m_PossibleItemInfo.m_item.m_btnMake : null);
        Await("it is in the fire", () => brenna.Get<MakingState>().Orders.Count == 1);
        Assert.Equal(energy - 5, brenna.Energy);

        game.Do(() => game.Wallet.Earn(brenna, money_type_e.diamond, 50));
        Press("the benches", () => Workshop.m_tgGroup.GetToggle((int)MakingParam.eMakingType.eMakingCheck));
        // Benches whose button for immediate completion is hidden are passed over, which leaves
        // the one with the order.
        Press("the bellows",
            () => Workshop.m_MakingAdmin.Node.GetAll<MakingInTheMakeItem>(below: true).Select(bench => bench.m_btnImmCommit)
                .FirstOrDefault(button => button.Node.ActiveInTree));
        Press("whoever pays", () => Workshop.m_MakingAdmin.m_MakingPopUp.Node.GetAll<Button>(below: true).Find(button => button.Node.Name == "have"));
        Await("what came of it", () => Ui.IsOpenUI(eUI_TYPE.MakingResult));
        // The realm has to record who made the sword, not only hand it over.
        Assert.Equal(brenna.Id, brenna.Items.Find(item => item.MetaId == SWORD)!.MakerId);
    }

    /// <summary>The player marks a recipe, gives an order up, buys another bench, and takes a finished sword.</summary>
    [Fact]
    public void What_is_given_up_returns_its_copper_and_what_is_ready_is_taken()
    {
        WalkToTheLobby();
        GameServer game = Realm.Game!;
        Character brenna = game.Accounts.FindCharacter("Brenna")!;
        // This time all materials are there from the start, and the 100 diamonds are meant for the
        // additional bench.
        game.Do(() =>
        {
            brenna.Level = 12;
            game.Wallet.Earn(brenna, money_type_e.gold, 5000);
            game.Wallet.Earn(brenna, money_type_e.diamond, 100);
            foreach ((int thing, int count) in (ReadOnlySpan<(int, int)>)[(COPPER, 8), (ORE, 4), (BRISTLE, 6)]) game.Inventory.Give(brenna, thing, count);
        });
        Start();
        HearOut();
        ContentsOpenManager.Instance.OpenContentsFromQuest(OPENS);
        PressMenu("the hammer", DisplayUIType_e.Making);
        // The same button sets and removes the mark. The wait in between needs both the window's
        // star and the realm's bookmark, so the second press can't overtake the first.
        Press("a star", () => InWorkshop("mark"));
        Await("it is marked", () => Workshop.m_PossibleItemInfo.m_item.m_objMarked.Active && brenna.Get<MakingState>().Bookmarks.Count == 1);
        Press("no star", () => InWorkshop("mark"));
        Await("it isn't marked", () => !Workshop.m_PossibleItemInfo.m_item.m_objMarked.Active && brenna.Get<MakingState>().Bookmarks.Count == 0);

        Press("the fire", () => Workshop.m_PossibleItemInfo.m_item.m_btnMake);
        Await("it is in the fire", () => ItemManager.GetItemTotalCount(COPPER) == 0);
        Press("the benches", () => Workshop.m_tgGroup.GetToggle((int)MakingParam.eMakingType.eMakingCheck));
        Press("the bellows", () => Bench(bench => bench.m_btnImmCommit));
        Press("giving up", () => InWorkshop("give_up"));
        AnswerYes();
        // The count falls from 8 to 0 when the order is placed and must return to 8. The label
        // shows running orders over benches, so "0/2" means that both benches are free.
        Await("the copper is back", () => ItemManager.GetItemTotalCount(COPPER) == 8 && Workshop.m_lbNowMakingCount.Text == "0/2");

        Press("another bench", () => InWorkshop("open"));
        Press("yes", () => Shown<MoneyMsgBoxUI>(eUI_TYPE.MoneyMsgBox)?.m_btnOk);
        // The bench uses up the diamonds. A balance of 0 together with "0/3" shows that it was
        // paid for and added.
        Await("three benches", () => Workshop.m_lbNowMakingCount.Text == "0/3" && brenna.Diamond == 0);
        Press("an empty bench", () => InWorkshop("go"));
        Press("the fire", () => Workshop.m_PossibleItemInfo.m_item.m_btnMake);
        Await("it is in the fire", () => brenna.Get<MakingState>().Orders.Count == 1);
        Press("the benches", () => Workshop.m_tgGroup.GetToggle((int)MakingParam.eMakingType.eMakingCheck));
        // Moves the realm's clock instead of waiting, so the order is ready without a payment.
        RealmClock.Advance(TimeSpan.FromHours(1));
        Press("the sword", () => Bench(bench => bench.m_btnResult));
        Await("what came of it", () => Ui.IsOpenUI(eUI_TYPE.MakingResult) && ItemManager.GetItemTotalCount(SWORD) == 1);

        // Finds a button by its node's name and gives null while it is missing or hidden.
        static Button? InWorkshop(string name) =>
            Workshop.Node.GetAll<Button>(below: true).Find(button => button.Node.Name == name && button.Node.ActiveInTree);

        // The caller chooses which button of a bench is meant, and the first bench where that
        // button is visible supplies it.
        static Button? Bench(Func<MakingInTheMakeItem, Button> which) =>
            Workshop.m_MakingAdmin.Node.GetAll<MakingInTheMakeItem>(below: true).Select(which).FirstOrDefault(button => button.Node.ActiveInTree);
    }

    /// <summary>
    /// The crafting window opens with the filters "My class" and "For quests" switched on. They must not hide learned recipes or those that a quest needs.
    /// </summary>
    [Fact]
    public void What_scrolls_teach_and_errands_ask_for_lies_in_the_workshop()
    {
        WalkToTheLobby();
        GameServer game = Realm.Game!;
        Character brenna = game.Accounts.FindCharacter("Brenna")!;
        // The quest is written straight into the log with a count of 0, so it is running and still
        // needs its tea.
        game.Do(() =>
        {
            brenna.Level = 12;
            brenna.Get<QuestLog>().Running.Add(new() { Id = TEA_FOR_GRANDMOTHER, Counts = [0], Began = game.Now });
            game.Inventory.Give(brenna, SCROLL, 1);
        });
        Start();
        HearOut();
        ContentsOpenManager.Instance.OpenContentsFromQuest(OPENS);
        // The scroll is used through the client's own item data, which must have received it
        // first.
        Await("the scroll", () => ItemManager.GetItemTotalCount(SCROLL) == 1);
        // The realm's item id leads to the client's element for the same scroll. Its main action
        // then runs without the inventory being opened.
        Assert.True(ItemManager.GetElement(brenna.Items.Find(item => item.MetaId == SCROLL)!.Id, out Data.Item.Element scroll));
        ItemActions.Of(scroll).Find(action => action.IsMain)!.Run();
        Await("she has read it", () => ItemManager.GetItemTotalCount(SCROLL) == 0);

        PressMenu("the hammer", DisplayUIType_e.Making);
        // More than one recipe has to be listed, otherwise the check of the sorting below would
        // prove nothing.
        Await("whetstones among the swords", () => Ui.IsOpenUI(eUI_TYPE.Making) && Listed.Contains(WHETSTONES) && Listed.Count > 1);
        // A guide that is about whetstones finds them at the top.
        Workshop.m_PossibleItemInfo.OnTutorialSort(WHETSTONES);
        Assert.Equal(WHETSTONES, Listed[0]);
        Press("the draughts", () => Workshop.m_PossibleItemInfo.m_tgPage.GetToggle((int)MakingParam.eTabPage.eAlchemy));
        // With the filters on, the page must hold the quest's recipe alone, and its row has to
        // carry the quest mark.
        Await("only tea", () => Listed is [TEA]
            && Workshop.m_PossibleItemInfo.m_Possible.Rows.Single() is MakingRecipeRow { m_ItemIcon.m_Questitem.Active: true });
        // Switching this filter off has to bring back the other recipes while the tea stays
        // listed.
        Press("all others too", () => Workshop.m_PossibleItemInfo.m_checkQuestRecipe);
        Await("the other draughts", () => Listed.Contains(TEA) && Listed.Count > 1);
    }
}
