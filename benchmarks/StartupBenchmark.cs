using System.Diagnostics;
using System.Globalization;
using Ardo.Core;
using Ardo.Realm;

namespace Ardo.Benchmarks;

/// <summary>
/// Measures the time until the window and the title screen are shown, on the first start and on later ones, and the memory that the lobby takes.
/// </summary>
sealed class StartupBenchmark : Benchmark
{
    const double MEBIBYTE = 1 << 20;

    public override void Run()
    {
        if (!GameRun.HasContent()) return;
        string folder = Directory.CreateTempSubdirectory("ardo-benchmark-").FullName;
        using (LocalRealm realm = GameRun.StartRealm(folder))
        {
            using (Window? window = Window.Open("Benchmark", TheGlobal.BASE_WIDTH, TheGlobal.BASE_HEIGHT, out string error))
            {
                if (window is null) Console.WriteLine($"       without a window: {error}");
                using (GameRun first = new(folder, window))
                {
                    first.ToTitle();
                    Tell("first start to title, with the patch", first.Seconds, "s");
                }
                using GameRun next = new(folder, window);
                next.ToTitle();
                Tell("next start to title", next.Seconds, "s");
                Tell("without its opening and fades", next.Seconds - next.Faded, "s", 2);
                next.ToLobby();
                double shown = next.Seconds;
                next.Until(() => next.Seconds > shown + 2);
                Tell("managed memory in the lobby", GC.GetTotalMemory(forceFullCollection: true) / MEBIBYTE, "MiB");
                using Process process = Process.GetCurrentProcess();
                Tell("all memory of the process, realm included", process.WorkingSet64 / MEBIBYTE, "MiB");
            }
            if (SecondsToWindow(folder) is { } seconds) Tell("a built game's window stands after", seconds, "s", 3);
        }
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>
    /// Starts the game in a process of its own. Returns the seconds that the game logs for opening its window, or null if the game ended before that.
    /// </summary>
    static double? SecondsToWindow(string folder)
    {
        ProcessStartInfo start = new("dotnet", [typeof(Main).Assembly.Location]) { RedirectStandardError = true };
        start.Environment["ARDO_REALM_DATA"] = Path.Combine(folder, "own-realm");
        start.Environment["ARDO_CONTENT"] = App.ContentFolder;
        start.Environment["XDG_DATA_HOME"] = start.Environment["HOME"] = folder;
        using Process game = Process.Start(start)!;
        double? seconds = null;
        while (seconds is null && game.StandardError.ReadLine() is { } line)
            if (line.Contains("The window stands", StringComparison.Ordinal)) seconds = double.Parse(line.Split(' ')[^4], CultureInfo.InvariantCulture);
        game.Kill();
        game.WaitForExit();
        return seconds;
    }
}
