using System.Globalization;

namespace Ardo.Benchmarks;

/// <summary>
/// Breaks the connection fifty times at random moments and in different ways. A number after the benchmark's name on the command line is used as the random
/// seed.
/// </summary>
sealed class ReconnectBenchmark : Benchmark
{
    const int CUTS = 50;

    public override void Run()
    {
        if (!GameRun.HasContent()) return;
        int seed = Environment.GetCommandLineArgs().Select(word => int.TryParse(word, CultureInfo.InvariantCulture, out int number) ? number : 0)
            .FirstOrDefault(number => number > 0);
        using ReconnectPlayer player = new() { Told = line => Console.WriteLine($"       {line}") };
        IReadOnlyList<string> lost = player.Play(CUTS, seed);
        Tell("cuts that led nowhere", lost.Count, "times", 0);
        Tell("the title was the way out", player.Titles, "times");
        Tell("the longest way", player.Longest, "s", 75);
    }
}
