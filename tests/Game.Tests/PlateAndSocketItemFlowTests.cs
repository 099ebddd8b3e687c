/*
 * Drives the plate window and the socket window by pressing their buttons, and checks the outcome
 * in the client's data. Each test starts with Enter, which stocks the character on the server
 * before the game starts, unlocks the window through a quest and opens it. From then on Press acts
 * on a control that a lambda looks up, and Await holds the test back until the window or the data
 * shows the effect. Steps build on one another: what was worn, spent or linked earlier decides
 * which rows and counts the later ones find. Finish closes the result windows that end an
 * enhancement.
 */
using Ardo.Data;
using Ardo.Items;
using Ardo.Menus;
using Ardo.Realm.Accounts;
using Ardo.Realm.Net;
using Ardo.Ui;
using ardo_define;
using item_meta;
using money_meta;

namespace Ardo;

/// <summary>Skill plates and socket items: equipping, upgrading and composing.</summary>
public sealed class PlateAndSocketItemFlowTests : GamePlayer
{
    /// <summary>
    /// PLATES and JEWELS are quest ids, which Enter hands to OpenContentsFromQuest. The others are
    /// item meta ids, given to the character or compared with MetaId.
    /// </summary>
    const int SIGNS = 30001001, PLATES = 1016, SPLINTER = 30002001, PEAR = 30002007, STONE = 30000210, JEWELS = 1014;
    const int BETTER_SIGN = 30001002, GROWN_SPLINTER = 30002003, DROP = 30002004, RIVER_SPLINTER = 30002103, EYE = 30002010;
    const int LAMP_DUST = 30000212, HELD_BREATH = 30000211, HANDLE = 30000214;

    /// <summary>
    /// Looks the window up anew on each access and takes for granted that it is open, so a
    /// condition that may run earlier has to ask Ui.IsOpenUI first.
    /// </summary>
    static SocketUI Bench => Shown<SocketUI>(eUI_TYPE.Socket)!;

    static PlateUI Window => Shown<PlateUI>(eUI_TYPE.Plate)!;

    static Equip Worn => DataManager.Instance.Access<Equip>();

    /// <summary>
    /// Counts entries, not amounts, and includes a plate that is worn: once one of four hangs in
    /// its slot, the window's list shows 3 and this still returns 4.
    /// </summary>
    static int Held => DataManager.Instance.Access<Data.Item>().Elements.Count(item => PlateValues.IsPlate(item.AbilityMeta));

    [Fact]
    public void Plates_are_worn_composed_and_carved()
    {
        Enter(PLATES, DisplayUIType_e.Slate, (SIGNS, 4));
        // One gift of 4 has to arrive as 4 rows, because each plate is an entry of its own.
        Await("the plates", () => Ui.IsOpenUI(eUI_TYPE.Plate) && Window.m_things.Ids.Count == 4);

        Press("a plate", () => Window.m_things.m_slots.Rows.First());
        Press("its place", () => Window.m_equipment.m_btnActive);
        // A worn plate leaves the list, hence 4 - 1 = 3.
        Await("it hangs", () => PlateValues.EquippedAt(EquipType_e.PlateSlot1).IsValid && Window.m_things.Ids.Count == 3);
        Assert.True(PlateValues.PowerOfPage() > 0);

        Press("composing", () => Window.m_tabGroup.GetToggle((int)PlateUI.ePHASE.Compose));
        Press("a plate", () => Window.m_things.m_slots.Rows.First());
        Press("the preview's button", () => Window.m_compose.m_objMiniInfo.GetAll<Button>(below: true).Find(button => button.Node.Name == "add"));
        // A DbID other than 0 marks the place as filled. One plate is put in by hand so that the
        // automatic choice has to complete a set that is already begun.
        Await("it is one of the three", () => Window.m_compose.m_listPlateSlot[0].DbID != 0);
        Press("any three", () => Window.m_btnAutoAddMaterial.Get<Button>());
        Press("the fire", () => Window.m_compose.m_btnCompose);
        Await("a question that names all three", () => Says("go for good"));
        // The question alone must not use anything up: the worn plate and the three chosen ones
        // are all still there.
        Assert.Equal(4, Held);
        Press("yes", () => Shown<MsgBoxUI>(eUI_TYPE.MsgBox)?.m_msgBoxItem.m_TwoButtonMoney!.Buttons.First().btnObject);
        Finish(eUI_TYPE.PlateComposeResult);
        // Three plates go and one comes out of them: 4 - 3 + 1 = 2.
        Assert.Equal(2, Held);

        Press("carving", () => Window.m_tabGroup.GetToggle((int)PlateUI.ePHASE.Carving));
        Press("a place", () => Window.m_carvings.m_board.m_listPlateUISlots[0]);
        Press("the chisel", () => Window.m_carvings.m_btnCarving);
        Press("yes", () => Shown<UIBase2D>(eUI_TYPE.PlateCarvingPopup)?.Node.GetAll<Button>(below: true).Find(button => button.Node.Name == "carve"));
        Finish(eUI_TYPE.PlateCarving);
        // Carving ends in two windows. Finish has closed the first, and this closes the second,
        // which has its own button.
        Press("the result", () => Shown<PlateSlotCarvingResultUI>(eUI_TYPE.PlateSlotCarvingResult)?.m_btnClose);
        Assert.NotNull(PlateValues.CarvingAt(EquipType_e.PlateSlot1));
    }

    /// <summary>
    /// Takes one jewel through its life: it is set into a weapon, and the weapon is polished with
    /// the jewel in it, while a loose splinter is grown in between. The last part checks that a
    /// refused polish leaves the lock as it was.
    /// </summary>
    [Fact]
    public void Jewels_are_set_in_grow_and_shine()
    {
        Enter(JEWELS, DisplayUIType_e.Socket, (SPLINTER, 3), (PEAR, 1), (STONE, 20), (HANDLE, 2));
        Await("the gear", () => Ui.IsOpenUI(eUI_TYPE.Socket) && Bench.m_things.Ids.Count > 0);
        Press("a weapon",
            () =>
                Bench.m_things.m_slots.Rows
                    .First(row => ItemManager.GetElement(row.Data, out Data.Item.Element item) && item.AbilityMeta.Equip_type == EquipType_e.Weapon));
        Press("the best jewel", () => Bench.m_things.m_slots.Rows.FirstOrDefault(row => KindOf(row.Data) == PEAR));
        Press("the setting", () => Bench.m_bench.m_btnDare);
        AnswerYes();
        // LinkDbId is 0 for a loose jewel and not 0 for one that lies in a piece of equipment.
        Await("it lies there", () => DataManager.Instance.Access<Data.Item>().Elements.Any(item => item.MetaId == PEAR && item.LinkDbId != 0));

        Press("growing", () => Bench.m_tabGroup.GetToggle((int)SocketUI.ePHASE.SocketUpgrade));
        // Toggle 1 switches the list from the equipment to the loose jewels; without it no row
        // would be of the kind SPLINTER.
        Press("the jewels", () => Bench.m_lists.GetToggle(1));
        Press("a splinter", () => Bench.m_things.m_slots.Rows.FirstOrDefault(row => KindOf(row.Data) == SPLINTER));
        // The materials are not picked one by one: this opens a filter, and confirming it as it
        // stands selects them.
        Press("what it takes", () => Bench.m_objAutoSelect.GetAll<Button>(below: true).Find(button => button.Node.Name == "filter"));
        Press("whatever is plain",
            () => Shown<SocketUI_UpgradeFilter>(eUI_TYPE.SocketUgradeFilter)?.Node.GetAll<Button>(below: true).Find(button => button.Node.Name == "ok"));
        Press("the fire", () => Bench.m_bench.m_btnDare);
        AnswerYes();
        Finish(eUI_TYPE.ItemUpgradeSuccess);

        Press("polishing", () => Bench.m_tabGroup.GetToggle((int)SocketUI.ePHASE.SocketPolishing));
        // The link is kept on both sides, so the weapon that holds the jewel is found by its own
        // LinkDbId.
        Press("the weapon",
            () => Bench.m_things.m_slots.Rows.FirstOrDefault(row => ItemManager.GetElement(row.Data, out Data.Item.Element item) && item.LinkDbId != 0));
        Press("the cloth", () => Bench.m_options.m_btnPolishing);
        Press("the new values", () => Bench.m_options.m_objWorking.GetAll<Button>(below: true).Find(button => button.Node.Name == "take"));
        // Polishing first puts its values into WorkingRandomOption. Taking them moves them over,
        // which leaves 2 options in RandomOption and none waiting.
        Await("they stay",
            () => DataManager.Instance.Access<Data.Item>().Elements
                .Any(item => item.MetaId == PEAR && item.RandomOption.Count == 2 && item.WorkingRandomOption.Count == 0));

        // The server refuses to polish for a player whose gold is gone. The locked option stays locked.
        static Toggle Lock() => Bench.m_options.m_gridNow.Rows.OfType<SocketRandomOptionStat>().First().m_btnLock;
        Press("a lock", Lock);
        Press("holding it", () => Shown<PopUpUseItemUI>(eUI_TYPE.PopupUseItem)?.m_btnOk);
        // Sets the gold directly on the server, after the lock is in place and before the next
        // polish.
        Realm.Game!.Do(() => Realm.Game.Accounts.FindCharacter("Brenna")!.Gold = 0);
        Press("the cloth", () => Bench.m_options.m_btnPolishing);
        Confirm();
        // A refusal opens no result window to wait for, so this lets time pass instead: the
        // condition becomes true the 31st time it is evaluated.
        int frames = 0;
        Await("the window shows its state again", () => ++frames > 30);
        // Calls Lock again instead of keeping the toggle, so that it reads the row that the window
        // shows now.
        Assert.True(Lock().Value);
    }

    /// <summary>
    /// There is only one BETTER_SIGN, and it is the best plate for both pages, so both wear the
    /// same one. Exchanging it on the second page must leave the first page alone.
    /// </summary>
    [Fact]
    public void Best_plates_are_equipped_on_each_page()
    {
        Enter(PLATES, DisplayUIType_e.Slate, (SIGNS, 1), (BETTER_SIGN, 1));
        Press("an empty slot", () => Window.m_equipment.m_board.m_listPlateUISlots[0]);
        EquipBest();
        // The page also shows a plate that the proposal has put into the selected slot.
        Await("it can be unequipped", () => Window.m_equipment.m_plateItemInfo.m_labelItemName.Text != "" && Window.m_equipment.m_btnActive.isEnabled);

        // Pages count from 0. Pressing a locked one asks for payment, so the test presses it again
        // once it is open.
        Press("the second page", () => Page(1));
        Press("unlocking it", () => Shown<MoneyMsgBoxUI>(eUI_TYPE.MoneyMsgBox)?.m_btnOk);
        Await("it is unlocked", () => Worn.IsOpenPage(1));
        Press("the second page", () => Page(1));
        // EquippedAt answers for the current page, so the check for an empty slot means something
        // only after the page has changed.
        Await("it is empty", () => Worn.GetNowPlatePage() == 1 && !PlateValues.EquippedAt(EquipType_e.PlateSlot1).IsValid);
        EquipBest();

        Press("the other plate", () => Window.m_things.m_slots.Rows.FirstOrDefault(row => KindOf(row.Data) == SIGNS));
        Press("the exchange", () => Window.m_change.Node.GetAll<Button>(below: true).Find(button => button.Node.Name == "change"));
        Await("it is worn on this page", () => PlateValues.EquippedAt(EquipType_e.PlateSlot1).MetaId == SIGNS);
        Press("the first page", () => Page(0));
        Await("the better one is still there", () => Worn.GetNowPlatePage() == 0 && PlateValues.EquippedAt(EquipType_e.PlateSlot1).MetaId == BETTER_SIGN);

        static Component? Page(int page) => Window.m_listPageData.Rows.ElementAtOrDefault(page);

        // Works on whichever page is current, and returns only when that page's first slot holds
        // the better plate.
        void EquipBest()
        {
            Press("the best plates", () => Window.m_btnAutoEquip.Get<Button>());
            Press("yes", () => Shown<PlateUI_Popup_AutoEquip>(eUI_TYPE.EquipAutoPlate)?.m_btnConfirm);
            Await("the better one is worn", () => PlateValues.EquippedAt(EquipType_e.PlateSlot1).MetaId == BETTER_SIGN);
        }
    }

    /// <summary>
    /// The two GROWN_SPLINTERs are used one after the other: upgrading turns the first into a DROP,
    /// and fabricating turns the second into a RIVER_SPLINTER. The EYE stays in its weapon
    /// throughout.
    /// </summary>
    [Fact]
    public void Socket_items_are_awakened_evolved_and_converted()
    {
        Enter(JEWELS, DisplayUIType_e.Socket, (GROWN_SPLINTER, 2), (EYE, 1), (LAMP_DUST, 13), (HELD_BREATH, 2), (STONE, 8));
        GameServer game = Realm.Game!;
        game.Do(() =>
        {
            Character brenna = game.Accounts.FindCharacter("Brenna")!;
            foreach (Realm.Accounts.Item splinter in brenna.Items.Where(item => item.MetaId == GROWN_SPLINTER))
            {
                // Writes the experience straight into the server's items, and passes each changed
                // item to Inventory.Update.
                splinter.Exp = 100_000;
                game.Inventory.Update(brenna, splinter);
            }
        });
        Press("the best socket items", () => Bench.m_btnAutoEquip.Get<Button>());
        Press("yes", () => Shown<EquipAutoUI>(eUI_TYPE.EquipAuto)?.m_btnConfirm);
        Await("the best one is inserted", () => Held(EYE).Any(item => item.LinkDbId != 0));

        Upgrade(SocketUI.ePHASE.SocketAwake, EYE);
        // Single also proves that awakening has neither doubled the item nor used it up.
        Assert.NotEqual(0, Held(EYE).Single().Awaken);
        Upgrade(SocketUI.ePHASE.SocketUpgrade, GROWN_SPLINTER);
        Assert.Single(Held(DROP));
        Upgrade(SocketUI.ePHASE.SocketFabricating, GROWN_SPLINTER);
        Assert.Single(Held(RIVER_SPLINTER));

        Press("polishing", () => Bench.m_tabGroup.GetToggle((int)SocketUI.ePHASE.SocketPolishing));
        // The EYE is inserted and has no row of its own here, so Row finds the weapon whose link
        // leads to it.
        Press("the weapon", () => Row(EYE));
        Press("the cloth", () => Bench.m_options.m_btnPolishing);
        Press("the old values", () => Bench.m_options.m_objWorking.GetAll<Button>(below: true).Find(button => button.Node.Name == "keep"));
        // The EYE had no options before. Keeping the old values therefore leaves RandomOption at 0
        // and also clears the proposal, where taking them would have left options behind.
        Await("nothing has changed", () => Held(EYE).Single() is { RandomOption.Count: 0, WorkingRandomOption.Count: 0 });

        // Hides the class's Held, which counts plates. Each call reads the data anew, so a result
        // is never older than the step before it.
        static IEnumerable<Data.Item.Element> Held(int kind) => DataManager.Instance.Access<Data.Item>().Elements.Where(item => item.MetaId == kind);

        // A socket item that is inserted is selected together with its equipment.
        static Component? Row(int kind) => Bench.m_things.m_slots.Rows.FirstOrDefault(row =>
            KindOf(row.Data) == kind || (ItemManager.GetElement(row.Data, out Data.Item.Element gear) && KindOf(gear.LinkDbId) == kind));

        // Runs one kind of enhancement from its tab to its closed result. The EYE is reached
        // through its weapon in the first list, while the loose kinds need the second list.
        // Awakening has a result window of its own, and the other ways share one.
        void Upgrade(SocketUI.ePHASE way, int kind)
        {
            Press($"{way}", () => Bench.m_tabGroup.GetToggle((int)way));
            if (kind != EYE) Press("the socket items", () => Bench.m_lists.GetToggle(1));
            Press("the socket item", () => Row(kind));
            Press("the fire", () => Bench.m_bench.m_btnDare);
            AnswerYes();
            Finish(way == SocketUI.ePHASE.SocketAwake ? eUI_TYPE.ItemAwakenResult : eUI_TYPE.ItemUpgradeSuccess);
        }
    }

    /// <summary>
    /// Returns 0 when no item has this id, so such a row matches none of the item constants.
    /// </summary>
    static int KindOf(long id) => ItemManager.GetElement(id, out Data.Item.Element item) ? item.MetaId : 0;

    /// <summary>Enters the town with these items, unlocks the window with the quest and opens it.</summary>
    void Enter(int quest, DisplayUIType_e window, params (int Kind, int Count)[] things)
    {
        // The order matters: the character is changed after the lobby is reached and before Start,
        // so she enters with the items. The quest has to unlock the window before its menu button
        // is pressed.
        WalkToTheLobby();
        GameServer game = Realm.Game!;
        game.Do(() =>
        {
            Character brenna = game.Accounts.FindCharacter("Brenna")!;
            // Without automatic potions, which would change the inventory.
            (brenna.Level, brenna.AutoPotion) = (20, 0);
            game.Wallet.Earn(brenna, money_type_e.gold, 5000);
            game.Wallet.Earn(brenna, money_type_e.diamond, 100);
            foreach ((int kind, int count) in things) game.Inventory.Give(brenna, kind, count);
        });
        Start();
        HearOut();
        ContentsOpenManager.Instance.OpenContentsFromQuest(quest);
        PressMenu("the button", window);
    }

    /// <summary>Waits for the end of the result's animation and closes it.</summary>
    void Finish(eUI_TYPE result)
    {
        Await("a result", () => Ui.IsOpenUI(result));
        // Clicks during the animation are ignored, so this clicks again.
        while (Ui.IsOpenUI(result))
        {
            Press("the way on", () => Shown<UIBase2D>(result)?.Node.GetAll<Button>(below: true).Find(button => button.Node.Name == "on"));
            int frames = 0;
            Await("a moment", () => ++frames > 30);
        }
        // Closing the result has to end the attempt as well.
        Assert.False(EnhanceAttempt.IsRunning);
    }
}
