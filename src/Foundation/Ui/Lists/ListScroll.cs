namespace Ardo.Ui;

/// <summary>Scrolls to rows of a list and lays out horizontal lists.</summary>
public static class ListScroll
{
    const float SCROLL_STRENGTH = 10;

    /// <summary>Scrolls smoothly to a row of a recycling grid.</summary>
    [Obsolete(ObsoleteReasons.LIST)]
    public static void JumpScroll(ScrollView? scrollObject, UIReuseGrid? grid, int index, bool bCenter = false, Action? onFinished = null)
    {
        if (scrollObject.Live() is null || grid.Live() is null) return;
        Panel panel = scrollObject!.panel;
        if ((int)panel.Height / Math.Max(1, grid!.m_cellHeight) >= grid.MaxCellCount)
        {
            onFinished?.Invoke();
            return;
        }
        float offset = bCenter ? (panel.FinalClip.Height - grid.m_cellHeight) * 0.5f : 0;
        scrollObject.SpringTo(
            new(scrollObject.Node.LocalPosition.X, grid.m_padding + (index * grid.m_cellHeight) - offset, 0), SCROLL_STRENGTH, onFinished);
    }

    /// <summary>Scrolls smoothly until the selected row is at the top, or the end of the list at the bottom.</summary>
    public static void ResetScrollViewPosition(
        ScrollView? scrollObject, float fCellHeight, float fPadding, int nListCount, int nSelectedIndex, Action? onFinished = null)
    {
        if (scrollObject.Live() is null) return;
        float height = scrollObject!.panel.Height;
        int visible = (int)MathF.Floor(height / fCellHeight);
        if (visible >= nListCount)
        {
            onFinished?.Invoke();
            return;
        }
        // On the last page, align the end of the list with the lower edge.
        float offset = visible >= nListCount - nSelectedIndex ? (nListCount * fCellHeight) - height : nSelectedIndex * fCellHeight;
        Vector3 place = scrollObject.Node.LocalPosition;
        scrollObject.SpringTo(new(place.X, offset + place.Y + fPadding, 0), SCROLL_STRENGTH, onFinished);
    }

    /// <summary>Places items side by side, centred if they fit into the view, else from its left edge.</summary>
    public static void RepositionHorizontal<T>(ScrollView? scrollView, IReadOnlyList<T>? listItems, float gapX, int itemSize)
        where T : Component
    {
        if (listItems is null || scrollView.Live() is null) return;
        float width = scrollView!.panel.Width;
        float start = width > listItems.Count * gapX ? -0.5f * gapX * (listItems.Count - 1) : (itemSize * 0.5f) - (width * 0.5f) + 1;
        for (int i = 0; i < listItems.Count; i++)
        {
            Node item = listItems[i].Node;
            item.LocalPosition = item.LocalPosition with { X = start + (i * gapX) };
        }
    }
}
