/*
 * Runs a realm in a process of its own, tied to one core where the platform allows it, and loads
 * it with simulated players from this process. Run starts the process and always ends it, while
 * Play brings the players to the zone, lets them fight and evaluates their answer times. All
 * players add to one shared bag, which is emptied after a warm-up, so that the answer times and
 * the processor time cover about the same period.
 */
using System.Collections.Concurrent;
using System.Diagnostics;
using Ardo.Realm;
using Ardo.Realm.Rules;
using zone_meta;

namespace Ardo.Benchmarks;

/// <summary>Measures the response time of a realm on one CPU core while two hundred players walk and fight in one zone.</summary>
sealed class RealmBenchmark : Benchmark
{
    const int FIELD = 21102001, PLAYERS = 200, AT_ONCE = 8, SECONDS = 20;

    public override void Run()
    {
        if (!GameRun.HasContent()) return;
        string folder = Directory.CreateTempSubdirectory("ardo-benchmark-").FullName;
        using Process realm = Start(folder);
        try
        {
            Play(LocalRealm.Start(new() { DataFolder = folder }).Address, realm).GetAwaiter().GetResult();
        }
        finally
        {
            // Done in a finally block, so that a failed run doesn't leave the process behind. The
            // folder is deleted only after it has exited.
            realm.Kill();
            realm.WaitForExit();
        }
        Directory.Delete(folder, recursive: true);
    }

    static Process Start(string folder)
    {
        ProcessStartInfo start = new("dotnet", [typeof(LocalRealm).Assembly.Location, App.ContentFolder, "0", "0"]) { RedirectStandardOutput = true };
        start.Environment["ARDO_REALM_DATA"] = folder;
        Process realm = Process.Start(start)!;
        // Blocks until the realm has written its first line, so nobody tries to connect before
        // that.
        realm.StandardOutput.ReadLine();
        // The mask has one bit for each core. With 8 cores it is 1 << 7, which selects the last
        // one.
        if (OperatingSystem.IsLinux() || OperatingSystem.IsWindows()) realm.ProcessorAffinity = 1 << (Environment.ProcessorCount - 1);
        return realm;
    }

    async Task Play(RealmAddress address, Process realm)
    {
        ConcurrentBag<double> answers = [];
        int meadow = GameData.Load(App.ContentFolder).Find<zone_data>(FIELD)!.WarpPointLists![0];
        SimulatedPlayer[] players = [.. Enumerable.Range(0, PLAYERS).Select(i => new SimulatedPlayer(address, "bot" + i, meadow, answers))];
        // Only eight players log in at a time, and the fighting starts when all of them have
        // arrived.
        await Parallel.ForEachAsync(players, new ParallelOptions { MaxDegreeOfParallelism = AT_ONCE }, async (player, _) => await player.ToTheMeadow());
        using CancellationTokenSource end = new();
        Task[] games = [.. players.Select(player => player.Play(end.Token))];
        // Skip the first seconds, in which the realm's code is JIT-compiled.
        await Task.Delay(TimeSpan.FromSeconds(SECONDS / 2));
        answers.Clear();
        // A Process object caches its values, so without Refresh the processor time would be an
        // old one.
        realm.Refresh();
        TimeSpan busy = realm.TotalProcessorTime;
        await Task.Delay(TimeSpan.FromSeconds(SECONDS));
        realm.Refresh();
        double[] sorted = [.. answers.Order()];
        // Processor time as a share of the measured time: 5 s of work in 20 s are 25 %.
        double load = 100 * (realm.TotalProcessorTime - busy).TotalSeconds / SECONDS;
        await end.CancelAsync();
        await Task.WhenAll(games);
        Tell("blows that met", players.Sum(player => player.Hits), "");
        Tell("the core's load", load, "%");
        Tell("an answer, usually", sorted[sorted.Length / 2], "ms");
        // With 1,000 answers this is the one at index 990, so about one in a hundred took longer.
        Tell("ninety-nine of a hundred answers", sorted[sorted.Length * 99 / 100], "ms", 50);
        foreach (SimulatedPlayer player in players) player.Dispose();
    }
}
