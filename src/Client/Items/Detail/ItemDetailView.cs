using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Items;

/// <summary>Shows an item, the worn item of the same slot, and buttons for further actions.</summary>
public sealed class ItemDetailView : Component
{
    public ItemPage m_page = null!;

    /// <summary>The worn item of the same slot; hidden if there is none or if the shown item itself is worn.</summary>
    public ItemPage m_worn = null!;

    /// <summary>Buttons for the actions that have an icon.</summary>
    public RowPool<ItemAction> m_ways = null!;

    /// <summary>The item's price in the auction house.</summary>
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
