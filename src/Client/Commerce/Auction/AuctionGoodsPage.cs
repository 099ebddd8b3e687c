using Ardo.Data;
using Ardo.Items;
using Ardo.Net;
using Ardo.Ui;
using ardo_define;
using ardo_msg_auction;
using auctioncategory_meta;
using item_meta;
using money_meta;

namespace Ardo.Commerce;

/// <summary>
/// The page for buying items: categories, the items of a category, all offers of the selected item, and a comparison with the player's equipment.
/// </summary>
public sealed class AuctionGoodsPage : Component
{
    const int PAGE = 50, MOST_HITS = 12, SHORTEST = 2, ON_SALE = 82410, LEAVES = 82411, MISSING = 82412, USUALLY = 82413, LOOK_FOR = 82409;

    public RowPool<auctioncategory_data> m_kinds = null!;
    public RowPool<Auction.SubCategoryData> m_parts = null!;
    public InputField m_search = null!;

    /// <summary>Items whose name matches the search text. The list lies over the table, so it is only active while it has entries.</summary>
    public RowPool<item_data> m_hits = null!;

    public RowPool<AuctionGroup> m_groups = null!;

    /// <summary>The sort arrows, in the order of the columns.</summary>
    public List<Sprite> m_listWay = [];

    public Node m_plate = null!;
    public ItemPage m_page = null!;
    public RowPool<AuctionSelling> m_offers = null!;
    public Label m_lbOnSale = null!, m_lbUsual = null!, m_lbPrice = null!, m_lbLeaves = null!;
    public Button m_btnBuy = null!;

    /// <summary>
    /// Shown instead of the buy button if the player has too little currency. Leads to the page for selling, because the currency can only be earned there.
    /// </summary>
    public Button m_btnEarn = null!;

    static readonly SortType_e[] s_columns = [SortType_e.Name, SortType_e.Count, SortType_e.Price, SortType_e.Grade];

    /// <summary>For each sort type, whether the order is descending.</summary>
    readonly bool[] m_falls = new bool[(int)SortType_e.Max];

    SortType_e m_eSort = SortType_e.Name;
    List<item_data>? m_listIndex;

    /// <summary>The selected item; 0 if the first item of the next list will be selected.</summary>
    int m_nItem;

    /// <summary>Whether the table shows only a searched item instead of a category.</summary>
    bool m_isSearch;

    /// <summary>The last request: the item whose offers it asked for, or 0 for the item list, and the index of the first entry.</summary>
    (int Item, int Start) m_asked;

    /// <summary>How many items and offers the server has. Long lists arrive in parts.</summary>
    int m_nTotal, m_nOffers;

    static Auction Model => DataManager.Instance.Access<Auction>();

    /// <summary>Selects the first category on the first call. Later calls refresh the selected category.</summary>
    public void Open()
    {
        if (m_kinds.Data.Count == 0) m_kinds.Fill(MetaTable.Instance.All<auctioncategory_data>());
        if (!m_kinds.HasChosen) m_kinds.Choose(_ => true);
        else Request();
        ShowSort();
    }

    /// <summary>Clears the search and requests the item list again. The selection stays.</summary>
    public void Request()
    {
        m_isSearch = false;
        m_search.Set("", notify: false);
        OfferHits([]);
        Ask(0, 0);
    }

    /// <summary>Requests the open list again. A searched item stays if there were other offers than the one that is gone.</summary>
    public void Reload()
    {
        if (m_isSearch && m_offers.Data.Count > 1) Ask(m_nItem, 0);
        else Request();
    }

    /// <summary>Shows the answer to the last request. Answers to earlier requests for the other list are dropped.</summary>
    public void ShowList(Message.AuctionTransactionList message)
    {
        if (m_asked.Item == 0 && message.ItemList.Count == 0) ShowGroups(message);
        else if (m_asked.Item != 0 && message.GroupList.Count == 0) ShowOffers(message);
    }

    /// <summary>Requests the next part of the item list when its last row becomes visible.</summary>
    public void ShowMore(int index)
    {
        int known = m_groups.Data.Count;
        if (!m_isSearch && index == known - 1 && known < m_nTotal && m_asked != (0, known)) Ask(0, known);
    }

    /// <summary>Requests the next part of the offers when their last row becomes visible.</summary>
    public void ShowMoreOffers(int index)
    {
        int known = m_offers.Data.Count;
        if (index == known - 1 && known < m_nOffers && m_asked.Item != 0 && m_asked.Start < known) Ask(m_asked.Item, known);
    }

    /// <summary>Shows all offers of one item.</summary>
    public void Search(int item)
    {
        if (MetaTable.Instance.Get<item_data>(item) is not { } row) return;
        m_isSearch = true;
        m_search.Set(AuctionRules.NameOf(row), notify: false);
        OfferHits([]);
        Model.SetAuctionCategory(row);
        m_groups.Fill([new AuctionGroup { Item_meta_id = item, Grade = row.Grade }]);
        m_groups.Choose(_ => true, notify: false);
        m_kinds.ChooseAt(row.Auction_category - 1, notify: false);
        m_parts.Fill(Model.GetSubCategoryList() ?? []);
        m_parts.Choose(part => part.Index == row.Auction_sub_category - 1, notify: false);
        ShowGroup(item);
    }

    /// <summary>Shows the average price of the selected item.</summary>
    public void ShowUsual(Message.AuctionItemPrice prices)
    {
        if (prices.ItemMetaId == m_nItem) m_lbUsual.Text = LocalizeText.Translation(USUALLY, UiFormat.Number(prices.AvePrice));
    }

    /// <summary>Shows the price of the selected offer, and how much currency the player has left after buying it.</summary>
    public void ShowPrice()
    {
        m_btnBuy.isEnabled = false;
        if (m_offers.ChosenData is not { } sale) return;
        long left = GameDataFunc.GetMoneyValue(money_type_e.auction_diamond) - sale.Price;
        m_lbPrice.Text = UiFormat.Number(sale.Price);
        m_lbPrice.Color = left < 0 ? ConfigData.UIColor.STAT_DOWN_COLOR : Color.White;
        m_lbLeaves.Text = LocalizeText.Translation(left < 0 ? MISSING : LEAVES, UiFormat.Number(Math.Abs(left)));
        string tooNew = AuctionRules.AccessProblem;
        m_btnBuy.DisabledReason = tooNew;
        m_btnEarn.Active = left < 0 && tooNew.Length == 0;
        m_btnBuy.Active = !m_btnEarn.Active;
    }

    protected override void OnCreated()
    {
        m_kinds.Chosen.Add(ShowKind);
        m_parts.Chosen.Add(_ => Restart());
        // After a search, the found item and its subcategory are already selected, and a click on either leads back to the list.
        m_parts.Pressed.Add(_ => LeaveSearch());
        m_groups.Pressed.Add(_ => LeaveSearch());
        m_groups.Chosen.Add(group => ShowGroup(group.Item_meta_id));
        m_offers.Chosen.Add(_ => ShowOffer());
        m_hits.Chosen.Add(row => MessageSender.Instance.AuctionSearchItem(row.Meta_id));
        m_search.Placeholder = LocalizeText.Translation(LOOK_FOR);
        m_search.Changed.Add(ShowHits);
        m_search.Submitted.Add(() =>
        {
            if (m_hits.Data is [var first, ..]) MessageSender.Instance.AuctionSearchItem(first.Meta_id);
        });
        m_page.m_slot.m_tooltip?.Enabled = false;
        m_plate.Active = m_hits.Node.Active = false;
    }

    void ShowKind(auctioncategory_data kind)
    {
        Model.SetCategory((short)(m_kinds.Data.Index().First(row => row.Item == kind).Index + 1));
        JobType_e job = DataManager.Instance.Player?.JobType ?? 0;
        m_parts.Fill(Model.GetSubCategoryList() ?? []);
        if (!m_parts.Choose(part => kind.Sub_category_list[part.Index].Job_type == job, notify: false)) m_parts.Choose(_ => true, notify: false);
        Restart();
    }

    void LeaveSearch()
    {
        if (m_isSearch) Restart();
    }

    /// <summary>Clears the search and loads the list from its start.</summary>
    void Restart()
    {
        m_nItem = 0;
        Request();
    }

    void Ask(int item, int start)
    {
        m_asked = (item, start);
        NetworkManager.Instance?.cq_auction_list(start, PAGE, item, Model.MainCategory, (short)((m_parts.HasChosen ? m_parts.ChosenData.Index : 0) + 1), false,
            Falls(SortType_e.Name), Falls(SortType_e.Grade), Falls(SortType_e.Price), Falls(SortType_e.Count), m_isSearch ? SortType_e.Name : m_eSort);

        bool Falls(SortType_e column) => !m_isSearch && m_falls[(int)column];
    }

    void ShowGroups(Message.AuctionTransactionList message)
    {
        m_nTotal = message.TotalCount;
        bool isFirst = m_asked.Start == 0;
        m_groups.Fill(isFirst ? message.GroupList : [.. m_groups.Data, .. message.GroupList]);
        if (!m_groups.Choose(group => group.Item_meta_id == m_nItem, scrolls: isFirst, notify: false)) m_groups.Choose(_ => true, notify: false);
        if (m_groups.ChosenData is { } chosen) ShowGroup(chosen.Item_meta_id);
        else m_plate.Active = false;
    }

    void ShowGroup(int item)
    {
        m_nItem = item;
        Ask(item, 0);
    }

    void ShowOffers(Message.AuctionTransactionList message)
    {
        foreach (AuctionSelling sale in message.ItemList) Model.MakeElement(sale.Item_info);
        List<AuctionSelling> sales = message.ItemList.FindAll(sale => Model.GetElement(sale.Item_info.Item_db_id, out _));
        m_nOffers = message.TotalCount;
        if (m_asked.Start > 0)
        {
            m_offers.Fill([.. m_offers.Data, .. sales]);
            return;
        }
        m_plate.Active = sales.Count > 0;
        m_offers.Fill(sales);
        if (sales.Count == 0)
        {
            if (m_isSearch) m_groups.Fill([]);
            return;
        }
        if (m_isSearch && m_groups.Data is [var found])
        {
            // Completes the row of the searched item, which was created before its offers were known.
            (found.Item_count, found.Min_price) = (message.TotalCount, message.MinPrice);
            m_groups.Refresh();
        }
        m_lbOnSale.Text = LocalizeText.Translation(ON_SALE, message.TotalCount);
        // The average comes from the server and isn't calculated here, because the server uses the same value to check the price of new offers.
        m_lbUsual.Text = "";
        NetworkManager.Instance?.Unawaited(() => NetworkManager.Instance.cq_auction_item_price(m_nItem));
        // Selects the cheapest offer, whatever the sort order is.
        AuctionSelling? cheapest = sales.MinBy(sale => (double)sale.Price / Math.Max(1, sale.Item_info.Item_count));
        m_offers.Choose(sale => sale == cheapest);
        ShowOffer();
    }

    void ShowOffer()
    {
        if (m_offers.ChosenData is { } sale && Model.GetElement(sale.Item_info.Item_db_id, out Item.Element item))
            m_page.Show(item, ItemManager.FindEquipped(item), []);
        ShowPrice();
    }

    /// <summary>Shows the items whose name contains the search text. The list of tradable items is built at the first search.</summary>
    void ShowHits()
    {
        m_listIndex ??= [.. MetaTable.Instance.All<item_data>()
            .Where(row => row is { Auction_category: not 0, Auction_sub_category: not 0, Tradable_count: not 0 } && row.Milestone.IsReached())];
        // Names are written with ’, which keyboards don't have.
        string text = m_search.Value.Trim().Replace('\'', '’');
        OfferHits(text.Length < SHORTEST ? []
            : m_listIndex.Where(row => AuctionRules.NameOf(row).Contains(text, StringComparison.CurrentCultureIgnoreCase))
                .DistinctBy(AuctionRules.NameOf).Take(MOST_HITS));
    }

    void OfferHits(IEnumerable<item_data> hits)
    {
        m_hits.Fill(hits);
        m_hits.Node.Active = m_hits.Data.Count > 0;
    }

    void ShowSort()
    {
        for (int i = 0; i < m_listWay.Count; i++)
        {
            m_listWay[i].Active = s_columns[i] == m_eSort;
            m_listWay[i].SpriteName = m_falls[(int)m_eSort] ? "mark_down" : "mark_up";
        }
    }

    /// <summary>Sorts by a column. Each click reverses the column's order.</summary>
    [Bound]
    void OnSort(int column)
    {
        m_eSort = s_columns[column];
        m_falls[(int)m_eSort] ^= true;
        ShowSort();
        Restart();
    }

    [Bound]
    void OnLook()
    {
        if (m_offers.ChosenData is { } sale) AuctionDetailInfo.Show(new(sale.Item_info.Item_db_id, bDetail: true, sale.Price));
    }

    [Bound]
    void OnEarn() => Node.GetAbove<AuctionUI>()?.ShowTab(AuctionUI.eTAB.Sell);

    [Bound]
    void OnBuy()
    {
        if (m_offers.ChosenData is not { } sale || !Model.GetElement(sale.Item_info.Item_db_id, out Item.Element thing)) return;
        string name = ItemTexts.FullNameOf(thing);
        AuctionActions.Buy(sale, thing.Count > 1 ? $"{UiFormat.Number(thing.Count)} × {name}" : name);
    }
}
