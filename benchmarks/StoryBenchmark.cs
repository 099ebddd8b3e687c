using System.Globalization;

namespace Ardo.Benchmarks;

/// <summary>
/// Plays the whole story automatically, twice with each class. Numeric arguments after the benchmark's name select runs (1 to 10) or the quest to begin with
/// (above 10). By default characters are given the levels that they need; with the argument "grows" they have to earn them, and a run then takes about an hour.
/// </summary>
sealed class StoryBenchmark : Benchmark
{
    const int RUNS = 10, CLASSES = 5, LAST = 1018;

    public override void Run()
    {
        int[] chosen = [.. Environment.GetCommandLineArgs().Select(word => int.TryParse(word, CultureInfo.InvariantCulture, out int number) ? number : 0)
            .Where(number => number > 0)];
        for (int run = 1; run <= RUNS; run++)
        {
            if (chosen.Any(number => number <= RUNS) && !chosen.Contains(run)) continue;
            using StoryPlayer player = new()
            {
                Seed = run, Grows = Environment.GetCommandLineArgs().Contains("grows"),
                First = chosen.FirstOrDefault(number => number > RUNS),
                Told = line => Console.WriteLine($"       {line}"),
            };
            (bool done, string report) = player.Play(run % CLASSES, LAST);
            Tell($"run {run}: {report}; got stuck", done ? 0 : 1, "times", 0);
            Tell("automatic play in a frame", player.Work, "ms", 0.1);
        }
    }
}
