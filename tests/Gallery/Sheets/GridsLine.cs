namespace Ardo.Gallery.Sheets;

/// <summary>A line of the list that knows its page.</summary>
public sealed class GridsLine : UIScrollItem
{
    public Label m_name = null!;

    public override void Reset() => m_name.Text = $"Entry {Index + 1}";
}
