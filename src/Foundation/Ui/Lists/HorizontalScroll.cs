namespace Ardo.Ui;

/// <summary>A short row of things in a list that scrolls sideways.</summary>
public static class HorizontalScroll
{
    /// <summary>A row that fits stands still in the middle; a longer one begins at the left edge.</summary>
    public static void ShowRow<T>(this ScrollView view, IReadOnlyList<T> items, int gapX, int itemSize)
        where T : Component
    {
        view.DisableSpring();
        view.MoveRelative(new(view.panel.ClipOffset, 0));
        view.disableDragIfFits = true;
        ListScroll.RepositionHorizontal(view, items, gapX, itemSize);
    }
}
