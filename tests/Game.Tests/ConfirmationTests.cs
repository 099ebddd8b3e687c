/*
 * Plays through three actions that cost the player something: sending a coupon code, raising a
 * soul and selling an upgraded item. Each test works the client's windows with buttons and keys,
 * then reads the result from the server's state inside game.Do or game.Read. The declined path is
 * checked first, so that a cost charged too early shows up as a changed count. The item test also
 * checks that automatic selection prefers the plain copy of an item to the upgraded one.
 */
using Ardo.Combat;
using Ardo.Commerce;
using Ardo.Items;
using Ardo.Menus;
using Ardo.Realm.Accounts;
using Ardo.Realm.Commerce;
using Ardo.Realm.Net;
using Ardo.Ui;
using ardo_define;
using money_meta;
using Thing = Ardo.Realm.Accounts.Item;
using Inventory = Ardo.Realm.Rules.Inventory;

namespace Ardo;

/// <summary>Actions that can't be undone need a deliberate confirmation.</summary>
public sealed class ConfirmationTests : FighterPlayer
{
    const int CRYSTAL = 30000036, PATIENCE = 300901, BLADE = 21010402, WHETSTONE = 30000701, CALLINGS_OPEN = 1003;

    static SkillUI Skills => Shown<SkillUI>(eUI_TYPE.Skill)!;

    static InventoryUI_Sell Sale => Shown<InventoryUI_Sell>(eUI_TYPE.ItemMultiSell)!;

    static MsgBoxUI? Question => Shown<MsgBoxUI>(eUI_TYPE.MsgBox);

    /// <summary>
    /// Finds a button by its node's name, for windows that have no field for it. First throws if
    /// the window has no such button.
    /// </summary>
    static Button Named(Component window, string name) => window.Node.GetAll<Button>(below: true).First(button => button.Node.Name == name);

    [Fact]
    public void Coupon_code_is_sent_by_Enter_only()
    {
        Character fighter = Begin();
        GameServer game = Realm.Game!;
        PressMenu("the shop", DisplayUIType_e.Store);
        Ask();
        Type("soup");
        Press("not now", () => Named(Shown<CouponPopup>(eUI_TYPE.CouponPopup)!, "cancel"));
        Await("it is closed", () => !Ui.IsOpenUI(eUI_TYPE.CouponPopup));
        Ask();
        Press("Escape");
        Await("it is closed again", () => !Ui.IsOpenUI(eUI_TYPE.CouponPopup));
        // Neither the cancel button nor Escape may have sent the code that was typed.
        Assert.Empty(Used());
        Ask();
        Type("soup");
        Press("Enter");
        Await("it is sent", () => Used().Count == 1 && !Ui.IsOpenUI(eUI_TYPE.CouponPopup));

        // The input field has the focus as soon as the window opens.
        void Ask()
        {
            // Searches by the window that the button opens, so the test doesn't depend on the
            // button's name or place.
            Press("the codes", () => Shown<StoreUI>(eUI_TYPE.Store)?.Node.GetAll<OpensWindow>(below: true).Find(way => way.m_window == eUI_TYPE.CouponPopup));
            // The empty value also shows that "soup" from the cancelled attempt isn't kept.
            Await("the caret", () => Shown<CouponPopup>(eUI_TYPE.CouponPopup) is { m_input: { Selected: true, Value: "" } });
        }

        // Copies the codes inside the server's callback, so the asserts work on a snapshot.
        IReadOnlyCollection<string> Used() => game.Read<IReadOnlyCollection<string>>(() => [.. fighter.Account!.Get<UsedCoupons>().Codes]);
    }

    [Fact]
    public void A_soul_is_paid_for_after_the_question()
    {
        Character fighter = Begin();
        GameServer game = Realm.Game!;
        game.Do(() =>
        {
            // The raise costs two crystals: 20 must remain after declining and 18 after
            // confirming.
            game.Inventory.Give(fighter, CRYSTAL, 20);
            game.Wallet.Earn(fighter, money_type_e.gold, 10_000);
        });
        // Unlocks in the client what this quest would open, without playing the quest.
        ContentsOpenManager.Instance.OpenContentsFromQuest(CALLINGS_OPEN);
        Press("T");
        Press("the souls", () => Skills.m_tabType.GetToggle((int)SkillUI.eTabType.Soul));
        Press("a soul", () => Skills.m_soul.m_reuseGrid.Rows.FirstOrDefault());
        Press("raise", () => Skills.m_info.m_infoSoul.m_btnLevelUp);
        Await("what it would bring", () => Ui.IsOpenUI(eUI_TYPE.SkillSoulLevelUpPopup));
        Leave(eUI_TYPE.SkillSoulLevelUpPopup);
        game.Do(() => Assert.Equal(20, Inventory.CountOf(fighter, CRYSTAL)));

        Press("raise", () => Skills.m_info.m_infoSoul.m_btnLevelUp);
        Press("yes", () => Shown<SkillSoulUI_LevelUpPopup>(eUI_TYPE.SkillSoulLevelUpPopup)?.m_btnLevelUp);
        // Waits for the new level on the server, because the crystals are counted right after it.
        Await("it has grown", () => fighter.Skills.Exists(skill => skill is { MetaId: PATIENCE, Level: 2 }));
        game.Do(() => Assert.Equal(18, Inventory.CountOf(fighter, CRYSTAL)));
    }

    [Fact]
    public void Upgraded_items_are_not_chosen_as_material()
    {
        Character fighter = Begin();
        GameServer game = Realm.Game!;
        Thing good = null!, plain = null!;
        game.Do(() =>
        {
            // The better item is listed first, as if the player had owned it for longer.
            game.Inventory.Give(fighter, good = new Thing { Id = game.Accounts.NextId(), MetaId = BLADE, Transcend = 2 });
            game.Inventory.Give(fighter, plain = new Thing { Id = game.Accounts.NextId(), MetaId = BLADE });
            game.Inventory.Give(fighter, WHETSTONE, 20);
            game.Wallet.Earn(fighter, money_type_e.gold, 50_000);
        });
        // The server creates the items, and the client must know both before it can sort or show
        // them.
        Await("both are there", () => ItemManager.GetElement(good.Id, out _) && ItemManager.GetElement(plain.Id, out _));
        // The plain copy comes first although it was given last, so the order doesn't simply
        // follow the time of receipt.
        Assert.Equal([plain.Id, good.Id], CollectionBookItemSlot.Free(BLADE));

        PressMenu("the anvil", DisplayUIType_e.Smelting);
        Press("the potentials", () => Shown<SmeltingUI>(eUI_TYPE.Smelting)?.m_tabGroup.GetToggle((int)SmeltingUI.ePHASE.Pontential));
        Press("the game's choice", () => Named(Shown<SmeltingUI>(eUI_TYPE.Smelting)!, "auto"));
        SmeltingUI anvil = Shown<SmeltingUI>(eUI_TYPE.Smelting)!;
        // Waits for the plain item before checking the good one. Before the game has chosen,
        // neither is marked, and the check for the good one would pass without proving anything.
        Await("the plain one goes in", () => IsChosen(plain));
        Assert.False(IsChosen(good));
        Leave(eUI_TYPE.Smelting);

        Press("B");
        Press("selling", () => Named(Shown<InventoryUI>(eUI_TYPE.Inventory)!, "several"));
        Press("by kind", () => Named(Sale, "filter"));
        Press("rare ones, too", () => Shown<InventoryUI_Sell_Filter>(eUI_TYPE.ItemSellFilter)?.m_checkBoxGrade[2]);
        Press("these", () => Named(Shown<InventoryUI_Sell_Filter>(eUI_TYPE.ItemSellFilter)!, "ok"));
        Await("the plain one is chosen", () => Sale.IsContainDbID(plain.Id));
        Assert.False(Sale.IsContainDbID(good.Id));
        Assert.False(Sale.IsContainDbID(ItemManager.GetItemDbID(WHETSTONE)), "materials for gear aren't gear");

        // The better item can be added by hand. The confirmation then names it with its upgrades.
        Press("the good one", () => Shown<InventoryUI>(eUI_TYPE.Inventory)!.m_list.m_slots.Rows.FirstOrDefault(row => row.Data == good.Id));
        Press("the sale", () => Sale.m_sellButton);
        // "star 2" comes from Transcend = 2, set when the item was created.
        Await("its full name", () => Question is not null && Says(MetaTableName(BLADE) + ", star 2"));
        Look("regret");
        Press("Escape");
        Await("no answer", () => !Ui.IsOpenUI(eUI_TYPE.MsgBox));
        // Escape must count as a refusal, so both blades are still there.
        game.Do(() => Assert.Equal(2, Inventory.CountOf(fighter, BLADE)));

        // An item without a visible row counts as not chosen, because the pattern doesn't match
        // null.
        bool IsChosen(Thing thing) => anvil.m_things.m_slots.Rows.FirstOrDefault(row => row.Data == thing.Id) is SlotCell { m_slot.m_checkSprite.Active: true };
    }

    static string MetaTableName(int item) => Data.MetaTable.Instance.Get<item_meta.item_data>(item)!.ItemName;
}
