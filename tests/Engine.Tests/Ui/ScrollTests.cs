/*
 * Sends mouse and wheel input to a scroll view and checks where its list goes. The list's own node
 * moves, and the clip offset moves against it, so the visible region stays in place. With ten rows
 * the list runs from 0 to 300, which is 500 of content less 200 of view. Movement is spread over
 * frames, so most tests let time pass before they look at the resting place.
 */
using Ardo.Host;
using Xunit;

namespace Ardo.Engine.Tests.Ui;

/// <summary>A list of ten rows, 50 units high each, in a view that is 200 units high: dragging, flicking, the mouse wheel and the spring at the ends.</summary>
public sealed class ScrollTests : TestHost
{
    readonly ScrollView m_list;
    readonly Widget[] m_rows;
    readonly ScrollBar m_bar;

    public ScrollTests()
    {
        Node root = new("root");
        root.Add<UiRoot>();
        new Node("camera", root) { LocalPosition = new(0, 0, -500) }.Add<UiCamera>();
        Node window = new("window", root);
        window.Add<Panel>();
        m_bar = new Node("bar", window) { LocalPosition = new(200, 0, 0) }.Add<ScrollBar>();
        (m_bar.Direction, m_bar.Width, m_bar.Height) = (BarDirection.Down, 10, 200);
        m_bar.Node.Add<TouchArea>();

        Node list = new("list", window);
        // The region reaches from -100 to 100, and the first row, centred at 75, touches its upper
        // edge.
        Panel panel = list.Add<Panel>();
        (panel.Clips, panel.ClipRegion) = (true, new(-100, -100, 200, 200));
        m_list = list.Add<ScrollView>();
        m_list.verticalScrollBar = m_bar;
        m_rows = [.. Enumerable.Range(0, 10).Select(i =>
        {
            Widget row = new Node($"row{i}", list) { LocalPosition = new(0, 75 - 50 * i, 0) }.Add<Widget>();
            row.SetSize(200, 50);
            row.Node.Add<TouchArea>();
            row.Node.Add<EventTrigger>();
            return row;
        })];
        Step();
    }

    /// <summary>
    /// Grows as the list moves up, so 0 shows the first row and 300 the last one.
    /// </summary>
    float Scrolled => m_list.Node.LocalPosition.Y;

    [Fact]
    public void TheListFollowsTheFingerAndTheRegionStays()
    {
        Devices.Mouse(Place(m_rows[2]), pressed: true);
        Step();
        Devices.Mouse(Place(m_rows[2]) + new Vector2(7, 10), pressed: true); // far enough to count as a drag
        Step();
        Devices.Mouse(Place(m_rows[2]) + new Vector2(7, 90), pressed: true);
        Step();
        // The move that starts the drag doesn't scroll, so 90 - 10 = 80 remain. The 7 sideways are
        // ignored, as the list moves only vertically.
        Assert.Equal(80, Scrolled, 0.1f);
        Assert.Equal(-80, m_list.panel.ClipOffset.Y, 0.1f);
        Assert.Equal(-100, m_list.panel.FinalClip.Y + Scrolled, 0.1f);
        Assert.Equal(80f / 300, m_bar.Value, 0.01f);
        // The bar's value is the share of the 300 that can be scrolled, and its size is the
        // visible share of the content, 200 / 500.
        Assert.Equal(0.4f, m_bar.BarSize, 0.01f);
    }

    [Fact]
    public void AThrownListRunsOnAndRestsWithinItsBounds()
    {
        int clicks = 0, finished = 0;
        m_rows[2].Node.Get<EventTrigger>()!.Clicked.Add(() => clicks++);
        m_list.onDragFinished.Add(() => finished++);
        Drag(m_rows[2], new(0, 60), frames: 4);
        float released = Scrolled;
        Pass(1);
        Assert.InRange(Scrolled, released + 20, 300);
        Drag(m_list.panel, new(0, 1000), frames: 3);
        // A drag may pull the list past its end. It springs back to 300 only afterwards.
        Assert.True(Scrolled > 301);
        Pass(2);
        Assert.Equal(300, Scrolled, 0.5f);
        Drag(m_list.panel, new(0, -1000), frames: 3);
        Pass(2);
        Assert.Equal(0, Scrolled, 0.5f);
        // The drag that began on this row must not count as a click when the button is let go.
        Assert.Equal(0, clicks);
        Assert.True(finished >= 3);
    }

    [Fact]
    public void AWindowMayChangeItsSizeInTheMiddleOfADrag()
    {
        Devices.Mouse(Place(m_rows[2]), pressed: true);
        Step();
        Devices.Mouse(Place(m_rows[2]) + new Vector2(0, 40), pressed: true);
        Step();
        // The pointer is placed anew for each size, since the same spot of the list lies on other
        // pixels then. The button stays pressed throughout.
        foreach (Vector2 size in (ReadOnlySpan<Vector2>)[new(3840, 2160), new(320, 180), new(1000, 1000)])
        {
            ScreenSize = size;
            Devices.Mouse(Place(m_list.panel), pressed: true);
            Step();
        }
        Devices.Mouse(Place(m_list.panel), pressed: false);
        Pass(2);
        Assert.InRange(Scrolled, -0.5f, 300.5f);
        // However the sizes changed, list and clip offset must still cancel each other out.
        Assert.Equal(-100, m_list.panel.FinalClip.Y + Scrolled, 0.1f);
        Drag(m_list.panel, new(0, 1000), frames: 3);
        Pass(2);
        Assert.Equal(300, Scrolled, 0.5f);
    }

    [Theory]
    [InlineData(1 / 120f)]
    [InlineData(1 / 40f)]
    [InlineData(1 / 10f)]
    public void TheWheelScrollsAboutTheSameAtEveryFrameRate(float frame)
    {
        Point(m_rows[1]);
        Devices.TurnWheel(-1);
        for (float passed = 0; passed < 1; passed += frame)
            Step(frame);
        Assert.InRange(Scrolled, 60, 130);
        // Nine notches back are far more than the one before, so the list would pass its start and
        // has to come to rest there.
        Devices.TurnWheel(9);
        for (float passed = 0; passed < 3; passed += frame)
            Step(frame);
        Assert.Equal(0, Scrolled, 0.5f);
    }

    [Fact]
    public void AcrossTheWheelLeadsOnToTheRight()
    {
        m_list.movement = ScrollView.Movement.Horizontal;
        foreach ((int i, Widget row) in m_rows.Index())
            row.Node.LocalPosition = new(i * 200, 0, 0);
        Point(m_rows[0]);
        Devices.TurnWheel(-1);
        Pass(1);
        // The rows now lie side by side, and moving the list to the left brings those on the right
        // into view.
        Assert.InRange(m_list.Node.LocalPosition.X, -130, -60);
    }

    [Fact]
    public void SpringsArriveAndTellIt()
    {
        int ends = 0;
        m_list.SpringTo(new(0, 120, 0), 10, () => ends++);
        Step();
        Assert.InRange(Scrolled, 1, 119);
        Pass(1.5f);
        // The spring ends exactly on its target, hence no tolerance, and calls back a single time.
        Assert.Equal((120f, 1), (Scrolled, ends));
        m_list.SpringTo(new(0, 60, 0), 1000, () => ends++);
        // With so great a strength the list arrives within the call itself, and so does the
        // callback, without a step.
        Assert.Equal((60f, 2), (Scrolled, ends));
        m_list.SpringTo(new(0, 0, 0), 10, () => ends++);
        m_list.DisableSpring();
        Pass(1);
        // A spring that is switched off neither moves the list nor calls back.
        Assert.Equal((60f, 2), (Scrolled, ends));
    }

    [Fact]
    public void TheBarMovesTheListAndHidesWhenAllFits()
    {
        Point(m_bar);
        Devices.TurnWheel(-1);
        Pass(0.5f);
        // The wheel works over the bar as well and moves the list through it.
        Assert.InRange(Scrolled, 40, 130);
        m_bar.Value = 1;
        Assert.Equal(300, Scrolled, 0.5f);
        m_list.ContentPivot = Pivot.TopLeft;
        m_list.ResetPosition();
        Assert.Equal((0f, 0f), (Scrolled, m_bar.Value));
        foreach (Widget row in m_rows.Skip(3))
            row.Active = false;
        Pass(1);
        // Three rows are 150 high and fit into the 200 of the view, so the bar has faded out.
        Assert.Equal(0, m_bar.Alpha);
        Drag(m_rows[1], new(0, -50));
        Pass(1);
        Assert.Equal(0, Scrolled, 0.5f);
        // Until now a list that fits could be dragged and sprang back. With this set it doesn't
        // move at all, so the last check has no tolerance.
        m_list.disableDragIfFits = true;
        Devices.Mouse(Place(m_rows[1]), pressed: true);
        Step();
        Devices.Mouse(Place(m_rows[1]) + new Vector2(0, 50), pressed: true);
        Step();
        Assert.Equal(0, Scrolled);
    }

    [Fact]
    public void ASwitchedOffForwarderKeepsTheListStill()
    {
        DragScroll forward = m_rows[1].Node.Add<DragScroll>();
        Drag(m_rows[1], new(0, 50), frames: 2);
        Assert.True(Scrolled > 20);
        // Lets the list come to rest, or its run would be taken for the effect of the second drag.
        Pass(1);
        float before = Scrolled;
        // Rows without a forwarder drag the list too, as other tests show, so one that is switched
        // off has to hold the drag back rather than just do nothing.
        forward.Enabled = false;
        Drag(m_rows[1], new(0, 50), frames: 2);
        Assert.Equal(before, Scrolled);
    }

    [Fact]
    public void AnEndlessStripWrapsItsItemsAndRestsOnOne()
    {
        // Hidden so that only the strip's items count as content.
        foreach (Widget row in m_rows)
            row.Active = false;
        m_list.movement = ScrollView.Movement.Horizontal;
        Node strip = new("strip", m_list.Node);
        List<int> shown = [];
        WrapContent wrap = strip.Add<WrapContent>();
        (wrap.itemSize, wrap.onInitializeItem) = (50, (_, _, index) => shown.Add(index));
        CenterOnChild center = strip.Add<CenterOnChild>();
        for (int i = 0; i < 7; i++)
        {
            Widget item = new Node($"item{i}", strip) { LocalPosition = new((i - 3) * 50, 0, 0) }.Add<Widget>();
            item.SetSize(40, 40);
            item.Node.Add<TouchArea>();
        }
        Step();
        // Items that still have their first places aren't reported, only those that wrap.
        Assert.Empty(shown);
        Drag(m_list.panel, new(-60, 0), frames: 20); // dragged slowly and held still before the release, so the list isn't flicked
        Pass(2);
        // The seven items run from -150 to 150. The leftmost is moved on by 7 × 50 to 200, which
        // is index 200 / 50 = 4.
        Assert.Equal(4, shown[0]);
        Assert.Equal(0, m_list.Node.LocalPosition.X % 50, 0.1f);
        // The centred item lies in the middle of the visible region, compared in the strip's own
        // coordinates.
        Assert.Equal(0, strip.ToLocal(m_list.Node.ToWorld(new(m_list.panel.FinalClip.Center, 0))).X - center.centeredObject!.LocalPosition.X, 0.1f);
        Drag(m_list.panel, new(900, 0), frames: 3);
        Pass(3);
        Assert.True(shown[^1] < -10);
        // Wrapping must never put two items on the same place, even after a throw across many of
        // them.
        Assert.Equal(7, strip.Children.Select(item => item.LocalPosition.X).Distinct().Count());
    }
}
