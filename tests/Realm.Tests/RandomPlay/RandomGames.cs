using System.Diagnostics;
using System.Globalization;

namespace Ardo.Tests;

/// <summary>Plays the game at random until something goes wrong: "random [AREA] [SEED] [STEPS]".</summary>
static class RandomGames
{
    const int Steps = 5000;

    static readonly TimeSpan s_patience = TimeSpan.FromMinutes(3);

    /// <summary>Returns the number of games in which something went wrong.</summary>
    public static int Run(string[] args)
    {
        int NumberAt(int index, int otherwise) => args.Length > index ? int.Parse(args[index], CultureInfo.InvariantCulture) : otherwise;
        int seed = NumberAt(1, Random.Shared.Next(1_000_000)), steps = NumberAt(2, Steps);
        return RandomAreas.All.Keys.Where(area => args.Length == 0 || area == args[0]).Count(area => !Play(area, seed, steps));
    }

    static bool Play(string area, int seed, int steps)
    {
        long start = Stopwatch.GetTimestamp();
        string? fault = RandomSearch.FindFault(area, seed, steps, s_patience);
        Console.WriteLine(fault ?? $"{area}, seed {seed}: nothing in {steps} steps ({Stopwatch.GetElapsedTime(start).TotalSeconds:0} s)");
        return fault is null;
    }
}
