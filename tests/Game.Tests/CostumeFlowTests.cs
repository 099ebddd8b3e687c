/*
 * Drives the costume window of a client and checks the results both in the client's managers and
 * in the server's Character. Three scenarios cover wearing, buying and drawing clothes while a
 * second player watches, turning them into dust, and extracting a stat. Each one prepares Brenna
 * on the server before Start, opens the closet with OpenCloset, and then alternates Press, which
 * gets its button from a lambda, with Await. The steps build on each other: a lambda finds its
 * button only on the tab or in the popup that the steps before it have opened.
 */
using Ardo.Costumes;
using Ardo.Data;
using Ardo.Items;
using Ardo.Realm.Accounts;
using Ardo.Realm.Costumes;
using Ardo.Realm.Net;
using Ardo.Realm.Rules;
using Ardo.Realm.World;
using Ardo.Tests;
using Ardo.Ui;
using ardo_define;
using ardo_msg_area;
using ardo_msg_inventory;
using costumeCollection_meta;
using costumegacha_meta;
using money_meta;

namespace Ardo;

/// <summary>The costume window: a player wears, buys and draws costumes, and another player sees them.</summary>
public sealed class CostumeFlowTests : GamePlayer
{
    const int WARRIOR = 101, WARDROBE_OPENS = 1017, TEAPOT = 22000101, NIGHTCAP = 22000102, WAISTCOAT = 22000203,
        COAT = 22000201, BONNET = 22000103, BOOTS = 22000301, TICKET = 30000642;

    /// <summary>
    /// Looked up anew at each access. The "!" only silences the compiler, so this may be read only
    /// after OpenCloset has seen the window open.
    /// </summary>
    static CostumeUI Window => Shown<CostumeUI>(eUI_TYPE.Costume)!;

    [Fact]
    public void Clothes_are_tried_on_bought_drawn_and_seen_by_others()
    {
        WalkToTheLobby();
        Character brenna = Realm.Game!.Accounts.FindCharacter("Brenna")!;
        Realm.Game.Do(() =>
        {
            brenna.Level = 24;
            // Takes the ids that exist in the quest table from 1000 up to and including
            // WARDROBE_OPENS.
            foreach (int quest in Realm.Game.Data.Rows<quest_meta.quest_data>().Keys.Where(quest => quest is >= 1000 and <= WARDROBE_OPENS))
                brenna.DoneQuests.Add(quest);
            Realm.Game.Wallet.Earn(brenna, money_type_e.diamond, 200);
            // Exactly one ticket, so that the single draw below must bring the balance to 0.
            Realm.Game.Wallet.Earn(brenna, money_type_e.golden_ticket, 1);
            Realm.Game.Get<CostumeInventory>().Give(brenna, NIGHTCAP, TEAPOT);
        });
        // Brenna has to be in the world before Bert joins, because Join warps him to her avatar.
        // He joins before she dresses, so that he can be told about her hat.
        Start();
        using TestClient bert = Join("Bert");

        OpenCloset();
        Press("a hat", () => Window.m_closet.m_itemList.m_Grid.Rows.FirstOrDefault(row => row.Data.First.Meta_id == TEAPOT)?.Node.Get<Button>());
        Press("wear it", () => Window.m_closet.m_btnEquip);
        Await("it is worn", () => DataManager.Instance.Access<Equip>().ContainCotume(TEAPOT));
        // Skips equipment messages that show another helmet, or none, until the one with the
        // teapot arrives.
        while (bert.Expect<sn_items_equip>().Equip_helmet != TEAPOT) { }
        Look("closet");

        Turn(2);
        Press("coats", () => Window.m_singles.m_costumeShopList.m_parts.Rows.ElementAtOrDefault(1)?.Node.Get<Toggle>());
        int diamonds = brenna.Diamond;
        Press("a waistcoat",
            () => Window.m_singles.m_costumeShopList.m_Grid.Rows.FirstOrDefault(row => row.Data.First.Meta_id == WAISTCOAT)?.Node.Get<Button>());
        Look("shop");
        // The stats panel adds up all pieces that are tried on. A piece's details name the worn piece that it would replace.
        CostumeStatsPanel gives = Window.m_stage.m_gives;
        Assert.Equal((true, "2"), (gives.Node.ActiveInTree, gives.m_labelPower.Text));
        Press("what the nine-pocket coat is", () => Window.m_singles.m_costumeShopList.m_Grid.Rows.OfType<CostumeUI_ItemSlot>()
            .FirstOrDefault(row => row.Data.First.Meta_id == COAT)?.m_btnDetail);
        AwaitText("Instead of: Sunday waistcoat");
        Press("try it on", () => (Ui.GetUI(eUI_TYPE.ItemDetail_Renewal) as Component)?.Node.GetBelow<CostumeDetailInfo>()?.m_btnWay);
        // The coat is only tried on here, not owned. The change from "2" to "4" shows that the
        // button in the details has put it on the figure.
        Await("the coat's values", () => gives.m_labelPower.Text == "4");
        // Makes the waistcoat the chosen piece again, since the buy button is meant to buy this
        // one and not the coat.
        Press("the waistcoat again",
            () => Window.m_singles.m_costumeShopList.m_Grid.Rows.FirstOrDefault(row => row.Data.First.Meta_id == WAISTCOAT)?.Node.Get<Button>());
        Press("buy it", () => Window.m_singles.m_btnBuy);
        Agree();
        Await("it is bought", () => InventoryManager.Instance.GetCostumeCount(WAISTCOAT) == 1);
        // Checks only that diamonds were spent, so a new price in the data doesn't break the test.
        Assert.True(brenna.Diamond < diamonds);
        Press("put it on", Ok);
        Await("it is worn", () => DataManager.Instance.Access<Equip>().ContainCotume(WAISTCOAT));

        Turn(0);
        // Adds up the counts instead of counting the keys, because a draw may bring a duplicate.
        // With three different pieces, a second nightcap raises the sum from 3 to 4, while the
        // number of keys stays 3.
        int owned = brenna.Get<CostumeState>().Owned.Values.Sum();
        Press("one", () => Window.m_summon.Node.GetAll<Button>(below: true).Find(button => button.Node.Name == "one"));
        Agree();
        Press("the card", () => Shown<CostumeUI_Gacha_Result>(eUI_TYPE.CostumeGachaReult)?.OneCardItem.Node.GetBelow<Button>());
        Press("the way back", () => Shown<CostumeUI_Gacha_Result>(eUI_TYPE.CostumeGachaReult)?.m_btnClose);
        Assert.Equal((owned + 1, 0), (brenna.Get<CostumeState>().Owned.Values.Sum(), Wallet.AmountOf(brenna, money_type_e.golden_ticket)));

        Turn(4);
        Turn(5);
        Look("collections");
        // A missing piece of a collection links to where it can be got.
        Press("a garment", () => Window.m_collect.m_itemIcons.Rows.FirstOrDefault()?.Node.Get<Button>());
        Press("where it comes from", () => (Ui.GetUI(eUI_TYPE.ItemDetail_Renewal) as Component)?.Node.GetBelow<CostumeDetailInfo>()?.m_btnWay);
        Await("the trunks", () => Window.GetPhase() == CostumeUI.ePHASE.Summon);
        // The link has moved the window to the trunks, so the collections must be opened again.
        Turn(5);
        Press("the special ones", () => Window.m_collect.m_toggleGroup.GetToggle(1));
        // The drawn costume may have changed the order of the list.
        Press("one with a pet", () => Window.m_collect.m_itemList.Rows
            .FirstOrDefault(row => row.Data.Collections?.Exists(entry => entry.Collection_type == collectionType_e.pet) == true));
        Press("a pet", () => Window.m_collect.m_itemIcons.Rows.Cast<CollectionEntryRow>()
            .FirstOrDefault(row => row.Data.Entry.Collection_type == collectionType_e.pet)?.Node.Get<Button>());
        Press("where it comes from",
            () => Shown<ItemDetailInfoUI_Making>(eUI_TYPE.ItemDetail_Making)?.m_listSource.Rows.Cast<ItemSourceRow>().FirstOrDefault()?.m_btnGo);
        Await("those who look for somebody", () => Shown<Companions.PetUI>(eUI_TYPE.Pet)?.m_MainTabs.SelectedIndex == (int)Companions.PetUI.eMainTab.Shop);
        Ui.Back(eUI_TYPE.Pet);
        // The wardrobe was hidden behind the pet window, not closed. It has to be visible again
        // before the next step can close it.
        Await("the wardrobe again", () => !Ui.IsOpenUI(eUI_TYPE.Pet) && !Window.IsHide);
        Ui.Back(eUI_TYPE.Costume);
        Await("the town", () => !Ui.IsOpenUI(eUI_TYPE.Costume));

        // Other players see the name colour that an item grants.
        Combat.UnitStatusBarItem? Name() => Ui.Node.GetAll<Combat.UnitStatusBarItem>(below: true).Find(bar => bar.m_lbName.Text == "Bert");
        // The ordinary colour is awaited first, so that the later change can be put down to the
        // item.
        Await("Bert's name", () => Name()?.m_lbName.Color == ConfigData.UIColor.UNIT_NAME_OTHER_MEMBER);
        Character owner = Realm.Game.Accounts.FindCharacter("Bert")!;
        Realm.Game.Do(() => Realm.Game.Inventory.Give(owner, TICKET, 1));
        // The request names the item by the Id of this one piece, not by its MetaId. The Id is
        // read from the server's list after Give has added the item.
        bert.Ask<sa_item_use>(new cq_item_use { Itemdbid = owner.Items.Find(item => item.MetaId == TICKET)!.Id });
        // Color takes parts from 0 to 1, so the bytes 0xB7 (183) and 0x4F (79) are divided by 255
        // and become about 0.72 and 0.31.
        Await("Bert's name glows", () => Name()?.m_lbName.Color == new Color(1, 0xB7 / 255f, 0x4F / 255f));
    }

    [Fact]
    public void Spare_clothes_become_star_dust_and_trunks_are_emptied()
    {
        WalkToTheLobby();
        Character brenna = Realm.Game!.Accounts.FindCharacter("Brenna")!;
        // The server's own object, kept for the whole test: the conditions below read its changes
        // directly.
        CostumeState clothes = brenna.Get<CostumeState>();
        Realm.Game.Do(() =>
        {
            brenna.Level = 24;
            foreach (int quest in Realm.Game.Data.Rows<quest_meta.quest_data>().Keys.Where(quest => quest is >= 1000 and <= WARDROBE_OPENS))
                brenna.DoneQuests.Add(quest);
            Realm.Game.Wallet.Earn(brenna, money_type_e.powder, 150);
            Realm.Game.Wallet.Earn(brenna, money_type_e.golden_ticket, 10);
            // Two nightcaps: one is taken apart from its details, and the other is left for the
            // list.
            Realm.Game.Get<CostumeInventory>().Give(brenna, TEAPOT, NIGHTCAP, NIGHTCAP, COAT, BOOTS);
            // Puts each trunk ten draws short of its Decusion_count, so that one draw of ten
            // reaches it. A count of 100 starts at 90; a count of 6 starts at 0, because Math.Max
            // rules out negative values.
            foreach (costumegacha_data row in Realm.Game.Data.Rows<costumegacha_data>().Values)
                clothes.Draws[row.Meta_id] = Math.Max(0, row.Decusion_count - 10);
        });
        Start();
        OpenCloset();

        // One from its details, the others from the list. What the player wears stays.
        Press("the teapot", () => Window.m_closet.m_itemList.m_Grid.Rows.FirstOrDefault(row => row.Data.First.Meta_id == TEAPOT)?.Node.Get<Button>());
        Press("wear it", () => Window.m_closet.m_btnEquip);
        // The second half of a double click doesn't put it back.
        for (int i = 0; i < 2; i++)
            Press("the nightcap", () => Window.m_closet.m_itemList.m_Grid.Rows.FirstOrDefault(row => row.Data.First.Meta_id == NIGHTCAP)?.Node.Get<Button>());
        Press("what it is", () => Named(Window.m_closet, "look"));
        Press("take it apart", () => (Ui.GetUI(eUI_TYPE.ItemDetail_Renewal) as Component)?.Node.GetBelow<CostumeDetailInfo>()?.m_btnDismantle);
        Press("yes", Ok);
        // The 150 grains from the setup and 10 for the nightcap make 160. One of the two nightcaps
        // must remain.
        Await("ten grains", () => Wallet.AmountOf(brenna, money_type_e.powder) == 160 && clothes.Owned[NIGHTCAP] == 1);
        Leave(eUI_TYPE.ItemDetail_Renewal);
        Press("take things apart", () => Window.m_closet.m_btnDecomposition);
        Press("everything", () => Shown<CostumeUI_Popup_Decomposition>(eUI_TYPE.CostumeDismantle)?.m_btnAllSelect);
        Press("take them apart", () => Shown<CostumeUI_Popup_Decomposition>(eUI_TYPE.CostumeDismantle)?.m_btnConfirm);
        Press("yes", Ok);
        // Counts the keys, so a piece that is used up has to leave the dictionary and may not stay
        // with a count of 0. The teapot remains because it is worn, although everything was
        // selected.
        Await("only the teapot", () => clothes.Owned is { Count: 1 } left && left.ContainsKey(TEAPOT));
        Leave(eUI_TYPE.CostumeDismantle);

        Turn(4);
        Press("a hat", () => Window.m_powder.m_costumeShopList.m_Grid.Rows.FirstOrDefault(row => row.Data.First.Meta_id == BONNET)?.Node.Get<Button>());
        Press("buy it", () => Window.m_powder.m_btnBuy);
        Agree();
        // Besides the new hat, the buy button must disappear, as the piece is now owned.
        Await("a hat for dust", () => InventoryManager.Instance.GetCostumeCount(BONNET) == 1 && !Window.m_powder.m_btnBuy.Node.ActiveInTree);

        Turn(0);
        // Remembers the trunk that is chosen now, because its id is needed after the draws to
        // check that its certain reward was recorded.
        costumegacha_data trunk = Window.m_summon.m_CostumeSummonList.ChosenData!.CostumeGachaMetaData;
        Press("the chances", () => Named(Window.m_summon, "chances"));
        Press("their cross", () => Named(Shown<CostumeUI_Popup_Probability>(eUI_TYPE.CostumeProbability), "close"));
        Await("they are gone", () => !Ui.IsOpenUI(eUI_TYPE.CostumeProbability));
        Press("ten", () => Named(Window.m_summon, "ten"));
        Agree();
        CostumeUI_Gacha_Result? Cards() => Shown<CostumeUI_Gacha_Result>(eUI_TYPE.CostumeGachaReult);
        Press("all cards", () => Cards()?.m_btnOPenall);
        Press("the way back", () => Cards()?.m_btnClose);
        // Counted after the ten draws and before the certain one, so that the difference of 1
        // comes from that reward alone.
        int owned = clothes.Owned.Values.Sum();
        Press("the certain one", () => Window.m_summon.m_btnSummonDecusion);
        // The three parts belong together: the costume has arrived, the trunk is marked as
        // rewarded, and the disabled button prevents a second claim.
        Await("it is here, and only once", () => clothes.Owned.Values.Sum() == owned + 1 && clothes.Rewarded.Contains(trunk.Meta_id)
            && !Window.m_summon.m_btnSummonDecusion.isEnabled);

        // The collection is complete, although two of its pieces are star dust by now.
        Turn(5);
        int diamonds = brenna.Diamond;
        // Finds a row whose entries are all among the three pieces given above. A row without
        // Collections yields null, which is not equal to true, and is passed over.
        Press("a full row", () => Window.m_collect.m_itemList.Rows.FirstOrDefault(row => row.Data.Collections?.TrueForAll(entry =>
            entry.Collection_id is TEAPOT or COAT or BOOTS) == true));
        Press("its reward", () => Window.m_collect.m_btnRewardReceive);
        Await("diamonds", () => brenna.Diamond > diamonds && !Window.m_collect.m_btnRewardReceive.isEnabled);
    }

    /// <summary>The player goes on pressing Enter after paying. This must not choose one of the extracted stats: the player has to click one.</summary>
    [Fact]
    public void What_came_out_of_a_garment_waits_for_a_choice()
    {
        WalkToTheLobby();
        Character brenna = Realm.Game!.Accounts.FindCharacter("Brenna")!;
        CostumeState clothes = brenna.Get<CostumeState>();
        ExtractedAbility before = new(1, 0, 5214);
        Realm.Game.Do(() =>
        {
            brenna.Level = 24;
            foreach (int quest in Realm.Game.Data.Rows<quest_meta.quest_data>().Keys.Where(quest => quest is >= 1000 and <= WARDROBE_OPENS))
                brenna.DoneQuests.Add(quest);
            Realm.Game.Wallet.Earn(brenna, money_type_e.powder, 10_000);
            Realm.Game.Get<CostumeInventory>().Give(brenna, NIGHTCAP);
            // Fills the helmet's slot with a known value. It must survive until the player
            // chooses, which shows that paying alone replaces nothing.
            clothes.Strengths[(int)costume_equip_index_e.COSTUME_HELMET_INDEX] = before;
        });
        Start();
        OpenCloset();
        Press("what is in clothes", () => Window.m_closet.Node.GetAll<Button>(below: true).Find(button => button.Node.Name == "extract"));
        Press("the nightcap", () => Taking?.m_list.m_Grid.Rows.FirstOrDefault(row => row.Data.First.Meta_id == NIGHTCAP)?.Node.Get<Button>());
        Press("take it out", () => Taking?.m_btnConfirm);
        Await("its price", () => Ui.IsOpenUI(eUI_TYPE.CostumeExtraction_Confirm));
        Pass(1);
        long dust = Wallet.AmountOf(brenna, money_type_e.powder);
        // Enter is pressed again and again, as by an impatient player.
        Await("three values", () =>
        {
            // The condition acts as well as checks: each time it is evaluated it presses Enter,
            // which confirms the price, until the result window is open.
            PressAtOnce("Enter");
            return Ui.IsOpenUI(eUI_TYPE.CostumeExtraction_Result);
        });
        for (int i = 0; i < 60; i++) PressAtOnce("Enter");
        // After 60 more presses the window is still open, the nightcap is still owned and the old
        // value is in place: the garment is given up only with the choice.
        Assert.Equal((true, 1, before), (Ui.IsOpenUI(eUI_TYPE.CostumeExtraction_Result), clothes.Owned.GetValueOrDefault(NIGHTCAP),
            clothes.Strengths[(int)costume_equip_index_e.COSTUME_HELMET_INDEX]));
        // What has been spent so far. The last assertion uses it to show that choosing costs
        // nothing more: if 10,000 had become 9,600, it would still have to be 9,600 at the end.
        long paid = dust - Wallet.AmountOf(brenna, money_type_e.powder);

        Press("the second", () => Taken?.m_grid.Rows.ElementAtOrDefault(1)?.Node.Get<Button>());
        Press("keep it", () => Taken?.m_btnConfirm);
        Await("it is kept", () => !Ui.IsOpenUI(eUI_TYPE.CostumeExtraction_Result));
        // GetValueOrDefault gives 0 when the key is gone, so the nightcap counts as used up
        // whether its entry was removed or set to 0.
        Assert.Equal((1, 0), (clothes.Strengths[(int)costume_equip_index_e.COSTUME_HELMET_INDEX].List, clothes.Owned.GetValueOrDefault(NIGHTCAP)));
        Assert.Equal(dust - paid, Wallet.AmountOf(brenna, money_type_e.powder));
    }

    /// <summary>
    /// Null while the popup is closed. The callers use "?." so that their lambdas then return no
    /// button instead of throwing.
    /// </summary>
    static CostumeUI_Popup_Extraction? Taking => Shown<CostumeUI_Popup_Extraction>(eUI_TYPE.CostumeExtraction);

    static CostumeUI_Popup_Extraction_Result? Taken => Shown<CostumeUI_Popup_Extraction_Result>(eUI_TYPE.CostumeExtraction_Result);

    /// <summary>
    /// The search also goes through hidden nodes, so the button must be active as well as have the
    /// right name. Without a part the result is null.
    /// </summary>
    static Button? Named(Component? part, string name) =>
        part?.Node.GetAll<Button>(below: true).Find(button => button.Node.Name == name && button.Node.ActiveInTree);

    /// <summary>
    /// Finds the button by its visible text, so this depends on the label being exactly "OK". Boxes
    /// that ask for money are another window and are answered by Agree.
    /// </summary>
    static Button? Ok() => Shown<MsgBoxUI>(eUI_TYPE.MsgBox)?.Node.GetAll<Button>(below: true)
        .Find(button => button.Node.ActiveInTree && button.Node.GetBelow<Label>()?.Text == "OK");

    /// <summary>
    /// The price box has two buttons that can confirm. The OK button is taken if it is active,
    /// otherwise the purchase button; while the box is closed there is none.
    /// </summary>
    void Agree() => Press("yes", () => Shown<MoneyMsgBoxUI>(eUI_TYPE.MoneyMsgBox) is { } box ? box.m_btnOk.Active ? box.m_btnOk : box.m_btnPurchase : null);

    /// <summary>Opens the costume window from the menu and turns from the gachas, with which it starts, to the closet.</summary>
    void OpenCloset()
    {
        PressMenu("the wardrobe", DisplayUIType_e.Costume);
        Await("the trunks", () => Ui.IsOpenUI(eUI_TYPE.Costume) && Window.GetPhase() == CostumeUI.ePHASE.Summon);
        Turn(3);
    }

    /// <summary>
    /// Tabs count from 0. The tests use 0 for the trunks, 2 for single pieces, 3 for the closet, 4
    /// for pieces that cost dust and 5 for the collections.
    /// </summary>
    void Turn(int tab) => Press($"tab {tab}", () => Window.m_tabGroup.GetToggle(tab));

    /// <summary>Logs in another player, who enters the town, too.</summary>
    TestClient Join(string name)
    {
        TestClient client = new(Realm);
        client.Login(name);
        long id = client.MakeWarrior(name, WARRIOR);
        // This client has no game window, so the steps of entering a zone are sent by hand. Each
        // Ask names the answer it expects, and the order is enter, character info, loading
        // complete.
        client.Ask<sa_zone_enter>(new cq_zone_enter { Character_db_id = id });
        client.Ask<sa_zone_character_info2>(new cq_zone_character_info());
        client.Ask<sa_zone_loading_complete>(new cq_zone_loading_complete());
        GameServer game = Realm.Game!;
        game.Do(() =>
        {
            // Moves the newcomer to Brenna's position, so that the two are close enough to see
            // each other. Single throws unless exactly one player's avatar has her name.
            Avatar brenna = game.Players.Single(player => player.Avatar?.Name == "Brenna").Avatar!;
            game.PlayerOf(game.Accounts.FindCharacter(id)!)!.Avatar!.Warp(brenna.Position);
        });
        // The server's clock has to move on before the fade-in message is expected. Only after
        // that message does the caller get the client, which it must dispose of.
        RealmClock.Pass(1);
        client.Expect<sn_zone_fade_in>();
        return client;
    }
}
