using ardo_define;

namespace Ardo.Commerce;

/// <summary>Shows two to ten cards, five in a row.</summary>
public sealed class GachaResultMultiView : GachaResultView
{
    /// <summary>Maximum number of cards.</summary>
    public const int SLOT_COUNT = 10;

    const int A_LINE = 5;

    /// <summary>The grid for two rows of cards, and the grid for a single row.</summary>
    public Grid m_gridTen = null!, m_gridCenter = null!;

    /// <summary>The template that the cards are copied from.</summary>
    public GachaCard m_rewardItem = null!;

    readonly Dictionary<Grid, List<GachaCard>> m_cards = [];

    List<GachaCard> m_listItem = [];

    protected override IReadOnlyList<GachaCard> Cards => m_listItem;

    public void Initialize() => m_rewardItem.Node.Active = false;

    /// <summary>Creates the cards of a draw; they are hidden until <see cref="GachaResultView.AutoPlayOpen"/>.</summary>
    public void Set(IReadOnlyList<ItemInfo> items)
    {
        MakeItems(items.Count);
        foreach ((GachaCard card, ItemInfo item) in m_listItem.Zip(items))
        {
            card.Set(item.Item_meta_id, item.Item_count, item.Item_piece_count);
            card.Node.Active = false;
        }
    }

    /// <summary>Shows the contents of boxes at once, without an animation.</summary>
    public void SetRandom(IReadOnlyList<GachaResultUI.RandomResult> results)
    {
        MakeItems(results.Count);
        foreach ((GachaCard card, GachaResultUI.RandomResult result) in m_listItem.Zip(results)) card.Set(result);
    }

    /// <summary>Gets the cards ready, and hides cards that are left from a larger draw.</summary>
    void MakeItems(int nCount)
    {
        Grid grid = nCount > A_LINE ? m_gridTen : m_gridCenter;
        (m_gridTen.Active, m_gridCenter.Active) = (grid == m_gridTen, grid == m_gridCenter);
        if (!m_cards.TryGetValue(grid, out List<GachaCard>? cards)) m_cards[grid] = cards = [];
        while (cards.Count < nCount) cards.Add(m_rewardItem.Node.Copy(grid.Node).Get<GachaCard>()!);
        for (int i = 0; i < cards.Count; i++) cards[i].Node.Active = i < nCount;
        m_listItem = cards.GetRange(0, nCount);
        // Fits the grid to the number of cards, so that they are centred.
        if (grid == m_gridCenter) grid.Width = grid.CellWidth * nCount;
        grid.Reposition();
    }
}
