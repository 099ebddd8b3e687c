namespace Ardo.Benchmarks;

/// <summary>Measures copying a list entry of twenty nodes, as windows do for each row of their lists.</summary>
sealed class NodeCopyBenchmark : Benchmark
{
    public override void Run()
    {
        App.Forget();
        Node entry = Node.Template("entry");
        for (int i = 0; i < 20; i++)
        {
            Node node = new($"part {i}", entry);
            if (i % 2 == 0)
                node.Add<Sprite>();
            else
                node.Add<Label>().Text = "text";
        }
        new Node("root").Add<UiRoot>();
        Tell("an entry of 20 widgets", Median(() => entry.Copy().Destroy(now: true)), "ms", 0.5);
        Tell("allocated by it", Allocated(() => entry.Copy().Destroy(now: true)), "bytes");
        App.Loop.End();
    }
}
