using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Items;

/// <summary>One thing beside the one that is worn in its place, and the ways that lead on from there.</summary>
public sealed class ItemDetailView : Component
{
    public ItemPage m_page = null!;

    /// <summary>Hidden when nothing is worn there, and for what is worn itself.</summary>
    public ItemPage m_worn = null!;

    /// <summary>What leads elsewhere.</summary>
    public RowPool<ItemAction> m_ways = null!;

    /// <summary>What it goes for in the auction house.</summary>
    public AuctionDetailInfo? m_auction;

    public void Show(Item.Element item, Item.Element? worn, IReadOnlyList<ItemAction> actions)
    {
        m_page.Show(item, worn, actions, sourced: true);
        m_ways.Fill(actions.Where(action => action.IsWay));
        if (worn is { } other) m_worn.Show(other, null, []);
        else m_worn.Clear();
    }

    [Bound]
    void OnClose()
    {
        if (Node.GetAbove<UIBase2D>() is { } window) UIManager.Instance?.Close(window.GetUIType());
    }
}
