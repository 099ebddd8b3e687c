/*
 * Plays the pet windows of a running client: care and exploring, growing up, playing, breeding and
 * the shop. Items, levels and money are put in place on the server, then the player presses
 * buttons, and the results are compared in the windows, in the client's managers and in the
 * server's Character. Tests with two players use Join, which brings a second client into the zone
 * close enough to be asked. For these the order of messages matters, since a question that arrives
 * while a window is open is handled differently from one that arrives before.
 */
using Ardo.Combat;
using Ardo.Companions;
using Ardo.Data;
using Ardo.Items;
using Ardo.Realm.Accounts;
using Ardo.Realm.Companions;
using Ardo.Realm.World;
using Ardo.Social;
using Ardo.Tests;
using Ardo.Ui;
using Ardo.World;
using ardo_msg_area;
using ardo_msg_inventory;

namespace Ardo;

/// <summary>Pets: naming, feeding, summoning, exploring, and playing or breeding with another player's pet.</summary>
public sealed class PetFlowTests : WarriorPlayer
{
    /// <summary>
    /// Ids of item kinds, not of single items. Give and GivePet return the id of the single item,
    /// which tells apart two items of one kind.
    /// </summary>
    const int FOX = 30000102, PUPPY = 30000111, FROG = 30000112, BISCUIT = 30000430, BALL = 30000440, YOUNG = 30000114, BREAD = 81925004;

    static PetUI Window => Shown<PetUI>(eUI_TYPE.Pet)!;

    static PCController Pc => UnitManager.Instance!.PC!;

    [Fact]
    public void A_fox_is_named_and_fed_and_another_pet_goes_out()
    {
        Character character = Begin();
        Give(character, FOX);
        PressMenu("the pets", ardo_define.DisplayUIType_e.Pet);
        // The window can be open before the model has been loaded, so both are awaited.
        Await("the fox on the stage", () => Ui.IsOpenUI(eUI_TYPE.Pet) && Window.m_stage.Model is not null);
        Press("its name", () => Window.m_pPetPage.m_btnChangeName);
        Write("the name", () => Shown<ChangePetNameUI>(eUI_TYPE.ChangePetName)!.m_inputText, "Cinder");
        Press("yes", () => Shown<ChangePetNameUI>(eUI_TYPE.ChangePetName)?.m_btnChangeName);
        Await("it is called so", () => !Ui.IsOpenUI(eUI_TYPE.ChangePetName) && Says("Cinder"));
        // A pet agent is found by the InstantID of its owner, not by an id of the pet.
        Await("the fox in the world", () => PetHandler.Instance.GetPetAgent(Pc.p_UnitData.InstantID) is not null);
        PetAgent fox = PetHandler.Instance.GetPetAgent(Pc.p_UnitData.InstantID)!;
        Assert.True(Vector3.Distance(fox.GetPetPosition(), Pc.p_Transform.Position) < 2);

        Give(character, BISCUIT, 3);
        // Tab 1 holds the food and tab 0 the pets, to which the test returns further below.
        Press("the food", () => Window.m_pPetPage.m_Tabs.GetToggle(1));
        Press("a biscuit", () => Window.m_pPetPage.m_foodReuseItem.Rows.FirstOrDefault()?.Node.Get<Button>());
        Press("all of them", () => Shown<ItemDetailInfoUI_Mini>(eUI_TYPE.ItemDetail_Mini)?.m_setCountUI.m_btnMax);
        Press("give", () => Shown<ItemDetailInfoUI_Mini>(eUI_TYPE.ItemDetail_Mini)?.m_btnUse);
        // "Max" has chosen all three biscuits, so the level must rise to 3 and the count must fall
        // to 0. Waiting for both covers updates that arrive one after the other.
        Await("it has grown", () => Says("Lv.3 Cinder") && ItemManager.GetItemTotalCount(BISCUIT) == 0);
        Look("pets");

        // A pet with the required level goes exploring.
        long puppy = Give(character, PUPPY);
        Realm.Game!.Do(() =>
        {
            // The level is set directly instead of being earned with food. Update comes last, so
            // that it is handed the pet with all its new values.
            var pet = character.Items.Find(puppy)!;
            (pet.SubName, pet.ReinforceLevel, pet.Exp) = ("Bolt", 5, 1500);
            Realm.Game.Inventory.Update(character, pet);
        });
        Press("the pets", () => Window.m_pPetPage.m_Tabs.GetToggle(0));
        // The kind is enough to find the row here, because the character owns a single puppy.
        Press("the puppy", () => Window.m_pPetPage.m_petReuseItem.Rows.FirstOrDefault(row => row.Data.ItemElement.MetaId == PUPPY)?.Node.Get<Button>());
        // The list marks it, but not the fox, which goes along.
        Assert.Equal([PUPPY], Window.m_pPetPage.m_petReuseItem.Rows.OfType<PetItem>().Where(row => row.m_sprInvestigate.Active)
            .Select(row => row.Data.ItemElement.MetaId));
        Press("exploring", () => Window.m_pPetPage.m_btnInvestigate);
        Press("the meadow",
            () => Shown<WorldMapUI>(eUI_TYPE.WorldMap)?.Node.GetAll<ZoneMapItem>(below: true).Find(zone => zone.zoneMetaId == 21102001)?.m_btnZone);
        Press("off it goes", () => Shown<WorldMapUI>(eUI_TYPE.WorldMap)?.m_pInvestigate.Node.Get<WorldMap_Investigate>()?.m_zoneInfo.m_btnInvestigate);
        Look("journey");
        Press("a ticket", () => Shown<MoneyMsgBoxUI>(eUI_TYPE.MoneyMsgBox)?.m_btnPurchase);
        // First the client has to know of the journey; then the server's ExploreId is compared. It
        // is 1 during this journey and 0 after the return.
        Await("it is out", () => PetManager.isInvestigate(puppy));
        Assert.Equal(1, character.Items.Find(puppy)!.ExploreId);

        // For diamonds the pet returns at once, with its finds.
        Realm.Game.Do(() => Realm.Game.Wallet.Earn(character, money_meta.money_type_e.diamond, 50));
        // The map was opened from the pet window and has to go before the button for the return is
        // pressed there.
        Leave(eUI_TYPE.WorldMap);
        Press("come home", () => Window.m_pPetPage.m_investigateInfo.m_btnImmediate);
        Press("yes", () => Shown<MsgBoxUI>(eUI_TYPE.MsgBox)?.m_msgBoxItem.m_TwoButtonMoney!.Buttons.First().btnObject);
        AwaitText("Dug up on the way");
        // The exact price is left open. It is enough that fewer than the 50 diamonds earned above
        // remain, that the server has ended the journey, and that the client knows it.
        Assert.Equal((0, true, false), (character.Items.Find(puppy)!.ExploreId, character.Diamond < 50, PetManager.isInvestigate(puppy)));
    }

    [Fact]
    public void A_young_jackdaw_grows_up_and_another_pet_goes_along()
    {
        Character character = Begin();
        long fox = GivePet(character, FOX), puppy = Give(character, PUPPY);
        Give(character, YOUNG);
        // Growing up uses up all three loaves together with the young one, as the counts of 0
        // below show.
        Give(character, BREAD, 3);
        Realm.Game!.Do(() =>
        {
            Realm.Accounts.Item pet = character.Items.Find(puppy)!;
            (pet.SubName, pet.ReinforceLevel, pet.Exp) = ("Bolt", 5, 1500);
            Realm.Game.Inventory.Update(character, pet);
        });
        using TestClient bert = Join("Bert", out _);
        PressMenu("the pets", ardo_define.DisplayUIType_e.Pet);
        Press("the young ones", () => Window.m_MainTabs.GetToggle((int)PetUI.eMainTab.BabyManage));
        Press("growing up", () => Window.m_pBabyPetPage.m_btnEvolve);
        Press("yes", () => Shown<PetEvolveUI>(eUI_TYPE.PetEvolove)?.m_btnRequest);
        // A click in the middle of the screen, where the animation is, skips the animation. On a slow machine there are only a few frames for it.
        bool isSkipped = false;
        // The condition is evaluated again and again and also acts: it taps once, as soon as the
        // button can be reached, and ends when the result has a name. The flag prevents a second
        // tap, which could hit whatever comes after the animation.
        Await("somebody", () =>
        {
            if (!isSkipped && Shown<PetEvolveResultUI>(eUI_TYPE.PetEvoloveResult) is { m_btnSkip.Node.Active: true } basket && IsInReach(basket.m_btnSkip))
            {
                isSkipped = true;
                Tap(basket.m_btnSkip.Node.Get<UiRect>()!);
            }
            return Shown<PetEvolveResultUI>(eUI_TYPE.PetEvoloveResult) is { m_lbName.Text: not "" };
        });
        // The name would also appear if the animation ran to its end. This makes sure that it was
        // really skipped.
        Assert.True(isSkipped);
        Look("grown_up");
        Press("good", () => Shown<PetEvolveResultUI>(eUI_TYPE.PetEvoloveResult)?.m_btnClose);
        Assert.Equal((0, 0), (ItemManager.GetItemTotalCount(YOUNG), ItemManager.GetItemTotalCount(BREAD)));

        Press("the pets", () => Window.m_MainTabs.GetToggle((int)PetUI.eMainTab.Manage));
        // The list may still be sorted anew while the mouse button is down, so that the click reaches another pet.
        for (int tries = 0; tries < 5 && Window.m_pPetPage.m_petReuseItem.ChosenData.ItemElement.DbId != puppy; tries++)
            Press("the puppy", () => Window.m_pPetPage.m_petReuseItem.Rows.FirstOrDefault(row => row.Data.ItemElement.DbId == puppy)?.Node.Get<Button>());
        // The loop above gives up after five tries without failing. If another pet is still chosen
        // then, the comparison of the ids below reports it.
        Press("come along", () => Window.m_pPetPage.m_btnEuip);
        AwaitText("Bolt goes along.");
        // The server's choice and the client's must both be the puppy, and no longer the fox.
        Assert.Equal((puppy, puppy), (character.PetId, PetManager.OwnPetDbId));
        bert.Send(new ardo_msg_auth.ca_server_time_sync());
        Press("tricks", () => Window.m_pPetPage.m_btnGesture);
        Press("the second one", () => Window.m_pPetPage.m_pPetGesture.m_listGesture[1]);
        // The trick is checked from Bert's side, since others have to see it. The index counts
        // from zero, so the second trick arrives as 1.
        Assert.Equal(1, bert.Expect<sn_pet_gesture>().Gesture_index);

        // One young jackdaw in twenty leaves a ball of thread instead of growing up.
        Realm.Game.Do(() => Realm.Game.Inventory.Take(character, BALL, 1));
        // The open list of toys shows a toy that arrives meanwhile.
        Press("toys", () => Window.m_pPetPage.m_pPetBox.m_btnOpenBox);
        // An empty reason means that the button can be used. A reason must be there as long as the
        // client knows of no ball, which also gives the removal above time to arrive.
        Await("there is none", () => Window.m_pPetPage.m_pPetBox is { Node.ActiveInTree: true, m_btnSelectToy.DisabledReason: not "" });
        Give(character, BALL);
        Await("a ball", () => Window.m_pPetPage.m_pPetBox.m_btnSelectToy.DisabledReason == "");
        Press("take it along", () => Window.m_pPetPage.m_pPetBox.m_btnSelectToy);
        // The choice is kept in the client's account data, which another test fills directly
        // instead of pressing these buttons.
        Assert.Equal(BALL, DataManager.Instance.Access<Data.Account>().GetPetPlayItemData());
        Press("close", () => Window.m_pPetPage.m_pPetBox.m_btnCloseBox);

        // The other pet can leave, but not the one that goes along.
        Press("the fox", () => Window.m_pPetPage.m_petReuseItem.Rows.FirstOrDefault(row => row.Data.ItemElement.DbId == fox)?.Node.Get<Button>());
        Press("goodbye", () => Window.m_pPetPage.m_btnComback);
        AnswerYes();
        // Besides the item being gone, the page has to move on from the fox to the pet that is
        // left.
        Await("it has left", () => ItemManager.GetItemTotalCount(FOX) == 0 && Window.m_pPetPage.m_lbAbilityName.Text == "Gate puppy");
    }

    [Fact]
    public void Two_pets_play_and_whoever_leaves_in_the_middle_costs_nothing()
    {
        Character character = Begin();
        GivePet(character, FROG);
        // One ball is used up by the game that succeeds. The other one must still be there after
        // the game that Bert breaks off, so the count is 1 both times.
        Give(character, BALL, 2);
        Realm.Game!.Do(() => Realm.Game.Wallet.Earn(character, money_meta.money_type_e.gold, 1000));
        using TestClient bert = Join("Bert", out Character friend);
        GivePet(friend, FOX);
        // The wait below fills in `other` as a side effect. 0 stands for "not found yet" and keeps
        // the wait going until Bert's unit has appeared, and after it his pet.
        int own = Pc.p_UnitData.InstantID, other = 0;
        Await("Bert and his fox",
            () => (other = UnitManager.Instance!.Units.FirstOrDefault(unit => unit.p_UnitData.UnitName == "Bert")?.p_UnitData.InstantID ?? 0) != 0
                && PetHandler.Instance.GetPetAgent(other) is not null);

        // The two pets are of kinds that can't breed with each other, but they can play.
        PlayerTap.SetNextPopup(other);
        Await("it may be asked", () => Shown<UserChoiceMenuUI>(eUI_TYPE.UserChoiceMenu) is { m_btnMating.isEnabled: true });
        Press("a young one", () => Shown<UserChoiceMenuUI>(eUI_TYPE.UserChoiceMenu)?.m_btnMating);
        AwaitText("One picks, the other one digs");
        // A request that was refused because of the kinds must not leave an exchange pending, or
        // the game that follows would start from a wrong state.
        Assert.False(PetManager.Instance.IsExchange);

        // Chooses the toy directly, because the way through the pet window is covered by another
        // test.
        DataManager.Instance.Access<Data.Account>().SaveSelectPetPlayItem(BALL);
        // Names the player whose menu comes next. It is called anew before each press in that
        // menu.
        PlayerTap.SetNextPopup(other);
        Press("play", () => Shown<UserChoiceMenuUI>(eUI_TYPE.UserChoiceMenu)?.m_btnPlay);
        Await("both pets", () => Ui.IsOpenUI(eUI_TYPE.PlayPetRequest));
        Look("asking");
        Press("the question", () => Shown<PlayPetRequestUI>(eUI_TYPE.PlayPetRequest)?.m_btnRequest);
        // The question carries the id of the one who asks, not of the one who is asked.
        Assert.Equal(own, bert.Expect<sn_pet_play_ask>().Ask_instant_id);
        bert.Ask<sa_pet_play_response>(new cq_pet_play_response { Accept = true });
        Await("they play", () => PetManager.Instance.IsCommuneAnimationPlay());
        Await("the good mood", () => Ui.IsOpenUI(eUI_TYPE.PlayPetSuccess));
        // The animation has to be over by the time the window with the result is open.
        Assert.False(PetManager.Instance.IsCommuneAnimationPlay());
        // Of two balls one is left, and both owners have got the same buff, although just one of
        // them asked.
        Assert.Equal((1, 9301, 9301), (ItemManager.GetItemTotalCount(BALL), character.Get<PetBuffState>().Buff, friend.Get<PetBuffState>().Buff));
        Press("yes", () => Shown<PlayPetSuccessUI>(eUI_TYPE.PlayPetSuccess)?.m_btnCancel);

        // Ends the buff that the player got from playing with the other player's pet. Then the player invites the other player again, who loses the connection.
        Realm.Game!.Do(() =>
        {
            foreach (Avatar avatar in Realm.Game.Players.Select(player => player.Avatar!)) Realm.Game.Get<PetBuffs>().End(avatar);
        });
        // The server has ended the buff, but the client must know it too before the player asks
        // again.
        Await("it is over", () => PetManager.Instance.GetPetBuffId() == 0);
        PlayerTap.SetNextPopup(other);
        Press("play", () => Shown<UserChoiceMenuUI>(eUI_TYPE.UserChoiceMenu)?.m_btnPlay);
        Press("the question", () => Shown<PlayPetRequestUI>(eUI_TYPE.PlayPetRequest)?.m_btnRequest);
        // Makes sure that the question has reached Bert before he goes. Otherwise the connection
        // could end before there was anything to break off.
        bert.Expect<sn_pet_play_ask>();
        // The using declaration disposes of the client once more at the end of the test, so
        // Dispose has to bear a second call.
        bert.Dispose();
        Await("nobody is asked any more", () => !Ui.IsOpenUI(eUI_TYPE.PlayPetRequest) && !PetManager.Instance.IsExchange);
        Assert.Equal((1, false), (ItemManager.GetItemTotalCount(BALL), PetManager.Instance.IsCommuneAnimationPlay()));
        // The normal display must not stay hidden after a game that never began.
        Assert.False(Ui.IsHide(eUI_TYPE.InGameInfo));
    }

    /// <summary>
    /// Both players have opened the window for letting their pets play together. An invitation in return counts as acceptance, and closing the window declines.
    /// </summary>
    [Fact]
    public void Two_who_are_about_to_ask_each_other_agree()
    {
        const string TOO = "Bert asks you, too.";
        Character character = Begin();
        GivePet(character, FROG);
        using TestClient bert = Join("Bert", out Character friend);
        GivePet(friend, FROG);
        Realm.Game!.Do(() =>
        {
            // The cast gives the collection expression a type, without which foreach can't loop
            // over it.
            foreach (Character owner in (Character[])[character, friend])
            {
                // No id was kept here, so the pet is found by its kind, as the last frog in the
                // owner's bag.
                var pet = owner.Items.Last(item => item.MetaId == FROG);
                pet.ReinforceLevel = 6;
                Realm.Game.Inventory.Update(owner, pet);
                Realm.Game.Wallet.Earn(owner, money_meta.money_type_e.gold, 1000);
            }
        });
        int own = Pc.p_UnitData.InstantID, other = 0;
        Await("Bert and his frog",
            () => (other = UnitManager.Instance!.Units.FirstOrDefault(unit => unit.p_UnitData.UnitName == "Bert")?.p_UnitData.InstantID ?? 0) != 0
                && PetHandler.Instance.GetPetAgent(other) is not null);

        OpenPlay();
        Leave(eUI_TYPE.PlayPetRequest);
        // Bert's question was pending when the window was closed, so he gets a refusal.
        Assert.False(bert.Expect<sn_pet_play_response>().Accept);

        OpenPlay();
        Press("the question", () => Shown<PlayPetRequestUI>(eUI_TYPE.PlayPetRequest)?.m_btnRequest);
        // The same button that asks a question elsewhere answers here, because Bert's question
        // came first. He gets an acceptance and not a question in return.
        Assert.True(bert.Expect<sn_pet_play_response>().Accept);
        Await("the good mood", () => Ui.IsOpenUI(eUI_TYPE.PlayPetSuccess));
        Press("yes", () => Shown<PlayPetSuccessUI>(eUI_TYPE.PlayPetSuccess)?.m_btnCancel);

        PlayerTap.SetNextPopup(other);
        Press("a young one", () => Shown<UserChoiceMenuUI>(eUI_TYPE.UserChoiceMenu)?.m_btnMating);
        Await("both frogs", () => Ui.IsOpenUI(eUI_TYPE.MatingPet));
        // The same crossing for breeding: the player's window is already open when Bert asks, so
        // the button below has to accept instead of asking back.
        bert.Ask<sa_pet_mating_ask>(new cq_pet_mating_ask { Target_instant_id = own });
        Press("the question", () => Shown<MatingPetUI>(eUI_TYPE.MatingPet)?.m_btnRequest);
        Assert.True(bert.Expect<sn_pet_mating_response>().Accept);
        Await("what comes of it", () => Ui.IsOpenUI(eUI_TYPE.MatingPetSuccess));

        // Ends with the window open and Bert's question pending, so that the caller can decide by
        // closing or pressing. It needs `other`, which the wait above has set.
        void OpenPlay()
        {
            PlayerTap.SetNextPopup(other);
            Press("play", () => Shown<UserChoiceMenuUI>(eUI_TYPE.UserChoiceMenu)?.m_btnPlay);
            Await("both pets", () => Ui.IsOpenUI(eUI_TYPE.PlayPetRequest));
            // The client has to hear Bert's question while the window is open. Otherwise it opens another window for the answer.
            // The same notice isn't shown again before the last one has faded out completely.
            Await("the last notice is gone", () => !Ui.Node.GetAll<InGameNoticeBase>(below: true).Exists(notice => notice.m_bStart));
            bert.Ask<sa_pet_play_ask>(new cq_pet_play_ask { Target_instant_id = own });
            // The notice shows that the client has taken in the question. Acting earlier could
            // send a question instead of an answer.
            AwaitText(TOO);
        }
    }

    [Fact]
    public void Somebody_asks_for_a_young_one_and_both_find_what_comes_of_it()
    {
        Character character = Begin();
        long frog = GivePet(character, FROG);
        using TestClient bert = Join("Bert", out Character friend);
        long other = GivePet(friend, FROG);
        Realm.Game!.Do(() =>
        {
            foreach ((Character owner, long id) in ((Character, long)[])[(character, frog), (friend, other)])
            {
                var pet = owner.Items.Find(id)!;
                pet.ReinforceLevel = 6;
                Realm.Game.Inventory.Update(owner, pet);
                Realm.Game.Wallet.Earn(owner, money_meta.money_type_e.gold, 1000);
            }
        });
        // The same message is sent three times. Bert may ask again after each refusal, so a
        // refusal must leave nothing behind that blocks the next question.
        cq_pet_mating_ask ask = new() { Target_instant_id = Pc.p_UnitData.InstantID };

        // The invited player can decline with the button or by closing the window.
        bert.Ask<sa_pet_mating_ask>(ask);
        Press("no", () => Shown<MatingPetUI>(eUI_TYPE.MatingPet)?.m_btnCancel);
        Assert.False(bert.Expect<sn_pet_mating_response>().Accept);
        bert.Ask<sa_pet_mating_ask>(ask);
        Await("the question", () => Ui.IsOpenUI(eUI_TYPE.MatingPet));
        Leave(eUI_TYPE.MatingPet);
        Assert.False(bert.Expect<sn_pet_mating_response>().Accept);

        bert.Ask<sa_pet_mating_ask>(ask);
        // The window can be open before the button may be used, so the wait is for the button.
        Await("both pets", () => Shown<MatingPetUI>(eUI_TYPE.MatingPet) is { m_btnRequest.isEnabled: true });
        Look("mating");
        Press("yes", () => Shown<MatingPetUI>(eUI_TYPE.MatingPet)?.m_btnRequest);
        sn_pet_mating_result result = bert.Expect<sn_pet_mating_result>();
        // The other player disconnects at once, but both players still get the result of the breeding.
        bert.Dispose();
        Await("what came of it", () => Ui.IsOpenUI(eUI_TYPE.MatingPetSuccess));
        // Breeding may bring a young one or nothing, and the test accepts either. The message
        // tells which: null gives 0 for both bags, otherwise each owner must have exactly one.
        int young = result.Petbaby_item_info is null ? 0 : 1;
        Assert.Equal((young, young), ((int)Ardo.Realm.Rules.Inventory.CountOf(character, YOUNG), (int)Ardo.Realm.Rules.Inventory.CountOf(friend, YOUNG)));
        // The comparison before this read the server. The client's own count may follow later and
        // is therefore awaited.
        Await("it is in the bag", () => ItemManager.GetItemTotalCount(YOUNG) == young);
        Leave(eUI_TYPE.MatingPetSuccess);
        Assert.Equal((false, false, false), (PetManager.Instance.IsExchange, Ui.IsHide(eUI_TYPE.InGameInfo), Ui.IsOpenUI(eUI_TYPE.MsgBox_Patch)));
    }

    [Fact]
    public void A_fox_that_looks_for_somebody_comes_along()
    {
        Character character = Begin();
        Realm.Game!.Do(() => Realm.Game.Wallet.Earn(character, money_meta.money_type_e.gold, 30_000));
        // The client checks prices against the money it knows of, so the shop is opened after the
        // gold has arrived there.
        Await("the money", () => InventoryManager.CheckEnoughPrice(money_meta.money_type_e.gold, 30_000));
        Ui.Open<PetUI, PetUI.PetParam>(eUI_TYPE.Pet, new(PetUI.eMainTab.Shop));
        Await("who is there", () => Window.m_pStoreLayer.m_Grid.Data.Count >= 5);
        // Nothing is chosen in the list first. The test relies on the fox being the offer that the
        // shop shows when it opens.
        Press("the price", () => Window.m_pStoreLayer.m_infoLayer.m_btnPurchase.m_btnBuy);
        AnswerYes();
        // The purchase has to show in two places: the fox is in the bag, and the chosen offer
        // counts as sold out.
        Await("it is here", () => ItemManager.GetItemTotalCount(FOX) == 1 && PetStoreLayer.IsSoldOut(Window.m_pStoreLayer.m_Grid.ChosenData.ProductId));
        Press("the pets", () => Window.m_MainTabs.GetToggle((int)PetUI.eMainTab.Manage));
        AwaitText("Lv.1 Nameless");
        Look("nameless");
    }

    /// <summary>Logs in another player, who is placed beside the first one.</summary>
    TestClient Join(string name, out Character character)
    {
        TestClient client = new(Realm);
        client.Login(name);
        // Make creates the character and returns its id, with which the client then enters. The
        // steps of loading follow in this order before the avatar is moved.
        client.Ask<sa_zone_enter>(new cq_zone_enter { Character_db_id = Make(client, name) });
        client.Ask<sa_zone_character_info2>(new cq_zone_character_info());
        client.Ask<sa_zone_loading_complete>(new cq_zone_loading_complete());
        // A lambda can't capture an out parameter, so the one below uses the local variable.
        Character found = character = Find(name);
        Realm.Game!.Do(() =>
        {
            // Single throws if Brenna isn't in the game or is there twice, instead of placing the
            // new player beside the wrong one.
            Avatar here = Realm.Game.Players.Single(player => player.Avatar?.Name == "Brenna").Avatar!;
            Realm.Game.PlayerOf(found)!.Avatar!.Warp(here.Position with { X = here.Position.X + 1.2 });
        });
        // The warp happens on the server. The client refuses or allows games by distance, so it
        // has to see the newcomer within OTHER_DIST first.
        Await($"{name} close by",
            () =>
                UnitManager.Instance!.Units.Any(unit =>
                    unit.p_UnitData.UnitName == name && Vector3.Distance(unit.p_Transform.Position, Pc.p_Transform.Position) < PetManager.OTHER_DIST));
        // The caller owns the client and has to dispose of it, which ends the connection.
        return client;
    }
}
