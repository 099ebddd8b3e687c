/*
 * Drives the interface in a bare loop, with neither a game nor a graphics window, so that little
 * besides the widgets costs time. The measured cases go through Frame, which advances the loop and
 * then collects the draw batches. The empty scene comes first as a baseline, then one mixed window
 * serves three cases before a window of labels replaces it.
 */
namespace Ardo.Benchmarks;

/// <summary>Measures a window of 500 widgets, unchanged and moving, and 500 labels whose text changes every frame.</summary>
sealed class InterfaceBenchmark : Benchmark
{
    /// <summary>
    /// All 997 texts differ; index 13, for example, gives 102947 % 100000 = 2947.
    /// </summary>
    static readonly string[] s_texts = [.. Enumerable.Range(0, 997).Select(i => $"Damage {i * 7919 % 100000:n0}")];

    readonly List<UiBatch> m_batches = [];
    Loop m_loop = null!;

    public override void Run()
    {
        App.Forget();
        m_loop = App.Loop;
        App.System<DeviceState>().ScreenSize = new(1280, 720);
        new Node("camera") { LocalPosition = new(0, 0, -1) }.Add<UiCamera>();
        Tell("a frame without anything", Median(Frame), "ms");
        double bytes = Allocated(Frame);

        // Groups of a hundred sprites and a hundred labels alternate, so the atlas changes four times.
        App.System<Atlases>().Add(new("bench", "pixels 2\nplate 0 0 64 64 16 16 16 16 4", new(256, 256)));
        Node window = Window(i => i / 100 % 2 == 0);
        Tell("500 widgets, unchanged", Median(Frame), "ms", 0.5);
        Tell("allocated for them", Allocated(Frame) - bytes, "bytes", 0);
        // Five groups with one draw call each make the limit; the list still holds the batches of
        // the last frame.
        Tell("its draw calls", m_batches.Count, "calls", 5);
        int frame = 0;
        Tell("all of them moving", Median(() =>
        {
            // The offset cycles through 0 to 49, so it changes in each frame.
            window.LocalPosition = new(++frame % 50, 0, 0);
            Frame();
        }), "ms");
        Tell("something else comes and goes", Median(() =>
        {
            new Node("spark").Destroy(now: true);
            Frame();
        }), "ms");
        window.Destroy(now: true);

        Label[] labels = [.. Window(_ => false).Children.Select(node => node.Get<Label>()!)];
        Tell("500 labels, all changing", Median(() =>
        {
            frame++;
            // Each label moves on to the next text, so none keeps its text for two frames.
            for (int i = 0; i < labels.Length; i++)
                labels[i].Text = s_texts[(frame + i) % s_texts.Length];
            Frame();
        }, 100), "ms", 4);
        m_loop.End();
    }

    void Frame()
    {
        App.System<DeviceInput>().Mouse(new(1270, 2), false);
        m_loop.Frame(0.016);
        // Without this, batches would pile up over the frames and spoil the count of draw calls.
        m_batches.Clear();
        App.System<UiScene>().AddBatches(-1, m_batches);
    }

    static Node Window(Func<int, bool> isPlate)
    {
        Node root = new("root");
        root.Add<UiRoot>();
        Node window = new("window", root);
        window.Add<Panel>();
        for (int i = 0; i < 500; i++)
        {
            // Makes 25 columns and 20 rows: widget 26 lies at x = 48 - 600 = -552 and y = 34 - 340
            // = -306.
            Node node = new($"widget {i}", window) { LocalPosition = new(i % 25 * 48 - 600, i / 25 * 34 - 340, 0) };
            node.Add<TouchArea>();
            if (isPlate(i))
                node.Add<Sprite>().SpriteName = "plate";
            else
                node.Add<Label>().Text = s_texts[i];
        }
        return window;
    }
}
