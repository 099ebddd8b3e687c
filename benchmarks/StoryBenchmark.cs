using System.Globalization;

namespace Ardo.Benchmarks;

/// <summary>
/// Each class plays the whole story by itself, twice. Numbers behind the benchmark's name choose among the ten runs, and the quest to begin with.
/// Behind "grows" nobody gets levels for nothing; a run then takes hours of the game's time, and an hour of the machine's.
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
