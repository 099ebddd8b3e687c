namespace Ardo.Engine;

/// <summary>A grid for children of different sizes: each column and row is as large as its largest child.</summary>
public sealed class Table : Grid
{
    /// <summary>Number of columns; 0 for a single row.</summary>
    public int Columns { get; set; } = 1;

    /// <summary>Space between the cells in canvas units.</summary>
    public Vector2 Padding { get; set; }

    private protected override void Arrange(List<Node> cells)
    {
        int columns = Columns > 0 ? Columns : Math.Max(1, cells.Count), rows = (cells.Count + columns - 1) / columns;
        Bounds[] boxes = [.. cells.Select(static cell => UiBounds.Of(cell, cell.Parent))];
        float[] widths = new float[columns], heights = new float[rows];
        for (int i = 0; i < cells.Count; i++)
            if (!boxes[i].IsEmpty)
            {
                widths[i % columns] = Math.Max(widths[i % columns], boxes[i].Size.X);
                heights[i / columns] = Math.Max(heights[i / columns], boxes[i].Size.Y);
            }

        Rect area = Area;
        Vector2 corner = new(area.X, area.Top);
        for (int i = 0; i < cells.Count; i++)
        {
            if (i > 0 && i % columns == 0)
                corner = new(area.X, corner.Y - heights[i / columns - 1] - Padding.Y);
            if (!boxes[i].IsEmpty)
                cells[i].LocalPosition += new Vector3(corner.X - boxes[i].Min.X, corner.Y - boxes[i].Max.Y, 0);
            corner.X += widths[i % columns] + Padding.X;
        }
    }
}
