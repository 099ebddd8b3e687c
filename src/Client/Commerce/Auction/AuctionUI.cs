using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;

namespace Ardo.Commerce;

/// <summary>The auction house: the player buys items, trades currencies, sells, and sees the state of his own trades.</summary>
public sealed class AuctionUI : UIBaseMenuCommon, IUIParam<AuctionParam>
{
    /// <summary>Seconds between two updates of the displayed remaining times.</summary>
    const float REMAINING_TIME = 30;

    public UIToggleGroup m_tgTab = null!;
    public AuctionGoodsPage m_goods = null!;
    public AuctionMoneyPage m_money = null!;
    public AuctionSellPage m_sell = null!;
    public AuctionHistoryPage m_history = null!;

    eTAB m_eTab;

    public enum eTAB
    {
        Goods,
        Money,
        Sell,
        History,
    }

    public override eUI_TYPE GetUIType() => eUI_TYPE.Auction;

    /// <summary>Subscribes to all messages of the auction house and passes each message to the page that shows its data.</summary>
    public override void Initialize()
    {
        m_tgTab.SetEvent((tab, on) =>
        {
            if (on && (eTAB)tab != m_eTab) ShowTab((eTAB)tab);
        });
        On<Message.AuctionTransactionList>(message =>
        {
            if (m_eTab == eTAB.Money) m_money.ShowList(message);
            else if (m_eTab == eTAB.Goods) m_goods.ShowList(message);
        });
        On<Message.AuctionTransactionListUpdate>(message =>
        {
            if (m_eTab == eTAB.Money) m_money.ShowMore(message.Index);
            else if (m_eTab == eTAB.Goods) m_goods.ShowMore(message.Index);
        });
        On<Message.AuctionSearchItem>(message => m_goods.Search(message.ItemMetaId));
        On<Message.AuctionBuyMoney>(Reload);
        On<Message.AuctionSellItem>(m_sell.OnSold);
        On<Message.AuctionItemPrice>(m_sell.ShowPrices);
        On<Message.AuctionItemPrice>(m_goods.ShowUsual);
        On<Message.AuctionMoneyPrice>(m_sell.ShowPrices);
        On<Message.AuctionHistorySellList>(message => m_history.ShowSales(message.List));
        On<Message.AuctionHistoryBuyList>(message => m_history.ShowPurchases(message.List));
        On<Message.AuctionExpansion>(m_history.Refresh);
        On<Message.InventoryUpdateItemList>(m_sell.Refresh);
    }

    public override void Set() => ShowTab(eTAB.Goods);

    /// <summary>Opens the page for selling, with an item selected.</summary>
    public void Set(AuctionParam param)
    {
        ShowTab(eTAB.Sell);
        m_sell.Choose(param.ItemDbId);
    }

    public void ShowTab(eTAB tab)
    {
        m_eTab = tab;
        m_tgTab.Check((int)tab, bUseEvent: false);
        m_goods.Node.Active = tab == eTAB.Goods;
        m_money.Node.Active = tab == eTAB.Money;
        m_sell.Node.Active = tab == eTAB.Sell;
        m_history.Node.Active = tab == eTAB.History;
        DataManager.Instance.Access<Data.Auction>().SetGoodsType(tab == eTAB.Money ? Data.Auction.eGoods.Money : Data.Auction.eGoods.Item);
        if (tab == eTAB.Goods) m_goods.Open();
        else if (tab == eTAB.Money) m_money.Request();
        else if (tab == eTAB.Sell) m_sell.Open();
        else m_history.Request();
    }

    protected override void OnOpen()
    {
        base.OnOpen();
        NetworkManager.Instance?.cq_auction_selling_list();
        NetworkManager.Instance?.cq_auction_buying_list();
        On<Message.MenuRefreshAsset>(() =>
        {
            m_goods.ShowPrice();
            m_sell.Refresh();
        });
        // Updates the remaining times in the visible list.
        Repeat(REMAINING_TIME, () =>
        {
            if (m_goods.Node.Active) m_goods.m_offers.Refresh();
            if (m_money.Node.Active) m_money.m_sales.Refresh();
            if (m_history.Node.Active) m_history.m_trades.Refresh();
        });
    }

    protected override void OnClose()
    {
        DataManager.Instance.Access<Data.Auction>().Reset();
        base.OnClose();
    }

    /// <summary>Reloads the open page after a purchase, or when its offers are outdated.</summary>
    void Reload()
    {
        if (m_eTab == eTAB.Goods) m_goods.Reload();
        else if (m_eTab == eTAB.Money) m_money.Request();
        NetworkManager.Instance?.cq_auction_buying_list();
    }
}
