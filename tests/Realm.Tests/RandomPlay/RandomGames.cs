using System.Diagnostics;
using System.Globalization;

namespace Ardo.Tests;

/// <summary>Plays the game at random until something goes wrong: "random [AREA] [SEED] [STEPS]".</summary>
static class RandomGames
{
    const int Steps = 5000;

    static readonly TimeSpan s_patience = TimeSpan.FromMinutes(3);

    /// <summary>Returns the number of games in which something went wrong, and 1 if there is no such area.</summary>
    /// <param name="args">The area, the seed and the number of steps. All areas, a random seed and the usual number if they are missing.</param>
    /// <param name="others">Areas that have a simulator of their own, with their usual number of steps.</param>
    public static int Run(string[] args, params (string Area, int Steps, Game Play)[] others)
    {
        int NumberAt(int index, int otherwise) => args.Length > index ? int.Parse(args[index], CultureInfo.InvariantCulture) : otherwise;
        int seed = NumberAt(1, Random.Shared.Next(1_000_000));
        (string Area, int Steps, Game Play)[] all = [.. RandomAreas.All.Keys.Select(area => (area, Steps, GameIn(area))), .. others];
        (string Area, int Steps, Game Play)[] chosen = [.. all.Where(game => args.Length == 0 || game.Area == args[0])];
        if (chosen.Length == 0)
        {
            Console.WriteLine($"There is no area \"{args[0]}\", only {string.Join(", ", all.Select(game => game.Area))}.");
            return 1;
        }
        return chosen.Count(game => !Play(game.Area, game.Play, seed, NumberAt(2, game.Steps)));
    }

    static Game GameIn(string area) => (seed, steps, report) =>
    {
        if (RandomSearch.FindFault(area, seed, steps, s_patience) is { } fault)
            report(fault);
    };

    static bool Play(string area, Game game, int seed, int steps)
    {
        long start = Stopwatch.GetTimestamp();
        int faults = 0;
        game(seed, steps, fault =>
        {
            faults++;
            Console.WriteLine(fault);
        });
        Console.WriteLine($"{area}, seed {seed}: {faults} faults in {steps} steps ({Stopwatch.GetElapsedTime(start).TotalSeconds:0} s)");
        return faults == 0;
    }

    /// <summary>Plays a game with this seed and number of steps, and reports everything that goes wrong.</summary>
    public delegate void Game(int seed, int steps, Action<string> report);
}
