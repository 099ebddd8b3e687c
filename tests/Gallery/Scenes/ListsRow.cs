/*
 * Shows one list item in two labels and remembers it for Index. UpdateData must receive a
 * ListsRow.Item, or the cast throws.
 */
namespace Ardo.Gallery.Scenes;

/// <summary>A row of the list with 10,000 entries.</summary>
public sealed class ListsRow : UIReuseScrollViewCell
{
    public Label m_name = null!, m_about = null!;

    Item? m_item;

    /// <summary>
    /// Before the first UpdateData there is no item, and the index is -1.
    /// </summary>
    public override int Index => m_item?.Index ?? -1;

    public override void UpdateData(IReuseCellData CellData)
    {
        m_item = (Item)CellData;
        (m_name.Text, m_about.Text) = (m_item.Name, m_item.About);
    }

    public sealed record Item(string Name, string About) : IReuseCellData
    {
        public int Index { get; set; }
    }
}
