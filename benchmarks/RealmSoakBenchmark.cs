/*
 * Runs a realm in this process on a test clock, so that an hour of play passes as fast as the
 * machine can compute it. The local function Play advances the clock in small steps and lets each
 * player act or rest after each step. It is called three times: to settle, to fight until the hour
 * is full, and for a peaceful minute before the units are counted. Meanwhile the standard error
 * output is collected, and its lines are counted as faults at the end.
 */
using Ardo.Realm;
using Ardo.Realm.Rules;
using Ardo.Realm.World;
using Ardo.Tests;

namespace Ardo.Benchmarks;

/// <summary>Four players fight side by side for an hour of simulated time. There may be no error, no growing memory and no units left behind.</summary>
sealed class RealmSoakBenchmark : Benchmark
{
    /// <summary>
    /// Simulated seconds. The hour takes 3600 / 0.05 = 72,000 steps.
    /// </summary>
    const double STEP = 0.05, SETTLED = 600, HOUR = 3600, PEACE = 60;

    static readonly (int Kind, string Name)[] s_players = [(101, "Anna"), (202, "Bert"), (1102, "Cleo"), (402, "Dora")];

    public override void Run()
    {
        if (!GameRun.HasContent()) return;
        string folder = Directory.CreateTempSubdirectory("ardo-benchmark-").FullName;
        TextWriter terminal = Console.Error;
        using StringWriter faults = new();
        // Synchronized, because several threads may write errors at the same time.
        Console.SetError(TextWriter.Synchronized(faults));
        TestClock clock = new();
        using (LocalRealm realm = LocalRealm.Start(new()
            { DataFolder = folder, ContentFolder = App.ContentFolder, GamePort = 0, WebPort = 0, Data = GameData.Load(App.ContentFolder), Clock = clock }))
        {
            clock.Settle = realm.WaitUntilIdle;
            LevelingPlayer[] players = [.. s_players.Select(entry => new LevelingPlayer(realm, entry.Kind, entry.Name))];
            realm.Game!.DeedReported += (avatar, deed, _, _) => Array.ForEach(players, player => player.Count(avatar, deed));
            // Players without an avatar are left out, and a zone that several players share
            // appears once.
            Zone[] Zones() => [.. realm.Game.Players.Select(player => player.Avatar?.Zone).OfType<Zone>().Distinct()];
            Dictionary<Zone, int> born = [];
            // Lives outside Play, so each call goes on where the last one stopped. The limits
            // passed to it are therefore points in time, not durations.
            double now = 0;
            void Play(double until, bool fights)
            {
                for (; now < until; now += STEP)
                {
                    clock.Advance(TimeSpan.FromSeconds(STEP));
                    // TryAdd keeps the first count. A zone first seen with 30 creatures stays at
                    // 30, even if it later has 35.
                    foreach (Zone zone in Zones()) born.TryAdd(zone, zone.Creatures.Count());
                    foreach (LevelingPlayer player in players)
                        if (fights) player.Act(now);
                        else player.Rest(now);
                }
            }

            Play(SETTLED, fights: true);
            // The forced collection leaves out garbage, so the difference shows only memory that
            // is still held.
            long memory = GC.GetTotalMemory(forceFullCollection: true);
            Play(HOUR, fights: true);
            Tell("memory after an hour, against that after ten minutes", (GC.GetTotalMemory(forceFullCollection: true) - memory) / 1_000_000.0, "MB", 8);
            Play(HOUR + PEACE, fights: false);
            Tell("dead left lying", born.Keys.Sum(zone => zone.Creatures.Count(creature => creature.IsDead)), "units", 0);
            // Counted for each zone and never below zero, so that a zone with too few creatures
            // can't hide one with too many: 28 and 33 against 30 each give 3, not 1.
            Tell("more creatures than there were", born.Sum(zone => Math.Max(0, zone.Key.Creatures.Count() - zone.Value)), "units", 0);
            Tell("units on a screen that the realm doesn't know", players.Sum(player => player.Ghosts), "units", 0);
            Tell("felled", players.Sum(player => player.Kills), "foes");
            foreach (LevelingPlayer player in players) player.Dispose();
        }
        // Restored only after the realm is disposed, so that errors during its shutdown count too.
        Console.SetError(terminal);
        string[] lines = faults.ToString().Split('\n', StringSplitOptions.RemoveEmptyEntries);
        Tell("faults in the realm's log", lines.Length, "lines", 0);
        foreach (string line in lines.Take(10)) Console.WriteLine($"       {line}");
        Directory.Delete(folder, recursive: true);
    }
}
