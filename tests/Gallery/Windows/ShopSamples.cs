/*
 * Opens the shop windows and fills them with products from the local tables. Keeper and Tab open a
 * window for one category and then call Sell, which sends the product list; Front does the same
 * with banners in between. Ask and Draws go the other way round: they call Sell for the product's
 * category first and then start the purchase or open the result. Some entries add state around
 * this, such as a free draw or a bought fund.
 */
using Ardo.Commerce;
using Ardo.Data;
using ardo_define;
using ardo_msg_area;
using store_meta;
using storeproduct_meta;

namespace Ardo.Gallery;

/// <summary>The shops and the windows for buying.</summary>
static class ShopSamples
{
    /// <summary>
    /// These are product ids, not item ids, so Tonic here differs from SampleGame.Tonic.
    /// </summary>
    const int Draught = 5321103, Scroll = 5321301, Draw = 5321501, Tonic = 5321107, Diamonds = 5321711;

    /// <summary>
    /// SimpleStore.Gear keeps ids that end in 3 or 4 and whose other digits lie in 536010 to 536014
    /// or from 536035 up: 5360103 passes, 5360153 does not.
    /// </summary>
    public static IReadOnlyList<(string Name, Action<UIManager, Node> Open)> All { get; } =
    [
        ("SimpleStore", (_, _) => Keeper(store_category_e.useitem_hpportion)),
        ("SimpleStore.Seeds", (_, _) => Keeper(store_category_e.farm)),
        ("SimpleStore.Gear", (_, _) => Keeper(store_category_e.equipment, id => id % 10 is 3 or 4 && id / 10 is (>= 536010 and < 536015) or >= 536035)),
        ("SimpleStore.Stall", (_, _) => Keeper(store_category_e.event_group1, id => id < 5323010)),
        ("SimpleStore.Empty", (_, _) => Keeper(store_category_e.farm, static _ => false)),
        ("Store", (ui, _) => Front(ui)),
        ("Store.Packages", (ui, _) => Tab(ui, store_category_e.package_special)),
        ("Store.Fund", (ui, _) => Fund(ui)),
        ("Store.Packed", (ui, _) => Tab(ui, store_category_e.package_group1)),
        ("Store.Later", (ui, _) => Tab(ui, store_category_e.package_growthsupply)),
        ("Store.Diamonds", (ui, _) => Tab(ui, store_category_e.money_diamond)),
        ("Store.Supplies", (ui, _) => Tab(ui, store_category_e.useitem_material)),
        ("Store.Draws", (ui, _) =>
        {
            StoreManager.Instance.SetFreeGachaInfos([new() { Store_product_meta_id = Draw }]);
            Tab(ui, store_category_e.useitem_etc);
        }),
        ("StorePackagePopup", (ui, _) => ui.Open<StorePackagePopupUI, StorePackagePopupUI.Param>(eUI_TYPE.StorePackagePopup, new(0, "banner_event_returnday"))),
        ("PopupEvent", (ui, _) =>
        {
            ui.Open<PopupEventUI, PopupEventUI.PopupEventParam>(eUI_TYPE.PopupEvent, new(ForceOpen: true, "", OneDay: false));
            Banners();
        }),
        ("GoodsDetail", (ui, _) => ui.Open<GoodsDetailUI, GoodsDetailUI.GoodsDetailParam>(eUI_TYPE.GoodsDetail, new(Tonic))),
        ("Store.Looked", (ui, _) =>
        {
            Tab(ui, store_category_e.useitem_hpportion);
            Items.ItemDetail.Look(ProductView.Of(Draught)!.Value.FirstItem);
        }),
        ("Coupon", (ui, _) => ui.Open<CouponPopup, UIEmptyParam>(eUI_TYPE.CouponPopup, default)),
        ("StoreMsgBox.RealMoney", (ui, _) => Ask(ui, Diamonds, 1)),
        ("StoreMsgBox", (ui, _) => Ask(ui, Draught, 12)),
        ("StoreMsgBox.One", (ui, _) => Ask(ui, Draw, 1)),
        ("StoreMsgBox.TooDear", (ui, _) => Ask(ui, Scroll, 1, price: 1_284_500)),
        ("GachaResult.Soon", (_, _) => Draws(1)),
        ("GachaResult", (_, _) => Skip(Draws(1))),
        ("GachaResult.Ten", (_, _) => Skip(Draws(10))),
        ("GachaResult.Boxes",
            (ui, _) =>
                ui.Open(eUI_TYPE.GachaResult, new BoxRewardsParam([new() { Reward_type = RewardType_e.gold, Value = 500 }], Things(14), 3, () => { }))),
    ];

    static void Keeper(store_category_e category, Func<int, bool>? shows = null)
    {
        UIManager.Instance!.Open(eUI_TYPE.StoreCommon, new StoreCommonParam(category));
        Sell(category, shows);
    }

    static void Tab(UIManager ui, store_category_e category)
    {
        // Takes the first store of the category; a category without a store makes First throw.
        ui.Open(eUI_TYPE.Store, new StoreParam(0, MetaTable.Instance.All<store_data>().First(row => row.Type == category).Meta_id));
        Sell(category);
    }

    static void Front(UIManager ui)
    {
        ui.Open<StoreUI, UIEmptyParam>(eUI_TYPE.Store, default);
        Banners();
        Sell(store_category_e.package_special);
    }

    static void Banners()
    {
        Store.EventPages pages = new()
        {
            list = [new() { name_localkey = 82060, image = "chest" }, new() { name_localkey = 82061, image = "market" },
                new() { name_localkey = 82062, image = "soup", show_event = true, end_date = "2027-03-20T00:00:00" }],
        };
        MessageSender.Instance.StoreUpdateBanner(pages);
    }

    /// <summary>Opens the page of the growth fund, which the player has bought, with two rewards taken.</summary>
    static void Fund(UIManager ui)
    {
        Store store = DataManager.Instance.Access<Store>();
        // Loads the fund only while this product is still unknown. Purchase and rewards are set
        // after Tab, when the window is already open.
        if (store.GetGrowthProduct(53110002) is null) store.LoadGrowthfundMeta();
        Tab(ui, store_category_e.package_growthfund);
        store.SetBuyGrowthProduct(5321621, bBuy: true);
        store.SetCompleteGrowthfund(new() { Complete_reward_growthfund_infos = [1, 2] });
    }

    /// <summary>Shows the products of a category as if the server had sent them. One product is sold out.</summary>
    public static void Sell(store_category_e category, Func<int, bool>? shows = null)
    {
        // Without a filter shows?.Invoke gives null, and null != false holds, so each product of
        // the category stays. A product whose store row is missing has no type to match and drops
        // out.
        IEnumerable<storeproduct_data> goods = MetaTable.Instance.All<storeproduct_data>()
            .Where(row => MetaTable.Instance.Get<store_data>(row.Store_meta_id)?.Type == category && shows?.Invoke(row.Meta_id) != false);
        // The buy limit is 0 for Tonic, the one sold out, -1 for a product without a limit type,
        // and the table's count for the others. The product id doubles as instance id, and Ask
        // uses the same pair for a product with its own price.
        StoreManager.Instance.SetProductList([.. goods.Select(row => new storeproduct_instance
        {
            Instance_id = row.Meta_id, Storeproduct_meta_id = row.Meta_id, Price1_value = row.Price1_value, Mark = row.Mark, Order = row.Order,
            Inapp_price = row.Inapp_price, Buy_limit_count = row.Meta_id == Tonic ? 0 : row.Buy_limit_type == 0 ? -1 : row.Buy_limit_count,
        })], 0);
    }

    static void Ask(UIManager ui, int product, int amount, int price = 0)
    {
        Sell(StoreManager.CategoryOf(product));
        // A price of 0 keeps the one from the table. Otherwise the product is added again under
        // the same ids with the new price; 1,284,500 is far above the 12,500 gold and 340 diamonds
        // of SampleGame.Hero.
        if (price > 0)
            DataManager.Instance.Access<Store>().AddProduct(
                new() { Instance_id = product, Storeproduct_meta_id = product, Buy_limit_count = -1, Price1_value = price });
        StoreManager.Instance.PurchaseProduct(product);
        // PurchaseProduct must have opened the message box by now, or Get finds no window to set
        // the count in.
        ui.Get<StoreMsgBoxUI>(eUI_TYPE.StoreMsgBox)!.m_count.SetCount(amount);
    }

    /// <summary>
    /// Returns the window so that Skip can press its button; GachaResult.Soon leaves it alone and
    /// shows the introduction.
    /// </summary>
    static GachaResultUI Draws(int count)
    {
        Sell(StoreManager.CategoryOf(Draw));
        return UIManager.Instance!.Open<GachaResultUI, GachaResultUI.Param>(eUI_TYPE.GachaResult, new(Draw, Things(count), false))!;
    }

    /// <summary>Skips the introduction as soon as that is possible.</summary>
    static void Skip(GachaResultUI window) => window.After(0.35f, () => window.m_btnSkip.Clicked.Invoke());

    static List<ItemInfo> Things(int count)
    {
        int[] kinds = [30000001, 30000034, 30000020, 30000703, 30000403, 30000002, 30000009, 30000040, 30000004, 30000701];
        // The ten kinds are followed by nine more of the first, so 14 gives four repeats and a
        // count above 19 still gives 19. The amounts run 1, 2, 3, 4 and start again.
        return [.. kinds.Concat(Enumerable.Repeat(30000001, 9)).Take(count).Select((id, i) => new ItemInfo { Item_meta_id = id, Item_count = 1 + (i % 4) })];
    }
}
