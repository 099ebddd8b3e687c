/*
 * Checks a list that shows many data items with few row nodes. Make builds a list with or without
 * a scroll view, and its sample row reports the numbers it is given to m_shown through the static
 * NumberRow.Tell. Scrolling tests move the view, let a frame pass with Step and then read which
 * rows were filled anew. The other tests read the rows themselves for their data, position and
 * chosen mark.
 */
using Ardo.Tests;

namespace Ardo.Ui;

public sealed class RowPoolTests : TestHost
{
    readonly List<int> m_shown = [];

    [Fact]
    public void AScrollingListHasTheRowsInSightAndOneMore()
    {
        RowPool<int> list = Make(200, 400, scrolls: true);
        list.Fill(Enumerable.Range(0, 100));
        // The room is 400 high and a row 80, so five rows fit and a sixth is kept ready.
        Assert.Equal([0, 1, 2, 3, 4, 5], Shown());
        ScrollView view = list.Node.Get<ScrollView>()!;
        int ends = 0;
        list.EndReached.Add(() => ends++);

        Scroll(80);
        // Row 0 has left the room at offset 80, so its node is filled with 6 and the other five
        // stay untouched. Going back by 5 brings row 0 into sight again.
        Assert.Equal([6], Shown());
        Scroll(-5);
        Assert.Equal([0], Shown());
        Scroll(4000);
        // The offset is now 80 - 5 + 4000 = 4075, and 4075 / 80 lies between 50 and 51, so row 50
        // is the first in sight.
        Assert.Equal([50, 51, 52, 53, 54, 55], Shown().Order());
        Assert.Equal(6, list.Rows.Count());
        // The room's top edge is at 200, a row's centre lies 40 below its top, and 50 rows of 80
        // come before this one.
        Assert.Equal(200 - 40 - (50 * 80), list.Rows.First(row => row.Data == 50).Node.LocalPosition.Y);
        // The offsets become 7575, 6575 and 7575, where the furthest is 100 * 80 - 400 = 7600. Row
        // 99 comes into sight twice, so EndReached is raised once per arrival, not once per frame.
        foreach (int way in new[] { 3500, -1000, 1000 }) Scroll(way);
        Assert.Equal(2, ends);

        list.Fill([7, 8]);
        Assert.Equal((0, 2), ((int)view.Node.LocalPosition.Y, list.Rows.Count()));

        void Scroll(float way)
        {
            view.MoveRelative(new(0, way, 0));
            Step();
        }
    }

    [Fact]
    public void AShortListIsInSightEvenWhileTheLongOneBeforeItSpringsBackToItsEnd()
    {
        RowPool<int> list = Make(200, 400, scrolls: true);
        list.Fill(Enumerable.Range(0, 100));
        ScrollView view = list.Node.Get<ScrollView>()!;
        view.SetDragAmount(0, 1, updateScrollbars: false);
        view.MoveRelative(new(0, 150, 0));
        // The view is 150 beyond its end and starts to glide back. If that movement outlived the
        // next Fill, it would carry the two new rows out of sight.
        view.RestrictWithinBounds(instant: false);
        Step();
        list.Fill([7, 8]);
        Pass(2);
        Assert.Equal(0, (int)view.Node.LocalPosition.Y);
    }

    [Fact]
    public void ScrollingTakesNoMemory()
    {
        RowPool<int> list = Make(200, 400, scrolls: true);
        list.Fill(Enumerable.Range(0, 1000));
        ScrollView view = list.Node.Get<ScrollView>()!;
        long still = Frames(0), moving = Frames(40);
        // The limit of 200 holds for the 100 frames together. Moving may also cost less than
        // standing still, hence the open lower end.
        Assert.InRange(moving - still, long.MinValue, 200);

        long Frames(float way) => CostMeter.Memory(() =>
        {
            m_shown.Clear();
            // Room is reserved so that the test's own list need not grow while about 4000 / 80 =
            // 50 rows are reported.
            m_shown.EnsureCapacity(1000);
            for (int i = 0; i < 100; i++)
            {
                view.MoveRelative(new(0, way, 0));
                Step();
            }
        });
    }

    [Fact]
    public void WhatWasChosenStaysChosenWhereverItGoes()
    {
        RowPool<int> list = Make(200, 400, scrolls: true);
        List<int> picked = [];
        list.Chosen.Add(picked.Add);
        list.Fill(Enumerable.Range(0, 100));
        list.Rows.First(row => row.Data == 3).Choose();
        // A second choice of the same row must not raise Chosen again.
        list.Rows.First(row => row.Data == 3).Choose();
        Assert.Equal([3], picked);

        list.Fill([9, 8, 3]);
        // The choice belongs to the data: 3 is still marked although it now stands in another
        // place. Once a Fill lacks it, the choice is dropped.
        Assert.Equal([3], Marked());
        list.Fill([9, 8]);
        Assert.False(list.HasChosen);
        Assert.Equal([], Marked());

        list.Fill(Enumerable.Range(0, 100));
        Assert.True(list.Choose(number => number == 60));
        // Choose has scrolled to 60, and the frame lets a row take that data, without which Marked
        // could not find it.
        Step();
        Assert.Equal([60], Marked());
        Assert.False(list.Choose(number => number == 600));
        Assert.Equal([3, 60], picked);
        float scrolled = list.Node.LocalPosition.Y;
        Assert.True(list.Choose(number => number == 3, scrolls: false));
        Assert.Equal(scrolled, list.Node.LocalPosition.Y);

        IEnumerable<int> Marked() => list.Rows.Cast<NumberRow>().Where(row => row.Chosen).Select(row => row.Data);
    }

    [Theory]
    [InlineData(false, "-100,80 0,80 -100,0 0,0 -100,-80")]
    [InlineData(true, "-100,80 0,80 -100,0 0,0 -50,-80")]
    public void AShortListFillsItsLines(bool center, string places)
    {
        RowPool<int> list = Make(200, 160, scrolls: false, width: 100);
        list.m_empty = new("nothing yet", list.Node);
        list.center = center;
        list.Fill([1, 2, 3, 4, 5]);
        // Subtracting 50 and adding 40 turns a row's centre into its left and top edges. Two rows
        // of 100 fit in a line, and center moves just the incomplete last line, from -100 to -50.
        Assert.Equal(places, string.Join(' ', list.Rows.Select(row => $"{row.Node.LocalPosition.X - 50},{row.Node.LocalPosition.Y + 40}")));
        Assert.False(list.m_empty.Active);
        list.Fill([]);
        Assert.Equal((true, 0), (list.m_empty.Active, list.Rows.Count()));
    }

    /// <summary>Makes a list of that size, whose rows are 80 units high.</summary>
    RowPool<int> Make(int roomWidth, int roomHeight, bool scrolls, int width = 200)
    {
        // The list stays inactive until its sample row is set, so that the pool does not start
        // without one.
        Node list = new("list") { Active = false };
        if (scrolls)
        {
            Panel panel = list.Add<Panel>();
            (panel.Clips, panel.ClipRegion) = (true, new(-roomWidth / 2, -roomHeight / 2, roomWidth, roomHeight));
            list.Add<ScrollView>();
        }
        else list.Add<Widget>().SetSize(roomWidth, roomHeight);
        Node sample = new("row", list);
        sample.Add<Widget>().SetSize(width, 80);
        RowPool<int> pool = list.Add<RowPool<int>>();
        pool.m_row = sample.Add<NumberRow>();
        NumberRow.Tell = m_shown.Add;
        list.Active = true;
        return pool;
    }

    List<int> Shown()
    {
        // Emptying the record makes the next call return just the rows filled since this one.
        List<int> shown = [.. m_shown];
        m_shown.Clear();
        return shown;
    }

    sealed class NumberRow : Row<int>
    {
        /// <summary>
        /// Static, so that the rows the pool makes from the sample report to the same place. Make
        /// replaces it for each list.
        /// </summary>
        public static Action<int> Tell { get; set; } = _ => { };

        public bool Chosen { get; private set; }

        protected override void Show(int data) => Tell(data);

        protected override void ShowChosen(bool chosen) => Chosen = chosen;
    }
}
