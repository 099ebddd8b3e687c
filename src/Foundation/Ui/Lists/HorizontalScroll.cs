namespace Ardo.Ui;

/// <summary>Lays out a row of items in a horizontal scroll view.</summary>
public static class HorizontalScroll
{
    /// <summary>Centres a row that fits into the view and disables dragging; a longer row starts at the left edge.</summary>
    public static void ShowRow<T>(this ScrollView view, IReadOnlyList<T> items, int gapX, int itemSize)
        where T : Component
    {
        view.DisableSpring();
        view.MoveRelative(new(view.panel.ClipOffset, 0));
        view.disableDragIfFits = true;
        ListScroll.RepositionHorizontal(view, items, gapX, itemSize);
    }
}
