namespace Ardo.Engine;

/// <summary>Lays its children out in cells of one size, from the top left; hidden ones take no room.</summary>
public class Grid : Widget
{
    bool m_waiting;

    public int CellWidth { get; set; } = 200;

    public int CellHeight { get; set; } = 200;

    /// <summary>Cells next to each other before the next line begins; 0 means no limit.</summary>
    public int MaxPerLine { get; set; }

    /// <summary>Lines run downwards, and the next one begins to their right.</summary>
    public bool Upright { get; set; }

    /// <summary>Puts a line that isn't full into the middle.</summary>
    public bool Center { get; set; }

    /// <summary>By the names of the children instead of their places in the tree.</summary>
    public bool ByName { get; set; }

    internal override bool CountsInBounds => false;

    /// <summary>Lays out at once, or in the layout step of this frame.</summary>
    public void Reposition(bool now = true)
    {
        if (now)
            LayOut();
        else if (!m_waiting)
        {
            m_waiting = true;
            Ui.AddLayout(this);
        }
    }

    /// <summary>The children that have a place, in their order.</summary>
    public List<Node> Cells()
    {
        List<Node> cells = [];
        foreach (Node child in Node.Children)
            if (child.Active)
                cells.Add(child);
        return ByName ? [.. cells.OrderBy(static cell => cell.Name, StringComparer.Ordinal)] : cells;
    }

    internal void LayOut()
    {
        m_waiting = false;
        if (Node.Live() != null)
            Arrange(Cells());
    }

    private protected virtual void Arrange(List<Node> cells)
    {
        Rect area = Area;
        for (int i = 0; i < cells.Count; i++)
        {
            (int line, int place) = MaxPerLine > 0 ? Math.DivRem(i, MaxPerLine) : (0, i);
            (int column, int row) = Upright ? (line, place) : (place, line);
            int others = MaxPerLine > 0 ? Math.Min(MaxPerLine, cells.Count - line * MaxPerLine) : cells.Count;
            float aside = Center && !Upright ? (area.Width - others * CellWidth) / 2 : 0;
            cells[i].LocalPosition = new(area.X + aside + (column + 0.5f) * CellWidth, area.Top - (row + 0.5f) * CellHeight, cells[i].LocalPosition.Z);
        }
    }

    protected override void Start() => LayOut();
}
