/*
 * Starts a realm on a temporary folder, drives the game from the title through the lobby into the
 * town, and measures loading and frames there. MeasureFrames runs twice, first with the player
 * alone and then with the crowd, and repeats Frame for the game's own work. The field m_crowd
 * links the two: while it is null, nobody else walks. A window is optional, and without one the
 * whole-frame measurement is left out.
 */
using System.Diagnostics;
using Ardo.Realm;
using Ardo.Tests;

namespace Ardo.Benchmarks;

/// <summary>Measures entering a zone, and frames with a hundred characters around the player.</summary>
sealed class PlayBenchmark : Benchmark
{
    /// <summary>
    /// Together with the player this makes a hundred characters.
    /// </summary>
    const int CROWD = 99;
    const float FRAME = 1 / 60f;

    PlayerCrowd? m_crowd;

    public override void Run()
    {
        if (!GameRun.HasContent()) return;
        string folder = Directory.CreateTempSubdirectory("ardo-benchmark-").FullName;
        using (LocalRealm realm = GameRun.StartRealm(folder))
        {
            using Window? window = Window.Open("Benchmark", 1280, 720, out string error);
            if (window is null) Console.WriteLine($"       without a window: {error}");
            using GameRun game = new(folder, window);
            game.ToTitle();
            game.ToLobby();
            App.System<RenderScene>().LodScale = 1; // low detail, which the game itself chooses when frames take long
            // Faded is read before and after, and only the difference is subtracted: with 3 s
            // before, 5 s after and 9 s in all, 7 s remain.
            double faded = game.Faded;
            (double loading, double all) = game.ToWorld();
            Tell("loading the town", loading, "s", 2);
            Tell("from the lobby into it", all, "s");
            Tell("without the fades", all - (game.Faded - faded), "s", 2);
            game.ToQuiet();
            MeasureFrames("alone in the town", window);
            using (Process process = Process.GetCurrentProcess())
                Tell("memory in the town, realm included", process.WorkingSet64 / (double)(1 << 20), "MiB");
            m_crowd = new(CROWD);
            game.Until(() => m_crowd.IsThere);
            game.ToQuiet();
            MeasureFrames("with a hundred players", window);
        }
        // Comes after the using block, because the realm and the game work in this folder until
        // they are disposed.
        Directory.Delete(folder, recursive: true);
    }

    void MeasureFrames(string where, Window? window)
    {
        // The first three results are taken without a screen. Attach follows before whole frames
        // are measured.
        App.System<RenderScene>().Screen = null;
        Tell($"{where}, the game's own work in a frame", Median(Frame), "ms", 3);
        Tell($"{where}, allocated in a frame by itself", CostMeter.Memory(Frame, 300), "bytes", 0);
        Tell($"{where}, allocated in a frame with what looks round a few times a second", Allocated(Frame, 300), "bytes", 1024);
        window?.Attach();
        // Set again here, because the game may have changed it during the frames before.
        App.System<RenderScene>().LodScale = 1;
        if (window is not null) Tell($"{where}, a whole frame", Median(() =>
        {
            m_crowd?.Walk();
            window.Frame(FRAME);
        }, 100), "ms", 1000 / 30.0);
    }

    void Frame()
    {
        m_crowd?.Walk();
        App.Loop.Frame(FRAME);
    }
}
