using ardo_define;

namespace Ardo.Commerce;

/// <summary>Two to ten cards, five in a line.</summary>
public sealed class GachaResultMultiView : GachaResultView
{
    /// <summary>As many as fit.</summary>
    public const int SLOT_COUNT = 10;

    const int A_LINE = 5;

    /// <summary>For more than a line, and for less.</summary>
    public Grid m_gridTen = null!, m_gridCenter = null!;

    /// <summary>The sample of all cards.</summary>
    public GachaCard m_rewardItem = null!;

    readonly Dictionary<Grid, List<GachaCard>> m_cards = [];

    List<GachaCard> m_listItem = [];

    protected override IReadOnlyList<GachaCard> Cards => m_listItem;

    public void Initialize() => m_rewardItem.Node.Active = false;

    /// <summary>Makes the cards of a draw, face down.</summary>
    public void Set(IReadOnlyList<ItemInfo> items)
    {
        MakeItems(items.Count);
        foreach ((GachaCard card, ItemInfo item) in m_listItem.Zip(items))
        {
            card.Set(item.Item_meta_id, item.Item_count, item.Item_piece_count);
            card.Node.Active = false;
        }
    }

    /// <summary>What lay in boxes is there at once.</summary>
    public void SetRandom(IReadOnlyList<GachaResultUI.RandomResult> results)
    {
        MakeItems(results.Count);
        foreach ((GachaCard card, GachaResultUI.RandomResult result) in m_listItem.Zip(results)) card.Set(result);
    }

    /// <summary>Cards of a larger draw before this one stay hidden.</summary>
    void MakeItems(int nCount)
    {
        Grid grid = nCount > A_LINE ? m_gridTen : m_gridCenter;
        (m_gridTen.Active, m_gridCenter.Active) = (grid == m_gridTen, grid == m_gridCenter);
        if (!m_cards.TryGetValue(grid, out List<GachaCard>? cards)) m_cards[grid] = cards = [];
        while (cards.Count < nCount) cards.Add(m_rewardItem.Node.Copy(grid.Node).Get<GachaCard>()!);
        for (int i = 0; i < cards.Count; i++) cards[i].Node.Active = i < nCount;
        m_listItem = cards.GetRange(0, nCount);
        // Fewer than a line stand in its middle.
        if (grid == m_gridCenter) grid.Width = grid.CellWidth * nCount;
        grid.Reposition();
    }
}
