/*
 * Drives the inventory and the collection book through their buttons and checks the outcome on the
 * realm's character, and partly on the client's windows. Both tests start with Prepare, which
 * gives level, money and items before play begins, and then follow one long chain of presses in
 * which each step needs the window or selection left by the one before. Buttons are looked up by
 * lambdas that may return null, since a window may not be open yet when a step begins. Worn reads
 * the realm's equipment, while Find and Way search the open windows.
 */
using Ardo.Data;
using Ardo.Items;
using Ardo.Realm.Rules;
using Ardo.Ui;
using ardo_define;
using ardo_msg_define;
using item_meta;
using money_meta;
using Character = Ardo.Realm.Accounts.Character;
using Thing = Ardo.Realm.Accounts.Item;

namespace Ardo;

/// <summary>The inventory and the collection book: the player equips, locks, sells and registers items.</summary>
public sealed class InventoryFlowTests : WarriorPlayer
{
    const int BLADE = 21010403, HEADBAND = 21010111, COAT = 21010211, ORE = 30000202;

    /// <summary>The items of the first set of the mining page.</summary>
    static readonly int[] s_minerals = [30000036, 30000033, ORE, 30000203];

    static InventoryUI Bag => Shown<InventoryUI>(eUI_TYPE.Inventory)!;

    static CollectionBookUI Book => Shown<CollectionBookUI>(eUI_TYPE.CollectionBook)!;

    /// <summary>
    /// Null once the window is closed, which the first test uses as a sign that the proposal has
    /// been carried out.
    /// </summary>
    static EquipAutoUI? Proposal => Shown<EquipAutoUI>(eUI_TYPE.EquipAuto);

    [Fact]
    public void Items_are_equipped_locked_and_sold()
    {
        Character brenna = Begin(character =>
        {
            Prepare(character, BLADE, HEADBAND, COAT);
            Realm.Game!.Inventory.Give(character, ORE, 30);
            // The level is set on the weapon worn at the start. After the change the test expects
            // BLADE to have level 5, so the reinforcement must pass to the new weapon.
            character.Items.Find(character.Equips[(int)EquipSlot_e.Weapon1])!.ReinforceLevel = 5;
        });
        PressMenu("the inventory", DisplayUIType_e.Inventory);
        Press("the best equipment", () => Bag.m_btnEquipBest);
        // The list has no entry for slot 0, so a slot's index is its number less one. Pressing the
        // coat takes it out of the proposal.
        Press("the coat, to leave it out", () => Proposal?.m_listEquipSlot[(int)EquipSlot_e.Armour - 1]);
        Press("the rest", () => Proposal?.m_btnConfirm);
        Await("the sword and the headband are worn",
            () => Worn(brenna, EquipSlot_e.Weapon1) is { MetaId: BLADE, ReinforceLevel: 5 } && Worn(brenna, EquipSlot_e.Helmet)?.MetaId == HEADBAND
                && Proposal is null);
        Assert.Null(Worn(brenna, EquipSlot_e.Armour));

        Press("the eye", () => Find(eUI_TYPE.Inventory, "hat"));
        Await("the helmet is hidden", () => DataManager.Instance.Access<Equip>().DisableHelmet);

        Thing coat = brenna.Items.Find(item => item.MetaId == COAT)!;
        // Rows hold item ids rather than items, so the coat's realm id finds its row.
        Press("the coat", () => Bag.m_list.m_slots.Rows.FirstOrDefault(row => row.Data == coat.Id));
        Press("its details", () => Find(eUI_TYPE.Inventory, "detail"));
        // The icon shows the present state, not the action: "sign_unlock" is pressed to lock the
        // coat, and "sign_lock" then takes its place.
        Press("the lock", () => Way("sign_unlock"));
        Await("the coat is locked", () => coat.IsLocked && Way("sign_lock") is not null);
        // The coat is still locked, so this press must not open the sale window.
        Press("selling it", () => Find(eUI_TYPE.ItemDetail_Renewal, "m_second"));
        Assert.False(Ui.IsOpenUI(eUI_TYPE.ItemSell));
        Press("the lock", () => Way("sign_lock"));
        Await("the coat is unlocked", () => !coat.IsLocked && Way("sign_unlock") is not null);
        Press("the cross", () => Find(eUI_TYPE.ItemDetail_Renewal, "close"));

        Press("the other items", () => Bag.m_Tab.GetToggle(4));
        // Only the id is in the row, so the item is fetched first to compare its kind.
        Press("the ore", () => Bag.m_list.m_slots.Rows.FirstOrDefault(row => ItemManager.GetElement(row.Data, out Item.Element item) && item.MetaId == ORE));
        Press("selling it", () => Bag.m_page.m_second);
        Press("everything", () => Find(eUI_TYPE.ItemSell, "all"));
        // "Everything" chooses 30 and this takes one off. The sale is therefore 29 pieces: one
        // stays, and the gold grows by 29 times the price.
        Press("one less", () => Find(eUI_TYPE.ItemSell, "less"));
        // Must be read before the sale is confirmed, or the comparison would start from the new
        // amount.
        long gold = brenna.Gold, price = MetaTable.Instance.Get<item_data>(ORE)!.Sell_price;
        Press("the sale", () => Find(eUI_TYPE.ItemSell, "m_btnConfirm"));
        Await("one is left", () => brenna.Items.Find(item => item.MetaId == ORE)!.Count == 1 && brenna.Gold == gold + (29 * price));

        int size = InventoryManager.Instance.InvenCapacity.Value;
        Press("a larger inventory", () => Find(eUI_TYPE.Inventory, "more"));
        Press("larger still", () => Shown<SlotExtendUI>(eUI_TYPE.SlotExtend)?.m_btnMore);
        Press("buying it", () => Shown<SlotExtendUI>(eUI_TYPE.SlotExtend)?.m_btnConfirm);
        Await("there is more room", () => InventoryManager.Instance.InvenCapacity.Value == size + 20);
        // Prepare gave 100 diamonds, and the 20 additional places must have used up all of them.
        Assert.Equal(0, Wallet.AmountOf(brenna, money_type_e.diamond));
    }

    [Fact]
    public void Items_are_registered_in_the_collection_book_and_a_complete_set_is_rewarded()
    {
        Character brenna = Begin(character => Prepare(character, [BLADE, BLADE, .. s_minerals]));
        // Two swords of the same kind differ only by id. The later one is chosen, so that a realm
        // which simply takes the first match would fail the test.
        long plain = brenna.Items.First(item => item.MetaId == BLADE).Id, chosen = brenna.Items.Last(item => item.MetaId == BLADE).Id;
        PressMenu("the collection book", DisplayUIType_e.CollectionBook);
        Press("mining",
            () => Book.m_objMainLayer.Rows.FirstOrDefault(row => row.Data == bookcategory_e.Mine)?.Node.GetAll<Button>(below: true).FirstOrDefault());
        foreach (int mineral in s_minerals)
        {
            Press("a mineral", () => Book.m_itemLayer.m_grid.Rows.FirstOrDefault(row => row.Data.nItemMetaId == mineral));
            Register();
            // Registering uses the item up. Waiting for that keeps the next mineral from being
            // pressed too early.
            Await("it is in the book", () => !brenna.Items.Any(item => item.MetaId == mineral));
        }
        Press("its sets", () => Book.m_Subtabs.GetToggle(1));
        // The reward is recognised by growing gold, so the amount is noted just before it is
        // taken.
        long gold = brenna.Gold;
        Press("the reward", () => Find(eUI_TYPE.CollectionBook, "m_btnReceive"));
        Await("the reward", () => brenna.Gold > gold && Ui.IsOpenUI(eUI_TYPE.MailRewardDirect));
        Leave(eUI_TYPE.MailRewardDirect);
        Assert.True(Book.m_setLayer.m_grid.Data[0].bReceived);

        Press("equipment", () => Book.m_Toptabs.GetToggle(1));
        CollectionBookItemLayer page = Book.m_itemLayer;
        Press("the sword", () => page.m_grid.Rows.FirstOrDefault(row => row.Data.nItemMetaId == BLADE));
        Press("one of the two swords", () => page.m_itemInfo.m_itemList.Rows.FirstOrDefault(row => row.Data == chosen));
        // Choosing a sword also opens its details, which must be closed before the register button
        // is pressed.
        Leave(eUI_TYPE.ItemDetail_Equip);
        Register();
        // The realm must have removed exactly the chosen sword, and the client's count must start
        // with 1.
        Await("the chosen sword is in the book", () => brenna.Items.Find(chosen) is null && page.m_lbCount.Text.StartsWith("1/", StringComparison.Ordinal));
        Assert.NotNull(brenna.Items.Find(plain));
    }

    /// <summary>Registers the selected item in the collection book.</summary>
    void Register()
    {
        // Works on whatever is selected in the item layer, so the caller must have pressed an item
        // first. The question that follows is answered with yes.
        Press("registering it", () => Book.m_itemLayer.m_itemInfo.m_btnRegist);
        AnswerYes();
    }

    /// <summary>
    /// Gives one piece for each entry, so an id listed twice yields two pieces. The 100 diamonds
    /// are an exact sum that the first test expects to be spent.
    /// </summary>
    void Prepare(Character character, params ReadOnlySpan<int> items)
    {
        (character.Level, character.AutoPotion) = (20, 0);
        Realm.Game!.Wallet.Earn(character, money_type_e.gold, 1000);
        Realm.Game.Wallet.Earn(character, money_type_e.diamond, 100);
        foreach (int item in items) Realm.Game.Inventory.Give(character, item, 1);
    }

    /// <summary>
    /// An empty slot yields the id 0, for which no item is found, so the result is null.
    /// </summary>
    static Thing? Worn(Character character, EquipSlot_e slot) => character.Items.Find(character.Equips.GetValueOrDefault((int)slot));

    /// <summary>
    /// Returns null while the window is closed or the button is hidden. Hidden buttons of the same
    /// name are passed over.
    /// </summary>
    static Button? Find(eUI_TYPE window, string name) =>
        Shown<UIBase2D>(window)?.Node.GetAll<Button>(below: true).Find(button => button.Node.Name == name && button.Node.ActiveInTree);

    /// <summary>Returns the button with this icon in the item's details.</summary>
    static Component? Way(string sign) =>
        Shown<UIBase2D>(eUI_TYPE.ItemDetail_Renewal)?.Node.GetBelow<ItemDetailView>()?.m_ways.Rows.FirstOrDefault(row => row.Data.Sign == sign);
}
