/*
 * Plays through purchases from the client's shop windows to the local server and back. The test
 * gives server and client the same product rows, earns the character some gold and opens the shop.
 * Taps then send the purchases, and Meet waits for what comes back: items, gold and the limit on
 * the shelf. The steps share one purse, from 100 gold down to 10, so changing a price or an amount
 * shifts the later checks too.
 */
using Ardo.Commerce;
using Ardo.Data;
using Ardo.Items;
using Ardo.Realm.Net;
using Ardo.Ui;
using ardo_define;
using item_meta;
using money_meta;
using reward_meta;
using store_meta;
using storeproduct_meta;
using Record = Ardo.Schema.Record;

namespace Ardo.World;

// Buys products by clicks, from the list in the shop to the item in the inventory.
public sealed partial class LocalServerTests
{
    /// <summary>
    /// APPLE is an item, while APPLES, LOT and RARE are products in the shop. APPLES and RARE both
    /// sell that item.
    /// </summary>
    const int APPLE = 720, APPLES = 7201, LOT = 7202, RARE = 7203;

    [Fact]
    public void ThingsAreBoughtFromAShelfAndDrawnFromAChest()
    {
        GameServer game = m_World.Realm.Game!;
        // The server's data and wallet are changed inside Do, on the server's side. Both sides get
        // the same rows, so that the client shows the prices and limits which the server applies.
        game.Do(() =>
        {
            Record[] rows = ShopRows();
            game.Data.With(rows);
            MetaTable.Instance.With(rows);
            game.Wallet.Earn(game.Accounts.FindCharacter("Rowan")!, money_type_e.gold, 100);
        });
        Meet(() => GameDataFunc.GetMoneyValue(money_type_e.gold) == 100);
        UIManager.Instance?.Open(eUI_TYPE.StoreCommon, new StoreCommonParam(store_category_e.useitem_etc));
        StoreBaseLayer shelf = UIManager.Instance!.Get<SimpleStoreUI>(eUI_TYPE.StoreCommon)!.m_baseLayer;
        Meet(() => shelf.Data.Count == 3);

        // The shop sorts products by their order number, then by their ID.
        Assert.Equal([RARE, APPLES, LOT], shelf.Data.Cast<StoreItemInfo.CellData>().Select(data => data.ProductId));
        Step();

        // The products move when the list is scrolled.
        float place = Cell("Apple").Node.Position.X;
        shelf.m_ScrollView!.MoveRelative(new(-100, 0, 0));
        Step();
        Assert.True(Cell("Apple").Node.Position.X < place);
        // Undoes the scrolling, so that the taps below find the cells where they were at first.
        shelf.m_ScrollView.ResetPosition();
        Step();

        Tap(Cell("Apple").m_btnPurchase);
        StoreMsgBoxUI box = UIManager.Instance.Get<StoreMsgBoxUI>(eUI_TYPE.StoreMsgBox)!;
        (Button less, Button more) = (box.m_count.m_btnDecrease!, box.m_count.m_btnIncrease!);
        box.m_count.SetCount(99);
        // The 99 is cut to the day's limit of 4, and 4 × 25 gives a price of 100.
        Assert.Equal(("4", "100"), (box.m_lbAmount.Text, box.m_price.m_lbCount.Text));
        // At the lowest and the highest amount, the button that would go beyond it is disabled and shows the reason.
        Assert.Equal((true, false, true), (less.isEnabled, more.isEnabled, more.DisabledReason != ""));
        box.m_count.SetCount(1);
        Assert.Equal((false, true), (less.isEnabled, more.isEnabled));
        // A click right after the box has opened is ignored, since the player probably meant to click something else.
        Button number = box.Node.GetAll<Button>(below: true).Single(button => button.Node.Name == "pad");
        Tap(number);
        Assert.False(UIManager.Instance.IsOpenUI(eUI_TYPE.KeyPad));
        Pass(0.6f);
        Tap(number);
        KeyPadUI pad = UIManager.Instance.Get<KeyPadUI>(eUI_TYPE.KeyPad)!;
        // Opening the key pad sets the amount to 0, and nothing can be confirmed until a number
        // has been entered.
        Assert.Equal(("0", false), (box.m_lbAmount.Text, box.m_btnConfirm.isEnabled));
        Tap(pad.m_listNumberBtns[2]);
        Tap(box.m_btnConfirm);
        // Two apples at 25 leave 50 of the 100 gold.
        Meet(() => InventoryManager.GetInventoryItemCount(APPLE) == 2 && GameDataFunc.GetMoneyValue(money_type_e.gold) == 50);
        Meet(() => Cell("Apple").m_lbLimit.Text.EndsWith("2/4", StringComparison.Ordinal));

        Tap(Cell("Lot").m_btnPurchase);
        Tap(UIManager.Instance.Get<StoreMsgBoxUI>(eUI_TYPE.StoreMsgBox)!.m_btnConfirm);
        Meet(() => UIManager.Instance.IsOpenUI(eUI_TYPE.GachaResult));
        GachaResultUI result = UIManager.Instance.Get<GachaResultUI>(eUI_TYPE.GachaResult)!;
        Meet(() => result.m_btnOneMore.Active);
        // The first lot cost 20, which leaves 30, enough for one more. After that 10 are left, and
        // the button has to stay visible but disabled.
        Assert.True(result.m_btnOneMore.isEnabled);
        Tap(result.m_btnOneMore);
        Meet(() => GameDataFunc.GetMoneyValue(money_type_e.gold) == 10 && result.m_btnOneMore is { Active: true, isEnabled: false });
        Tap(result.m_btnConfirm);

        // Whoever doesn't want more of a currency stays in the shop.
        UIManager.Instance.Open<MoneyMsgBoxUI, MoneyMsgBoxUI.MoneyMsgBoxParam>(
            eUI_TYPE.MoneyMsgBox, new MoneyMsgBoxUI.MoneyMsgBoxGoodsParam(new() { Type = money_type_e.gold, Store_meta_id = 1 }, 0));
        UIManager.Instance.Back(eUI_TYPE.MoneyMsgBox);
        Assert.Equal((false, true), (UIManager.Instance.IsOpenUI(eUI_TYPE.MoneyMsgBox), UIManager.Instance.IsOpenUI(eUI_TYPE.StoreCommon)));

        // A purchase that the player can't pay isn't sent to the server.
        Tap(Cell("Rare").m_btnPurchase);
        // The price is 9000 and 10 gold are left. The box stays open and the client isn't waiting
        // for an answer.
        Tap(UIManager.Instance.Get<StoreMsgBoxUI>(eUI_TYPE.StoreMsgBox)!.m_btnConfirm);
        Assert.True(UIManager.Instance.IsOpenUI(eUI_TYPE.StoreMsgBox) && !UIManager.Instance.IsWaiting());

        // A cell shows the translated name, so the product is first found by its Meta_name and
        // then the cell by the text. Single fails if no cell or more than one matches.
        StoreItemInfo Cell(string name) => shelf.m_Grid.Node.GetAll<StoreItemInfo>(below: true)
            .Single(cell => cell.m_lbName.Text == MetaTable.Instance.All<storeproduct_data>().Single(row => row.Meta_name == name).Name);
    }

    static Record[] ShopRows()
    {
        // LOT names no item. Its content comes from reward 720, which gives one apple, and being a
        // gacha it opens the result window.
        storeproduct_data[] goods =
        [
            new()
            {
                Meta_id = APPLES, Meta_name = "Apple", Name_localkey = 82010, Item_meta_id = APPLE, Price1_value = 25, Order = 2, Countable = true,
                Buy_limit_type = BuyLimitType_e.day, Buy_limit_count = 4,
            },
            new() { Meta_id = LOT, Meta_name = "Lot", Name_localkey = 82016, Reward_meta_id = 720, Price1_value = 20, Order = 2, Gacha = true },
            new() { Meta_id = RARE, Meta_name = "Rare", Name_localkey = 82017, Item_meta_id = APPLE, Price1_value = 9000, Order = 1 },
        ];
        // Shop and currency are the same for all products. The shop must match the store row
        // below, or the shelf would have nothing to show.
        foreach (storeproduct_data product in goods) (product.Store_meta_id, product.Price1_type) = (720, money_type_e.gold);
        return
        [
            .. goods,
            new item_data { Meta_id = APPLE, Item_type = ItemType_e.EtcFood, StackCount = 99 },
            new store_data { Meta_id = 720, Type = store_category_e.useitem_etc },
            new reward_data { Meta_id = 720, Reward_type_value_list = [new() { Type = RewardType_e.item_meta_id, Value = APPLE, Count = 1 }] },
        ];
    }
}
