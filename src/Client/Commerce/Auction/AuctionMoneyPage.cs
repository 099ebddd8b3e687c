/*
 * Loads currency offers page by page: Ask remembers the start position and sends the request,
 * ShowList replaces or extends the rows with the answer, and ShowMore asks for the next page once
 * the last row is reached.
 */
using Ardo.Net;
using Ardo.Ui;
using ardo_msg_auction;

namespace Ardo.Commerce;

/// <summary>The page for trading currencies, with the cheapest offers first.</summary>
public sealed class AuctionMoneyPage : Component
{
    const int PAGE = 50, OF_MONEY = -1;

    /// <summary>Tabs: trade diamonds, gold.</summary>
    public UIToggleGroup m_tgMoney = null!;

    public RowPool<AuctionSelling> m_sales = null!;

    int m_nStart, m_nTotal, m_nAsked;

    public void Request() => Ask(0);

    public void ShowList(Message.AuctionTransactionList message)
    {
        m_nTotal = message.TotalCount;
        // Counts the offers received, including the sold-out ones filtered out below, so that the
        // next start matches the server's list. With 50 received and 3 sold out, 47 rows show, and
        // row 46 asks from 50.
        m_nAsked = m_nStart + message.ItemList.Count;
        List<AuctionSelling> sales = message.ItemList.FindAll(sale => AuctionRules.Left(sale) > 0);
        m_sales.Fill(m_nStart == 0 ? sales : m_sales.Data.Concat(sales).ToList());
    }

    public void ShowMore(int index)
    {
        if (index == m_sales.Data.Count - 1 && m_nAsked < m_nTotal) Ask(m_nAsked);
    }

    protected override void OnCreated() => m_tgMoney.SetEvent((_, on) =>
    {
        if (on && Node.ActiveInTree) Request();
    });

    void Ask(int start)
    {
        m_nStart = start;
        bool diamonds = m_tgMoney.SelectedIndex != 1;
        NetworkManager.Instance?.cq_auction_list(start, PAGE, OF_MONEY, short.MaxValue, (short)(diamonds ? 1 : 2), diamonds, false, false, false,
            false, SortType_e.Price);
    }
}
