using System.Globalization;

namespace Ardo.Benchmarks;

/// <summary>
/// Lets a new character of each class play automatically until level 10 while nobody is at the computer, and reports when and why the character stands still.
/// Numeric arguments after the benchmark's name select the classes (1 to 5). With the argument "errands", the character takes all errands, too.
/// </summary>
sealed class StandingBenchmark : Benchmark
{
    const int CLASSES = 5, LAST_LEVEL = 10, LAST = 1018;

    /// <summary>The longest time in seconds for which a character may stand still.</summary>
    const float LONGEST = 60;

    public override void Run()
    {
        int[] chosen = [.. Environment.GetCommandLineArgs().Select(word => int.TryParse(word, CultureInfo.InvariantCulture, out int number) ? number : 0)
            .Where(number => number > 0)];
        for (int job = 0; job < CLASSES; job++)
        {
            if (chosen.Length > 0 && !chosen.Contains(job + 1)) continue;
            using StoryPlayer player = new()
            {
                Seed = job + 1, Grows = true, LastLevel = LAST_LEVEL, TakesErrands = Environment.GetCommandLineArgs().Contains("errands"),
                Told = line => Console.WriteLine($"       {line}"),
            };
            (_, string report) = player.Play(job, LAST);
            Tell($"class {job + 1}: {report}; longest stand", player.LongestStand, "s", LONGEST);
        }
    }
}
