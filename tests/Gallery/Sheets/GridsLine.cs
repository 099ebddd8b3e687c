namespace Ardo.Gallery.Sheets;

/// <summary>A row that shows its index.</summary>
public sealed class GridsLine : UIScrollItem
{
    public Label m_name = null!;

    public override void Reset() => m_name.Text = $"Entry {Index + 1}";
}
