/*
 * Checks where anchors, grids and tables put widgets, mostly around a box of 200 × 100 units at x
 * = 50. Positions are relative to the parent's centre with y upwards, as long as the parent's
 * pivot is its centre. The size of an anchored widget is right as soon as it is read, but its node
 * is moved only in a step, so the tests call Step before they look at such positions.
 */
using Ardo.Host;
using Xunit;

namespace Ardo.Engine.Tests.Ui;

public sealed class LayoutTests : TestHost
{
    readonly Widget m_box;

    public LayoutTests()
    {
        Node root = new("root");
        root.Add<UiRoot>();
        root.Add<Panel>();
        m_box = Child("box", root, 200, 100);
        m_box.Node.LocalPosition = new(50, 0, 0);
    }

    [Fact]
    public void AnchoredSizesAreRightAtOnceAndFollowTheirTarget()
    {
        Widget fill = Child("fill", m_box.Node, 1, 1);
        fill.AnchorTo(m_box.Node, 10, 5, -10, -5);
        // The offsets are left, bottom, right and top: 200 - 10 - 10 = 180 and 100 - 5 - 5 = 90.
        Assert.Equal((180, 90), (fill.Width, fill.Height));

        Widget corner = Child("corner", m_box.Node, 20, 20);
        corner.RightAnchor.Set(m_box.Node, 1, -4);
        corner.TopAnchor.Set(m_box.Node, 1, 0);
        Step();
        // The right edge is at 100 - 4 = 96 and half the width is 10, which gives 86. The top edge
        // is at 50, which gives 40.
        Assert.Equal(new(86, 40, 0), corner.Node.LocalPosition);

        m_box.Width = 300;
        Assert.Equal(280, fill.Width);
        Step();
        Assert.Equal(136, corner.Node.LocalPosition.X);
        corner.Node.LocalPosition += Vector3.UnitX; // moved as by a tween, which the anchor must not undo
        m_box.Node.LocalPosition = default;
        Step();
        Assert.Equal(137, corner.Node.LocalPosition.X);
    }

    [Fact]
    public void AnchoredWidgetsFollowTheirTargetAgainOnceTheyAreShown()
    {
        Widget corner = Child("corner", m_box.Node, 20, 20);
        corner.RightAnchor.Set(m_box.Node, 1, 0);
        Step();
        corner.Active = false;
        Step();
        m_box.Width = 300;
        corner.Active = true;
        Step();
        // The box grew while the corner was hidden, so the change has to be noticed on showing it:
        // 150 - 10 = 140.
        Assert.Equal(140, corner.Node.LocalPosition.X);
        m_box.Width = 200;
        Step();
        Assert.Equal(90, corner.Node.LocalPosition.X);
    }

    [Fact]
    public void SettingTheSizeOfAnAnchoredWidgetMovesTheSideAwayFromThePivot()
    {
        Widget fill = Child("fill", m_box.Node, 1, 1);
        fill.AnchorTo(m_box.Node, 0, 0, 0, 0);
        fill.Width = 205;
        // The 5 extra units are shared between both sides as whole numbers, 2 to the left and 3 to
        // the right, because the pivot is in the middle.
        Assert.Equal((-2, 3, 205), (fill.LeftAnchor.Absolute, fill.RightAnchor.Absolute, fill.Width));
        fill.Pivot = Pivot.Left;
        fill.Width = 150;
        Step();
        // With the pivot on the left that side stays at -2, and the right one takes the whole loss
        // of 55, from 3 to -52.
        Assert.Equal((-2, -52, 150), (fill.LeftAnchor.Absolute, fill.RightAnchor.Absolute, fill.Width));
    }

    [Fact]
    public void CopiesAreAnchoredWithinTheCopy()
    {
        Widget fill = Child("fill", m_box.Node, 1, 1);
        fill.AnchorTo(m_box.Node, 0, 0, 0, 0);
        (m_box.Pivot, fill.Pivot) = (Pivot.TopLeft, Pivot.BottomRight);
        Widget copy = m_box.Copy(m_box.Node.Parent);
        copy.Width = 70;
        Widget inner = copy.Node.Children[0].Get<Widget>()!;
        // The inner widget follows the copy's width of 70, and the first one still follows the
        // unchanged box.
        Assert.Equal((70, 100, 200), (inner.Width, inner.Height, fill.Width));
        Assert.Equal(m_box.Node.LocalPosition, copy.Node.LocalPosition);
        // Changing the pivot leaves the rectangle in place and moves the node to its top left
        // corner: 50 - 100 = -50 and 0 + 50 = 50.
        Assert.Equal(new Vector3(-50, 50, 0), copy.Node.LocalPosition);
    }

    [Fact]
    public void GridsLeaveOutHiddenChildrenAndTablesFitTheirColumns()
    {
        Grid grid = new Node("grid", m_box.Node).Add<Grid>();
        (grid.Width, grid.Height, grid.CellWidth, grid.CellHeight, grid.MaxPerLine) = (100, 100, 50, 20, 2);
        Widget[] cells = [.. "dcba".Select(name => Child(name.ToString(), grid.Node, 10, 10))];
        cells[1].Active = false;
        grid.Reposition();
        // The children are d, c, b and a, with c hidden. It takes up no cell, so b moves up to the
        // second one and a starts the next line, 20 lower.
        Assert.Equal([new(-25, 40, 0), new(25, 40, 0), new(-25, 20, 0)], new[] { cells[0], cells[2], cells[3] }.Select(cell => cell.Node.LocalPosition));
        grid.ByName = true;
        grid.Reposition(now: false);
        Assert.Equal(-25, cells[0].Node.LocalPosition.X);
        Step();
        // Sorted by name, a comes first and d last, but only once the step has carried out the
        // postponed call.
        Assert.Equal([new(-25, 20, 0), new(25, 40, 0), new(-25, 40, 0)], new[] { cells[0], cells[2], cells[3] }.Select(cell => cell.Node.LocalPosition));

        Table table = new Node("table", m_box.Node).Add<Table>();
        (table.Width, table.Height, table.Columns, table.Padding) = (100, 100, 2, new(5, 5));
        Widget wide = Child("1", table.Node, 40, 10), tall = Child("2", table.Node, 10, 30), next = Child("3", table.Node, 10, 10),
            last = Child("4", table.Node, 10, 10);
        table.Reposition();
        // The first column is 40 wide plus 5 of padding, so the second starts at -50 + 45 = -5.
        // The first row is as high as its tallest cell, 30 plus 5, so the second starts at 50 - 35
        // = 15. Cells lie at the top left of their places.
        Assert.Equal([new(-30, 45, 0), new(0, 35, 0), new(-45, 10, 0), new(0, 10, 0)],
            new[] { wide, tall, next, last }.Select(cell => cell.Node.LocalPosition));
    }

    static Widget Child(string name, Node parent, int width, int height)
    {
        Widget widget = new Node(name, parent).Add<Widget>();
        widget.SetSize(width, height);
        return widget;
    }
}
