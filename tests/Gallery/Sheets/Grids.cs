/*
 * Fills two grids and a paged list, all in Start. The grids get plain data objects, while the
 * paged list gets a function that copies a template row.
 */
namespace Ardo.Gallery.Sheets;

/// <summary>Lists that reuse their rows, in several layouts. Two of the lists are scrolled a little.</summary>
[Needs(typeof(Panel))]
public sealed class Grids : Component
{
    public UIReuseGrid m_bag = null!, m_strip = null!;
    public UIRecycleScroll m_pages = null!;
    public GridsLine m_line = null!;
    public Label m_page = null!;

    protected override void Start()
    {
        Fill(m_bag, 200);
        Fill(m_strip, 40);
        m_strip.SetPostion(3);
        m_pages.Initialize(() => m_line.Node.Copy());
        m_pages.SetMax(60);
        m_pages.onChange = () => m_page.Text = $"Page {m_pages.PageIndex + 1}";
        // Called once by hand, so that the label has its text before the page first changes.
        // PageIndex counts from 0, hence the added 1.
        m_pages.onChange();
        foreach (UIScrollItem line in m_pages.ListItems) line.Reset();
    }

    static void Fill(UIReuseGrid grid, int count)
    {
        grid.Initialize();
        for (int i = 0; i < count; i++) grid.AddItem(new GridsCell.Thing());
        grid.UpdateAllCellData();
    }
}
