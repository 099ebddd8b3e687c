/*
 * Tests the inventory window by pressing its buttons and reading its lists and pages. The long
 * test of buying power, wear and sale runs against the local server, so it waits with Meet for
 * each answer to arrive. The others put items straight into the client's data and need no answer.
 * Items must have their meta data registered before they are added. Local functions such as Cell,
 * Show and Place look up the current state at each call, because the window changes under the
 * test.
 */
using Ardo.Combat;
using Ardo.Data;
using Ardo.Items;
using Ardo.Realm.Net;
using Ardo.Tests;
using Ardo.Ui;
using ardo_define;
using item_meta;
using money_meta;
using Item = Ardo.Data.Item;

namespace Ardo.World;

// Tests of the inventory window.
public sealed partial class LocalServerTests
{
    const int CAP = 501, HELMET = 502, HERB = 503;

    [Fact]
    public void AFullWindowBelowAnotherComesUpWhenItIsAskedFor()
    {
        UIManager windows = UIManager.Instance!;
        windows.Open<InventoryUI, InventoryUI.ePHASE>(eUI_TYPE.Inventory, InventoryUI.ePHASE.Item);
        // The second window covers the first one, which stays open but hidden. Opening the first
        // again must swap the two rather than do nothing.
        windows.Open<IWindow, UIEmptyParam>(eUI_TYPE.Skill, default);
        Pass(0.5f);
        Assert.Equal((true, false), (windows.IsHide(eUI_TYPE.Inventory), windows.IsHide(eUI_TYPE.Skill)));
        windows.Open<InventoryUI, InventoryUI.ePHASE>(eUI_TYPE.Inventory, InventoryUI.ePHASE.Item);
        Pass(0.5f);
        Assert.Equal((false, true), (windows.IsHide(eUI_TYPE.Inventory), windows.IsHide(eUI_TYPE.Skill)));
        // Going back closes only the upper window and brings the one below into view again.
        windows.UIBackMenu();
        Assert.Equal((false, false), (windows.IsOpenUI(eUI_TYPE.Inventory), windows.IsHide(eUI_TYPE.Skill)));
    }

    [Fact]
    public void ThingsAreComparedWornLockedAndSoldInTheBag()
    {
        static item_data Hat(int id, int price) => new()
        {
            Meta_id = id, Item_type = ItemType_e.EquipNormal, Equip_type = EquipType_e.Helmet, JobType = JobType_e.All, Sellable = true, Sell_price = price,
        };
        item_data[] things =
        [
            Hat(CAP, 7), Hat(HELMET, 9),
            new() { Meta_id = HERB, Item_type = ItemType_e.UseEtc, StackCount = 99, Sellable = true, Sell_price = 2 },
        ];
        GameServer game = m_World.Realm.Game!;
        MetaTable.Instance.With(things);
        // The server has its own table of items and needs the same entries as the client. The work
        // is handed to the server with Do instead of being done directly from the test.
        game.Do(() =>
        {
            game.Data.With(things);
            Ardo.Realm.Accounts.Character rowan = game.Accounts.FindCharacter("Rowan")!;
            foreach ((int thing, int count) in (ReadOnlySpan<(int, int)>)[(CAP, 1), (HELMET, 1), (HERB, 12)]) game.Inventory.Give(rowan, thing, count);
        });
        Meet(() => InventoryManager.GetInventoryItemCount(HERB) == 12);
        Tap(InGameInfoUI.Current!.Node.GetAll<QuickMenuItem>(below: true).Single(item => item.m_Type == DisplayUIType_e.Inventory).m_Button);
        InventoryUI bag = UIManager.Instance!.Get<InventoryUI>(eUI_TYPE.Inventory)!;
        // The first list holds only the two hats; the herbs belong to another tab.
        Meet(() => bag.m_list.Ids.Count == 2);

        // These ids belong to the single items and come from the server, so they can be read only
        // after the items have arrived.
        long cap = ItemManager.GetItemDbID(CAP), helmet = ItemManager.GetItemDbID(HELMET);
        // Either hat may be shown when the window opens, so the cap is chosen only if it isn't
        // there already.
        if (bag.m_page.Id != cap) Tap(Cell(cap));
        Tap(bag.m_page.m_main!);
        // A worn item leaves the list, so only the helmet remains.
        Meet(() => DataManager.Instance.Access<Equip>().GetItem(3) == cap && bag.m_list.Ids.SequenceEqual([helmet]));
        Tap(Cell(helmet));
        ItemDetail.Show(bag.m_page.Id);
        ItemDetailInfoUI_Renewal detail = UIManager.Instance.Get<ItemDetailInfoUI_Renewal>(eUI_TYPE.ItemDetail_Renewal)!;
        // The details show the chosen helmet next to the cap that is worn in the same place.
        Assert.Equal((helmet, cap), (detail.m_view.m_page.Id, detail.m_view.m_worn.Id));
        Step();
        Tap(detail.m_view.m_ways.Rows.Cast<ItemActionRow>().Single(way => way.Data.Sign == "sign_unlock").m_button);
        Meet(() => ItemManager.GetElement(helmet, out Item.Element locked) && locked.Lock);
        // This is the button that opens the sale, as used further below. It must be off for a
        // locked item.
        Assert.False(detail.m_view.m_page.m_second!.isEnabled);
        ItemDetail.Close();

        // Escape first ends the selection of several items for sale, and leaves the window open.
        string several = bag.m_lbMulti.Text;
        Tap(bag.m_lbMulti.Node.GetAbove<Button>()!);
        Assert.NotEqual(several, bag.m_lbMulti.Text);
        Press("Escape");
        // The old caption is back, and the button for the best equipment can be used again.
        Assert.Equal((several, ""), (bag.m_lbMulti.Text, bag.m_btnEquipBest.DisabledReason));

        bag.m_Tab.Check(3, bUseEvent: true);
        Step();
        long gold = GameDataFunc.GetMoneyValue(money_type_e.gold);
        Tap(bag.m_page.m_second!);
        ItemSellUI sale = UIManager.Instance.Get<ItemSellUI>(eUI_TYPE.ItemSell)!;
        Tap(sale.m_objMany.GetAll<Button>(below: true).Single(button => button.Node.Name == "pad"));
        KeyPadUI pad = UIManager.Instance.Get<KeyPadUI>(eUI_TYPE.KeyPad)!;
        Tap(pad.m_btnMax);
        Assert.Equal("12", sale.m_lbCount.Text);
        // The count of 12 is cleared first, so that the 5 replaces it instead of being added to
        // its digits.
        pad.OnClickAddNumberReset();
        Tap(pad.m_listNumberBtns[5]);
        Tap(sale.m_btnConfirm);
        // Five herbs at 2 gold each bring 10, and 12 - 5 = 7 herbs remain.
        Meet(() => GameDataFunc.GetMoneyValue(money_type_e.gold) == gold + 10);
        Meet(() => InventoryManager.GetInventoryItemCount(HERB) == 7);

        // Once an item is sold, its details close.
        Assert.NotEqual(0, bag.m_page.Id);
        ItemDetail.Show(bag.m_page.Id);
        Step();
        InventoryManager.SellItem(bag.m_page.Id, 7);
        Meet(() => InventoryManager.GetInventoryItemCount(HERB) == 0);
        Step();
        Assert.Equal((0, false), (bag.m_page.Id, UIManager.Instance.IsOpenUI(eUI_TYPE.ItemDetail_Renewal)));
        // A count of zero is shown as an empty text.
        Assert.Equal("", bag.m_listCount[3].Text);

        Button Cell(long id)
        {
            // A frame runs first, so that the rows match the latest list. Single fails the test if
            // the item is missing or listed twice.
            Step();
            return bag.m_list.m_slots.Rows.Single(row => row.Data == id).Node.Get<Button>()!;
        }
    }

    /// <summary>When the last item of a kind is used up, the page shows another one, whose button has the same place and caption.</summary>
    [Fact]
    public void ADoubleClickUsesOnlyOneItem()
    {
        MetaTable.Instance.With(new item_data { Meta_id = HERB, Item_type = ItemType_e.UseEtc });
        ItemPage page = UIManager.Instance!.Open<InventoryUI, InventoryUI.ePHASE>(eUI_TYPE.Inventory, InventoryUI.ePHASE.Item)!.m_page;
        // The third item exists so that a wrongly accepted second press could show the next page
        // and appear in the list as 2.
        for (int id = 1; id <= 3; id++)
            DataManager.Instance.Access<Item>().InsertElement(new ItemInfo { Item_db_id = id, Item_meta_id = HERB, Item_count = 1 }, bNew: false);
        List<long> used = [];
        Pass(1);
        Show(1);
        Tap(page.m_main!);
        Tap(page.m_main!);
        Assert.Equal([1], used);

        void Show(long id)
        {
            ItemManager.GetElement(id, out Item.Element item);
            page.Show(item, null, [new("Use", () =>
            {
                used.Add(id);
                // The page changes during the press itself, so the second press meets a new button
                // with the same caption.
                Show(id + 1);
            }, IsMain: true)]);
        }
    }

    [Fact]
    public void ADoubleClickEquipsAnItemWithoutUnequippingIt()
    {
        MetaTable.Instance.With(new item_data { Meta_id = HERB, Item_type = ItemType_e.UseEtc });
        ItemPage page = UIManager.Instance!.Open<InventoryUI, InventoryUI.ePHASE>(eUI_TYPE.Inventory, InventoryUI.ePHASE.Item)!.m_page;
        DataManager.Instance.Access<Item>().InsertElement(new ItemInfo { Item_db_id = 1, Item_meta_id = HERB, Item_count = 1 }, bNew: false);
        ItemManager.GetElement(1, out Item.Element item);
        List<string> done = [];
        Pass(1);
        Show("Equip", "Unequip");
        Tap(page.m_main!);
        Tap(page.m_main!);
        Assert.Equal(["Equip"], done);
        // The guard against a second press must have ended after 0.6 s, so that a deliberate press
        // works.
        Pass(0.6f);
        Tap(page.m_main!);
        Assert.Equal(["Equip", "Unequip"], done);

        void Show(string action, string next) => page.Show(item, null, [new(action, () =>
        {
            // The two captions change places at each press, as they would for an item that is put
            // on and taken off.
            done.Add(action);
            Show(next, action);
        }, IsMain: true)]);
    }

    /// <summary>The player has scrolled down. Neither an item that is gone nor a new one may move the list.</summary>
    [Fact]
    public void TheBagDoesNotScrollByItself()
    {
        MetaTable.Instance.With(new item_data { Meta_id = CAP, Item_type = ItemType_e.EquipNormal, Equip_type = EquipType_e.Helmet, JobType = JobType_e.All });
        Item items = DataManager.Instance.Access<Item>();
        for (int id = 90_000; id < 90_200; id++) Gain(id);
        InventoryUI bag = UIManager.Instance!.Open<InventoryUI, InventoryUI.ePHASE>(eUI_TYPE.Inventory, InventoryUI.ePHASE.Item)!;
        Step();
        (long sold, long next) = (bag.m_list.Ids[150], bag.m_list.Ids[151]);
        ItemManager.GetElement(sold, out Item.Element item);
        bag.m_list.Pressed.Invoke(item);
        Step();
        float place = Place();
        ItemManager.Instance.Remove([sold]);
        Step();
        // The item after the removed one takes its place on the page, and the list stays where it
        // was.
        Assert.Equal((next, place), (bag.m_page.Id, Place()));

        bag.m_list.ScrollToStart();
        Step();
        float start = Place();
        // This proves that the list had really been scrolled before; otherwise the comparison
        // above would mean nothing.
        Assert.NotEqual(place, start);
        Gain(90_200);
        Step();
        Assert.Equal((next, start), (bag.m_page.Id, Place()));

        void Gain(int id) => items.InsertElement(new ItemInfo { Item_db_id = id, Item_meta_id = CAP, Item_count = 1 }, bNew: false);

        // The slots move as a whole when the list scrolls, so their height tells how far it has
        // gone.
        float Place() => bag.m_list.m_slots.Node.LocalPosition.Y;
    }

    [Fact]
    public void TheBagOfACollectorOpensAtOnceTheSecondTime()
    {
        MetaTable.Instance.With(Enumerable.Range(CAP, 20).Select(id => new item_data
        {
            Meta_id = id, Item_type = ItemType_e.EquipNormal, Equip_type = (EquipType_e)(1 + (id % 3)), JobType = JobType_e.All,
            Grade = (ItemGrade_e)(1 + (id % 5)),
        }));
        Item items = DataManager.Instance.Access<Item>();
        // 2000 items of 20 kinds make 100 of each, spread over three types of equipment and five
        // grades.
        for (int i = 0; i < 2000; i++)
            items.InsertElement(new ItemInfo { Item_db_id = 90_000 + i, Item_meta_id = CAP + (i % 20), Item_count = 1 }, bNew: false);
        double work = CostMeter.Work(() =>
        {
            UIManager.Instance!.Open<InventoryUI, InventoryUI.ePHASE>(eUI_TYPE.Inventory, InventoryUI.ePHASE.Item);
            // The frame belongs to the measured work, since the window may do part of it only
            // then. Closing is passed separately so that it isn't part of the opening.
            Step();
        }, after: () =>
        {
            UIManager.Instance!.Close(eUI_TYPE.Inventory);
            Step();
        });
        Assert.InRange(work, 0, 50);
    }
}
