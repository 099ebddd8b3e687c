/*
 * Checks which rows a scrolling grid binds when it shows a long list with a handful of cells. The
 * constructor builds a panel, a scroll view and a grid with a row template; the tests fill the
 * grid through Fill, move it and read Rebound. Row.UpdateData adds the name of the bound item to
 * the static list Bound, and both Fill and Rebound empty that list, so an assertion sees the
 * bindings since the last of these.
 */
using Ardo.Tests;

namespace Ardo.Ui;

/// <summary>A grid with 100 rows, each 80 units high, in a panel that is 400 units high.</summary>
public sealed class UIReuseGridTests : TestHost
{
    /// <summary>
    /// Static because the grid makes its rows from the template, and a Row has no reference to the
    /// running test.
    /// </summary>
    static readonly List<string> Bound = [];

    readonly UIReuseScrollView m_view;
    readonly UIReuseGrid m_grid;

    public UIReuseGridTests()
    {
        Node list = new("list");
        Panel panel = list.Add<Panel>();
        (panel.Clips, panel.ClipRegion) = (true, new(-100, -400, 200, 400));
        m_view = list.Add<UIReuseScrollView>();
        Node prefab = Node.Template("row");
        prefab.Add<Widget>().SetSize(200, 80);
        prefab.Add<Row>();
        // Inactive until its fields are set, so that nothing that runs on activation finds them
        // empty.
        Node grid = new("grid", list) { Active = false };
        m_grid = grid.Add<UIReuseGrid>();
        (m_grid.m_ReuseScrollView, m_grid.m_ScrollViewPrefab, m_grid.m_cellWidth, m_grid.m_cellHeight) = (m_view, prefab, 200, 80);
        grid.Active = true;
    }

    string[] Rebound
    {
        get
        {
            string[] bound = [.. Bound];
            Bound.Clear();
            return bound;
        }
    }

    [Fact]
    public void ScrollingByOneRowFillsOneCellAnew()
    {
        Fill(100);
        // Five rows of 80 fill the 400 units, and a sixth cell is needed while the top and bottom
        // rows are cut.
        m_grid.UpdateAllCellData();
        Assert.Equal(6, m_grid.MaxCellCount);
        Assert.Equal(["0", "1", "2", "3", "4", "5"], Rebound);

        Scroll(80);
        Assert.Equal(["6"], Rebound);
        // The cells hold rows 1 to 6; Append(0) adds the place of row 0, which has no cell now.
        Assert.Equal([0, -80, -160, -240, -320, -400, -480], m_grid.CellListData!.Select(cell => cell!.Node.LocalPosition.Y).Append(0).Order().Reverse());
        // The offset falls from 80 to 75, so row 0 shows again. The next scroll leads to 4075,
        // where row 50 is the first (4075 / 80).
        Scroll(-5);
        Assert.Equal(["0"], Rebound);
        Scroll(4000);
        Assert.Equal(["50", "51", "52", "53", "54", "55"], Rebound);
        Step();
        Assert.Empty(Rebound);
    }

    [Fact]
    public void TheListEndsWithItsLastRow()
    {
        Fill(100);
        // Row 99 can't stand at the top, since the last five rows fill the panel: 100 - 5 = 95.
        m_grid.SetPostion(99);
        Assert.Equal(95 * 80, m_view.Node.LocalPosition.Y);
        Assert.Equal(95, m_grid.GetCurFocusedIndex(false));
        m_view.MoveRelative(new(0, 500, 0));
        m_view.RestrictWithinBounds(instant: true);
        Assert.Equal((100 * 80) - 400, m_view.Node.LocalPosition.Y, 1f);
    }

    [Theory]
    [InlineData(ScrollView.Movement.Vertical)]
    [InlineData(ScrollView.Movement.Horizontal)]
    public void AListStaysWhereItsTemplatePutIt(ScrollView.Movement movement)
    {
        Vector3 place = m_view.Node.LocalPosition = new(-300, 170, 0);
        m_view.movement = movement;
        m_view.panel.ClipRegion = new(0, -400, 200, 400);
        Fill(100);
        // If the view's starting height of 170 counted as scrolled, the grid would begin with row
        // 2 (170 / 80).
        Assert.Equal(0, m_grid.CellListData!.Min(cell => cell!.Index));
        m_grid.SetPostion(40);
        Assert.Equal((40, 40), (m_grid.GetCurFocusedIndex(false), m_grid.CellListData!.Min(cell => cell!.Index)));
        Assert.Equal(place, m_grid.GetCell(40)!.Node.Position);
    }

    [Fact]
    public void ShortListsRestAndEmptyOnesHaveNoFocus()
    {
        Assert.Equal(-1, m_grid.GetCurFocusedIndex(true));
        Fill(3);
        Scroll(50);
        Assert.Empty(Rebound);
        Assert.Equal(3, m_grid.CellListData!.Count(cell => cell!.Node.Active));
        // The names of the remaining items stay "1" and "2", while their Index is counted anew
        // from 0.
        m_grid.RemoveItem(m_grid.GetCellData(0), Update: true);
        Assert.Equal(["1", "2"], Rebound);
        Assert.Equal(0, ((Item)m_grid.DataList![0]).Index);
    }

    [Fact]
    public void ColumnsFollowThePanelsWidth()
    {
        m_grid.m_cellWidth = 60;
        m_grid.m_DynamicColumn = true;
        Fill(10);
        Step();
        // 200 / 60 gives 3 columns, times 6 rows. The 20 units left over are halved, so the first
        // column begins at 10.
        Assert.Equal((3, 18), (m_grid.m_Column, m_grid.MaxCellCount));
        Assert.Equal([10, 70, 130], m_grid.CellListData!.Take(3).Select(cell => cell!.Node.LocalPosition.X));
        m_view.panel.ClipRegion = new(-150, -400, 300, 400);
        Step();
        Assert.Equal((5, 30, 10), (m_grid.m_Column, m_grid.MaxCellCount, m_grid.CellListData!.Count(cell => cell!.Node.Active)));
    }

    /// <summary>Scrolls through 10,000 rows with labels, slowly and by several rows per frame, and fails if that allocates memory.</summary>
    [Theory]
    [InlineData(30)]
    [InlineData(700)]
    public void ScrollingAllocatesNothing(float way)
    {
        foreach (UIReuseScrollViewCell? cell in m_grid.CellListData ?? []) cell?.Node.Destroy();
        m_grid.m_ScrollViewPrefab!.Add<Label>().Width = 180;
        Fill(10000);
        // Six bindings in each of 350 frames make 2,100 entries, so the list doesn't grow while
        // memory is measured.
        Bound.Capacity = 10000;
        List<UiBatch> batches = new(100);
        // Whatever is allocated once, on first use, is allocated in these frames and not in the
        // measured ones.
        Frames(250);
        Assert.InRange(CostMeter.Memory(() => Frames(100)), 0, 100);
        Assert.Equal(6, m_grid.MaxCellCount);

        void Frames(int count)
        {
            for (int i = 0; i < count; i++)
            {
                m_view.MoveRelative(new(0, way, 0));
                Loop.Frame(Frame);
                batches.Clear();
                App.System<UiScene>().AddBatches(-1, batches);
            }
        }
    }

    void Fill(int count)
    {
        Bound.Clear();
        m_grid.InitData();
        for (int i = 0; i < count; i++) m_grid.AddItem(new Item(i));
        m_grid.UpdateAllCellData();
        Step();
        Bound.Clear();
    }

    void Scroll(float way)
    {
        m_view.MoveRelative(new(0, way, 0));
        Step();
    }

    sealed class Item(int id) : IReuseCellData
    {
        public string Name { get; } = id.ToString();

        public int Index { get; set; }
    }

    sealed class Row : UIReuseScrollViewCell
    {
        Item? m_item;

        public override int Index => m_item?.Index ?? -1;

        public override void UpdateData(IReuseCellData CellData)
        {
            Bound.Add((m_item = (Item)CellData).Name);
            Node.Get<Label>()?.Text = m_item.Name;
        }
    }
}
