namespace Ardo.Engine;

/// <summary>Arranges its active children in cells of the same size, starting at the top left.</summary>
public class Grid : Widget
{
    bool m_waiting;

    public int CellWidth { get; set; } = 200;

    public int CellHeight { get; set; } = 200;

    /// <summary>Maximum number of cells per line; 0 for no limit.</summary>
    public int MaxPerLine { get; set; }

    /// <summary>Whether lines run from top to bottom, with the next line to the right.</summary>
    public bool Upright { get; set; }

    /// <summary>Whether each line is centred in the grid's width; only for lines that run from left to right.</summary>
    public bool Center { get; set; }

    /// <summary>Whether children are sorted by name instead of their order in the tree.</summary>
    public bool ByName { get; set; }

    internal override bool CountsInBounds => false;

    /// <summary>Arranges the children now, or in the layout phase of this frame.</summary>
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

    /// <summary>Returns the active children in the order of their cells.</summary>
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
