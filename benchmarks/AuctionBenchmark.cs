using Ardo.Tests;

namespace Ardo.Benchmarks;

/// <summary>
/// Four players make 100,000 purchases from each other while the realm is killed and restarted fifty times; no item or money may get lost or doubled.
/// </summary>
sealed class AuctionBenchmark : Benchmark
{
    const int PURCHASES = 100_000, KILLS = 50;

    public override void Run()
    {
        using AuctionCrashSimulation turmoil = new(1);
        int faults = 0;
        for (int kill = 0; kill < KILLS; kill++)
        {
            turmoil.RageWithin(Math.Max(1, (PURCHASES - turmoil.Within) / (KILLS - kill)));
            foreach (string fault in turmoil.FindFaults())
            {
                faults++;
                Console.WriteLine("       " + fault);
            }
        }
        Tell("things and sums bought", turmoil.Within, "purchases");
        Tell($"coins and things lost or doubled after {KILLS} kills", faults, "faults", 0);
    }
}
