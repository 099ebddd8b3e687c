/*
 * Builds a small scene by hand, with a camera, a clipped panel and a scroll view that holds a
 * grid, then measures what one scroll step costs. Run does the setup, and its local function
 * Scroll is the action that both Median and Allocated repeat. Row is the component on the row
 * prefab and shows the Item it was last given. The order of the setup matters: the grid gets its
 * fields while its node is inactive, and items are added between InitData and UpdateAllCellData.
 */
using Ardo.Ui;
#pragma warning disable CS0618 // The obsolete list component is still in use, so it is measured as well.

namespace Ardo.Benchmarks;

/// <summary>Measures fast scrolling through a list of ten thousand rows.</summary>
sealed class ListBenchmark : Benchmark
{
    const int ROWS = 10_000;

    public override void Run()
    {
        App.Forget();
        List<UiBatch> batches = [];
        App.System<DeviceState>().ScreenSize = new(1280, 720);
        new Node("camera") { LocalPosition = new(0, 0, -1) }.Add<UiCamera>();
        Node root = new("root"), list = new("list", root);
        root.Add<UiRoot>();
        Panel panel = list.Add<Panel>();
        (panel.Clips, panel.ClipRegion) = (true, new(-200, -600, 400, 600));
        UIReuseScrollView view = list.Add<UIReuseScrollView>();
        Node prefab = Node.Template("row");
        prefab.Add<Widget>().SetSize(400, 60);
        new Node("name", prefab).Add<Label>();
        prefab.Add<Row>();
        Node place = new("grid", list) { Active = false };
        UIReuseGrid grid = place.Add<UIReuseGrid>();
        (grid.m_ReuseScrollView, grid.m_ScrollViewPrefab, grid.m_cellWidth, grid.m_cellHeight) = (view, prefab, 400, 60);
        place.Active = true;
        grid.InitData();
        for (int i = 0; i < ROWS; i++) grid.AddItem(new Item($"Row {i}"));
        grid.UpdateAllCellData();
        App.Loop.Frame(0.016);
        Tell($"{ROWS} rows, a frame in which three new ones appear", Median(Scroll), "ms", 1);
        Tell("allocated in such a frame, its three new texts included", Allocated(Scroll), "bytes", 0);
        // The clip region is 600 high and a row 60, so ten rows fill it. The limit of 20 shows
        // that cells are reused instead of made for each item.
        Tell("its cells", grid.CellListData!.Count, "cells", 20);
        App.Loop.End();

        void Scroll()
        {
            // 180 is three rows of 60, which brings in the three new rows that the results speak
            // of.
            view.MoveRelative(new(0, 180, 0));
            App.Loop.Frame(0.016);
            batches.Clear();
            App.System<UiScene>().AddBatches(-1, batches);
        }
    }

    sealed class Item(string name) : IReuseCellData
    {
        public string Name { get; } = name;

        public int Index { get; set; }
    }

    sealed class Row : UIReuseScrollViewCell
    {
        Item? m_item;
        /// <summary>
        /// Looked up on the first UpdateData and then kept. This relies on the label being on the
        /// prefab's first child.
        /// </summary>
        Label? m_label;

        public override int Index => m_item?.Index ?? -1;

        public override void UpdateData(IReuseCellData CellData)
        {
            m_item = (Item)CellData;
            (m_label ??= Node.Children[0].Get<Label>()!).Text = m_item.Name;
        }
    }
}
