using System.Diagnostics;
using System.Globalization;
using Ardo.Options;
using Ardo.Realm;

namespace Ardo.Benchmarks;

/// <summary>Measures what each graphics quality level costs in the town with software rendering.</summary>
sealed class GraphicsLevelBenchmark : Benchmark
{
    const float FRAME = 1 / 60f;
    const int FRAMES = 20, TURNS = 3;

    /// <summary>Number of long frames to wait after a change of the quality level, until objects have finished fading in and out.</summary>
    const int SETTLING = 50;
    const float LONG_FRAME = 1 / 10f;

    const double MEBIBYTE = 1 << 20;

    public override void Run()
    {
        if (!GameRun.HasContent()) return;
        string folder = Directory.CreateTempSubdirectory("ardo-benchmark-").FullName;
        using (LocalRealm realm = GameRun.StartRealm(folder))
        {
            using Window? window = Window.Open("Benchmark", 1280, 720, out string error, fine: false);
            if (window is null)
            {
                Console.WriteLine($"       left out: {error}");
                return;
            }
            using GameRun game = new(folder, window);
            game.ToTitle();
            game.ToLobby();
            game.ToWorld();
            game.ToQuiet();
            using Process process = Process.GetCurrentProcess();
            Tell("all memory of the process, realm included", process.WorkingSet64 / MEBIBYTE, "MiB");
            Measure(game, window);
        }
        Directory.Delete(folder, recursive: true);
    }

    void Measure(GameRun game, Window window)
    {
        IReadOnlyList<long> levels = GraphicsQualityOption.QualityOptions;
        List<double>[] times = [.. levels.Select(_ => new List<double>())];
        for (int turn = 0; turn < levels.Count * TURNS; turn++)
        {
            GraphicsQualityOption.Instance.ChangeOption(levels[turn % levels.Count]);
            for (int quiet = 0; quiet < SETTLING; quiet = game.SkipTalks() ? 0 : quiet + 1) Frames(window, 1, LONG_FRAME);
            for (int i = 0; i < TURNS; i++)
            {
                double before = Work();
                Frames(window, FRAMES, FRAME);
                times[turn % levels.Count].Add((Work() - before) / FRAMES);
            }
        }
        for (int i = levels.Count - 1; i > 0; i--) Tell($"a frame at level {i + 1}", times[i].Min(), "ms");
        Tell("a frame at the lowest level", times[0].Min(), "ms", times[^1].Min() / 2);
    }

    static void Frames(Window window, int count, float seconds)
    {
        for (int i = 0; i < count; i++)
        {
            App.System<RenderScene>().LodScale = 1;
            window.Frame(seconds);
        }
    }

    /// <summary>
    /// Returns the CPU time in milliseconds that rendering has used so far: that of the main thread, plus that of the software renderer's threads divided by
    /// the number of cores. Unlike elapsed time, CPU time doesn't grow with the load of other programs. Where the system doesn't report CPU time, elapsed time
    /// is returned.
    /// </summary>
    static double Work()
    {
        const string TASKS = "/proc/self/task";
        if (!Directory.Exists(TASKS)) return Stopwatch.GetTimestamp() * 1000.0 / Stopwatch.Frequency;
        double sum = 0;
        foreach (string task in Directory.GetDirectories(TASKS))
        {
            double time = double.Parse(File.ReadAllText(task + "/schedstat").Split(' ')[0], CultureInfo.InvariantCulture) / 1e6;
            if (Path.GetFileName(task) == $"{Environment.ProcessId}") sum += time;
            else if (File.ReadAllText(task + "/comm").StartsWith("llvmpipe", StringComparison.Ordinal)) sum += time / Environment.ProcessorCount;
        }
        return sum;
    }
}
