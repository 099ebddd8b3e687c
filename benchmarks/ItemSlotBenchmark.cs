/*
 * Brings a new character into the world of a local realm, without a graphics window, and then
 * opens the same window of item slots three times. Open builds the window, times it through its
 * first frame and gives the slots back, so that later openings can reuse them. Only those later
 * openings have a limit.
 */
using System.Diagnostics;
using ardo_define;
using Ardo.Data;
using Ardo.Items;
using Ardo.Realm;
using Ardo.Ui;
using item_meta;

namespace Ardo.Benchmarks;

/// <summary>Measures opening a window that takes two hundred item slots from the pool, up to the end of its first frame.</summary>
sealed class ItemSlotBenchmark : Benchmark
{
    const int SLOTS = 200, COLUMNS = 20;

    readonly List<UiBatch> m_batches = [];

    public override void Run()
    {
        if (!GameRun.HasContent()) return;
        string folder = Directory.CreateTempSubdirectory("ardo-benchmark-").FullName;
        using (LocalRealm realm = GameRun.StartRealm(folder))
        using (GameRun game = new(folder))
        {
            game.ToTitle();
            game.ToLobby();
            game.ToWorld();
            // Items without an icon are left out, so that each slot has one to show.
            item_data[] items = [.. MetaTable.Instance.All<item_data>().Where(item => ItemManager.GetIconPath(item) != "")];
            Tell($"a window with {SLOTS} item slots opens the first time", Open(items), "ms");
            Tell("the second time", Open(items), "ms", 50);
            Tell("the third time", Open(items), "ms", 50);
        }
        // Comes after the using block, because game and realm keep their data in this folder until
        // they are disposed.
        Directory.Delete(folder, recursive: true);
    }

    double Open(item_data[] items)
    {
        long start = Stopwatch.GetTimestamp();
        Node window = new("bag", UIManager.Instance!.UIRepository2D.Node);
        window.Add<Panel>();
        ItemSlotUser[] users = [.. Enumerable.Range(0, SLOTS).Select(_ => new ItemSlotUser())];
        for (int i = 0; i < SLOTS; i++)
        {
            ItemSlotUI slot = users[i].GetItemSlotUI(window)!;
            // Items repeat if there are fewer than 200, and grades cycle from 1 to 6: i = 7 gets
            // grade 2.
            slot.Set(items[i % items.Length].Meta_id, (ItemGrade_e)(1 + (i % 6)), 0, i + 1);
            slot.Node.LocalPosition = new((i % COLUMNS * 60) - 570, (i / COLUMNS * 60) - 270, 0);
        }
        Frame();
        // Read before the clean-up, so that releasing the slots and the frame after it don't
        // count.
        double taken = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        foreach (ItemSlotUser user in users) user.OnRelease();
        window.Destroy();
        Frame();
        return taken;
    }

    void Frame()
    {
        App.Loop.Frame(0.016);
        m_batches.Clear();
        App.System<UiScene>().AddBatches(-1, m_batches);
    }
}
