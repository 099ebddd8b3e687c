using System.Diagnostics;

namespace Ardo.Tests;

/// <summary>Plays at random and, if something goes wrong, looks for a shorter way to it.</summary>
static class RandomSearch
{
    /// <summary>Returns what has gone wrong, with the last steps before it; null if nothing has.</summary>
    /// <param name="area">The name of the area in <see cref="RandomAreas"/>.</param>
    /// <param name="seed">The seed of all random decisions.</param>
    /// <param name="count">The number of steps.</param>
    /// <param name="patience">How long to look for a shorter way.</param>
    public static string? FindFault(string area, int seed, int count, TimeSpan patience)
    {
        int[] steps = [.. Enumerable.Range(0, count)];
        (RandomFault? fault, StepLog log) = RandomPlay.Run(area, seed, steps);
        if (fault is null)
            return null;
        long start = Stopwatch.GetTimestamp();
        steps = steps[..(log.Step + 1)];
        for (int size = steps.Length / 2; size > 0 && Stopwatch.GetElapsedTime(start) < patience; size /= 2)
        {
            for (int at = 0; at + size < steps.Length && Stopwatch.GetElapsedTime(start) < patience;)
            {
                int[] fewer = [.. steps[..at], .. steps[(at + size)..]];
                if (RandomPlay.Run(area, seed, fewer) is ({ } again, var shorter) && again.Name == fault.Name)
                    (fault, log, steps) = (again, shorter, fewer[..(Array.IndexOf(fewer, shorter.Step) + 1)]);
                else
                    at += size;
            }
        }
        return $"{area}, seed {seed}, step {log.Step}, {steps.Length} steps suffice. {fault.Message}\n{string.Join('\n', log.Lines)}";
    }
}
