/*
 * Plays the shop and the random boxes through the client's own windows, against a realm that the
 * test can also reach directly. Each test prepares Brenna through game.Do before Start, then
 * presses buttons and waits until both the window and the server's character show the result.
 * Choose, Buy and Confirm build on Press and take their buttons from the store window, so the
 * store has to be open and on the right tab and category first. Amounts are checked against values
 * read just before a step, which makes the order of the steps part of the test.
 */
using Ardo.Commerce;
using Ardo.Net;
using Ardo.Realm.Accounts;
using Ardo.Realm.Net;
using Ardo.Realm.Rules;
using Ardo.Ui;
using Ardo.World;
using ardo_define;
using money_meta;

namespace Ardo;

/// <summary>The shop, opened from the main screen.</summary>
public sealed class ShopFlowTests : GamePlayer
{
    const int DRAUGHT = 30000001, MIRA = 20101, PARCEL = 30000040, JEWEL = 30002001;

    static StoreUI Shop => Shown<StoreUI>(eUI_TYPE.Store)!;

    /// <summary>
    /// Looks up the server's own character on each use, so the checks see what the server holds and
    /// not what the client believes.
    /// </summary>
    Character Brenna => Realm.Game!.Accounts.FindCharacter("Brenna")!;

    [Fact]
    public void Everything_in_the_shop_can_be_had()
    {
        WalkToTheLobby();
        GameServer game = Realm.Game!;
        game.Do(() =>
        {
            (Brenna.Level, Brenna.AutoPotion) = (12, 0);
            game.Wallet.Earn(Brenna, money_type_e.gold, 5_000);
            game.Wallet.Earn(Brenna, money_type_e.diamond, 100);
        });
        Start();
        HearOut();
        PressMenu("the shop", DisplayUIType_e.Store);
        Await("the season, and what is worth a look", () => Says("Wenna’s chest is open") && Says("Lisbet’s breakfast"));
        Look("shop");
        // Later counts are relative to this one: breakfast brings 10, and three more draughts make
        // 13.
        long held = Inventory.CountOf(Brenna, DRAUGHT);
        Buy("Lisbet’s breakfast");
        Await("breakfast", () => Inventory.CountOf(Brenna, DRAUGHT) == held + 10 && Says("Left this week 0/1"));

        Turn(StoreUI.eTAB.SUPPLIES);
        Choose("Draughts");
        Buy("Red draught", amount: 3);
        Await("three draughts", () => Inventory.CountOf(Brenna, DRAUGHT) == held + 13);

        // The first draw of each day is free.
        Choose("Lucky dip");
        // Read before the draw, because the free draw must leave the gold as it is and the next
        // one must cost exactly 120.
        long gold = Brenna.Gold;
        Await("a present", () => Says("Free today"));
        Buy("One from Wenna’s chest");
        Await("a card", () => Shown<GachaResultUI>(eUI_TYPE.GachaResult)?.m_btnConfirm.Active == true);
        Look("card");
        Assert.Equal(gold, Brenna.Gold);
        Press("one more", () => Shown<GachaResultUI>(eUI_TYPE.GachaResult)!.m_btnOneMore);
        // The confirm button was already active for the first card, so only the price paid tells
        // the second card from it.
        Await("another card", () => Brenna.Gold == gold - 120 && Shown<GachaResultUI>(eUI_TYPE.GachaResult)!.m_btnConfirm.Active);
        Press("the way back", () => Shown<GachaResultUI>(eUI_TYPE.GachaResult)!.m_btnConfirm);

        Turn(StoreUI.eTAB.MONEY);
        Choose("Diamonds");
        Press("ten diamonds", () => Cell("Ten diamonds"));
        // The box opens, but its button stays disabled, so it has to be closed with Back.
        Await("a button that says no", () => Says("Not sold here") && !Shown<StoreMsgBoxUI>(eUI_TYPE.StoreMsgBox)!.m_btnConfirm.isEnabled);
        Ui.Back(eUI_TYPE.StoreMsgBox);

        Turn(StoreUI.eTAB.PACKAGE);
        Choose("A fund to grow on");
        Press("the fund", () => Shop.m_PackageLayer.m_GrowthfundLayer.m_btnBuy);
        Confirm("the loan");
        // Brenna is at level 12, so the row for level 5 can be received as soon as the fund is
        // hers.
        Await("level five is paid",
            () => Shop.m_PackageLayer.m_GrowthfundLayer.m_fundList.Rows.Cast<GrowthfundItem>().Any(row => row.Data is { Level: 5, Receivable: true }));
        // Read after the fund is bought, so that the difference of 12 is the payment alone.
        int diamonds = Brenna.Diamond;
        Press("what it pays",
            () => Shop.m_PackageLayer.m_GrowthfundLayer.m_fundList.Rows.Cast<GrowthfundItem>().First(row => row.Data.Level == 5).m_btnReceive);
        Await("twelve diamonds", () => Brenna.Diamond == diamonds + 12 && Ui.IsOpenUI(eUI_TYPE.MailRewardDirect));
        Look("fund");
        Press("thanks", () => Shown<Items.MailRewardDirectUI>(eUI_TYPE.MailRewardDirect)!.m_btnConfirm);

        Choose("Packed for you");
        Buy("Thirty evenings");
        Await("a pass", () => Brenna.Get<Realm.Commerce.MonthlyPassState>().Ends > game.Now);
        Ui.Back(eUI_TYPE.Store);
        Look("lamp");
        Press("the lamp of the evening", () => Ui.Node.GetAll<InGameInfoMonthlyPacakge>(below: true).Single().m_btnReceive);
        Await("what lay under it", () => Ui.IsOpenUI(eUI_TYPE.MailRewardDirect));
        Look("evening");
        Press("thanks", () => Shown<Items.MailRewardDirectUI>(eUI_TYPE.MailRewardDirect)!.m_btnConfirm);

        // Puts Brenna where Mira stands before the client asks to talk to her.
        game.Do(() => game.PlayerOf(Brenna)!.Avatar!.Position = game.PlayerOf(Brenna)!.Avatar!.Zone.Creatures.First(person => person.Row.Meta_id == MIRA)
            .Position);
        // The request names the unit by its instance id, so Mira is first found by her meta id;
        // Single throws unless exactly one such unit is known to the client.
        NetworkManager.Instance!.cq_talk_npc(UnitManager.Instance!.Units.Single(unit => unit.p_UnitData.UnitMetaData.Meta_id == MIRA).p_UnitData.InstantID);
        AskForWares();
        Await("her shelf", () => Ui.IsOpenUI(eUI_TYPE.StoreCommon) && Says("Garnet draught"));
        Look("mira");

        static void Turn(StoreUI.eTAB tab) => Shop.m_tgTab.Check((int)tab);
    }

    /// <summary>Random boxes can only be opened while the inventory has room. This also holds for the button that opens another box.</summary>
    [Fact]
    public void Parcels_are_opened_as_far_as_the_bag_has_room()
    {
        WalkToTheLobby();
        GameServer game = Realm.Game!;
        game.Do(() =>
        {
            Brenna.Level = 12;
            foreach (int quest in game.Data.Rows<quest_meta.quest_data>().Keys.Where(quest => quest is >= 1000 and < 1010)) Brenna.DoneQuests.Add(quest);
            // The 19 parcels go down by 1, 10 and 4, which leaves 18, 8 and 4.
            game.Inventory.Give(Brenna, PARCEL, 19);
        });
        Start();
        HearOut();
        Fill(40);
        PressMenu("the bag", DisplayUIType_e.Inventory);
        Press("things to use", () => Shown<Items.InventoryUI>(eUI_TYPE.Inventory)?.m_Tab.GetToggle(3));
        Press("the parcels", () => Ui.Node.GetAll<Items.SlotCell>(below: true).Find(cell => cell.Node.ActiveInTree && cell.m_slot.MetaID == PARCEL));
        Press("only one of them", () => Shown<Items.InventoryUI>(eUI_TYPE.Inventory)!.m_page.m_second);
        Await("what lay in it", () => Inventory.CountOf(Brenna, PARCEL) == 18 && Ui.IsOpenUI(eUI_TYPE.GachaResult));
        Leave(eUI_TYPE.GachaResult);
        Fill(20);
        Press("open ten", () => Shown<Items.InventoryUI>(eUI_TYPE.Inventory)!.m_page.m_main);
        Await("what lay in them", () => Inventory.CountOf(Brenna, PARCEL) == 8 && Ui.IsOpenUI(eUI_TYPE.GachaResult));
        // Eight parcels are left but only four places, so the button in the open result window
        // must open four and not ten or eight.
        Fill(4);
        // The condition also turns the pages, since the button for another round appears only
        // after the last one.
        Await("once more", () =>
        {
            if (Shown<GachaResultUI>(eUI_TYPE.GachaResult) is { m_btnNext.Active: true } window) Press("the next page", () => window.m_btnNext);
            return Shown<GachaResultUI>(eUI_TYPE.GachaResult)?.m_btnOneMore_noCost.Active == true;
        });
        Press("once more", () => Shown<GachaResultUI>(eUI_TYPE.GachaResult)!.m_btnOneMore_noCost);
        Await("four more", () => Inventory.CountOf(Brenna, PARCEL) == 4);

        // Gives jewels while there is room for one more than wanted: for 4 it stops once 5 no
        // longer fit. It can only take room away, and each jewel has to use up a place or the loop
        // wouldn't end.
        void Fill(int free)
        {
            game.Do(() =>
            {
                while (game.Inventory.HasRoom(Brenna, free + 1)) game.Inventory.Give(Brenna, JEWEL, 1);
            });
            // The client's count follows the server's, so pressing earlier could work with the old
            // room.
            Await("a bag that fills up", () => Items.InventoryManager.Instance.GetRemainInventoryCount() == free);
        }
    }

    /// <summary>Returns the purchase button of the product with this name; null if it isn't shown.</summary>
    static Button? Cell(string name) =>
        Shop.Node.GetAll<StoreItemInfo>(below: true).Find(cell => cell.Node.ActiveInTree && cell.m_lbName.Text == name)?.m_btnPurchase;

    void Choose(string category) =>
        Press(category, () => Shop.m_CategoryList.Rows.Cast<StoreCategoryItem>().FirstOrDefault(row => row.m_lbName.Text == category));

    /// <summary>
    /// The box starts at one, so an amount of 3 takes two presses of the increase button.
    /// </summary>
    void Buy(string product, int amount = 1)
    {
        Press(product, () => Cell(product));
        for (int i = 1; i < amount; i++)
            Press("one more", () => Shown<StoreMsgBoxUI>(eUI_TYPE.StoreMsgBox)?.m_count.m_btnIncrease);
        Confirm(product);
    }

    /// <summary>
    /// The text only names the step. Nothing here waits for the purchase, so callers must await its
    /// result.
    /// </summary>
    void Confirm(string what) => Press($"yes to {what}", () => Shown<StoreMsgBoxUI>(eUI_TYPE.StoreMsgBox)?.m_btnConfirm);
}
