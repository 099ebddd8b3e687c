using Ardo.Data;
using Ardo.Net;
using Ardo.Ui;
using Ardo.Wire;
using ardo_msg_auction;

namespace Ardo.Commerce;

/// <summary>The player's own offers and purchases, with the items and currency that he can collect.</summary>
public sealed class AuctionHistoryPage : Component
{
    /// <summary>Tabs: items on sale, currency on sale, purchases.</summary>
    public UIToggleGroup m_tgKind = null!;

    public RowPool<AuctionTrade> m_trades = null!;

    List<AuctionSelling> m_listSale = [];
    List<AuctionBuying> m_listPurchase = [];

    public void Request()
    {
        NetworkManager.Instance?.cq_auction_selling_list();
        NetworkManager.Instance?.cq_auction_buying_list();
        Refresh();
    }

    public void ShowSales(List<AuctionSelling> sales)
    {
        m_listSale = sales;
        Refresh();
    }

    public void ShowPurchases(List<AuctionBuying> purchases)
    {
        m_listPurchase = purchases;
        Refresh();
    }

    public void Refresh() =>
        m_trades.Fill(m_tgKind.SelectedIndex == 2 ? m_listPurchase.Select(purchase => new AuctionTrade(purchase.Selling, purchase))
            : Sales(m_tgKind.SelectedIndex == 1));

    protected override void OnCreated() => m_tgKind.SetEvent((_, on) =>
    {
        if (on) Refresh();
    });

    /// <summary>Returns the free slots for offers, and one locked slot that the player can unlock for diamonds.</summary>
    static IEnumerable<AuctionTrade> Places(int used, bool money)
    {
        int places = DataManager.Instance.Player?[money ? SyncVar.PC_MAX_AUCTION_MONEY : SyncVar.PC_MAX_AUCTION_ITEM] ?? 0;
        for (int i = used; i < places; i++) yield return new(new() { Auction_db_id = 0 }, IsMoney: money);
        if (places < ConfigManager.Instance.config.auction_register_max_size) yield return new(new() { Auction_db_id = -1 }, IsMoney: money);
    }

    IEnumerable<AuctionTrade> Sales(bool money)
    {
        List<AuctionSelling> sales = m_listSale.FindAll(sale => AuctionRules.IsMoney(sale) == money);
        return sales.Select(sale => new AuctionTrade(sale, IsMoney: money)).Concat(Places(sales.Count, money));
    }
}
