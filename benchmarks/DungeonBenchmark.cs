/*
 * Plays dungeons with bots on a local realm whose clock this code advances by hand, in steps of
 * 0.05 seconds. First each dungeon step is played by itself, to see whether it is won and how long
 * its boss lasts. Then twenty runs of one step go on side by side, and the real time of each
 * advance is measured. Begin and End change the realm only inside GameServer.Do.
 */
using System.Diagnostics;
using Ardo.Realm;
using Ardo.Realm.Accounts;
using Ardo.Realm.Bots;
using Ardo.Realm.Dungeons;
using Ardo.Realm.Net;
using Ardo.Realm.Rules;
using Ardo.Tests;
using ardo_define;
using dungeon_step_meta;

namespace Ardo.Benchmarks;

/// <summary>
/// Checks that bots of the recommended combat power win every dungeon step, and how long their boss fights take. Then measures the realm's game loop while
/// twenty parties play.
/// </summary>
sealed class DungeonBenchmark : Benchmark
{
    /// <summary>
    /// Times are in seconds of the realm's clock. Boss fights may last 160 or 200 seconds on
    /// average, give or take a quarter, so 120 to 200 alone and 150 to 250 together.
    /// </summary>
    const double STEP = 0.05, LONGEST = 1900, ALONE = 160, TOGETHER = 200, QUARTER = 0.25;
    const int TEAMS = 20, TEAM_STEP = 3402, SECONDS = 120;

    public override void Run()
    {
        if (!GameRun.HasContent()) return;
        string folder = Directory.CreateTempSubdirectory("ardo-benchmark-").FullName;
        TestClock clock = new();
        GameData data = GameData.Load(App.ContentFolder);
        using (LocalRealm realm = LocalRealm.Start(
            new() { DataFolder = folder, ContentFolder = App.ContentFolder, GamePort = 0, WebPort = 0, Data = data, Clock = clock }))
        {
            // Set before the first Advance, since the loops below read the realm's state right
            // after each one.
            clock.Settle = realm.WaitUntilIdle;
            GameServer game = realm.Game!;
            List<double> alone = [], together = [];
            int lost = 0;
            foreach (dungeon_step_data step in data.Rows<dungeon_step_data>().Values)
            {
                DungeonRun run = Begin(game, step, 1);
                // The playing time at which a boss was first seen, or 0 as long as there was none.
                // A boss seen at 100 and a win at 250 seconds make a fight of 150.
                double great = 0;
                for (double now = 0; now < LONGEST && run.Step != Event_Zone_Step_e.Ended; now += STEP)
                {
                    clock.Advance(TimeSpan.FromSeconds(STEP));
                    if (great == 0 && run.Zone.Creatures.Any(creature => creature.Row.UnitType == unit_meta.UnitType_e.Boss)) great = run.Played.TotalSeconds;
                }
                lost += run.IsWon ? 0 : 1;
                // Lost runs would distort the averages, so they count only in lost. The lists
                // differ by the step's player limit, though Begin enters with one character in
                // both cases.
                if (great > 0 && run.IsWon) (step.Max_player_count > 1 ? together : alone).Add(run.Played.TotalSeconds - great);
                End(game, run);
            }
            Tell("steps that couldn't be done", lost, "", 0);
            // An average of 180 seconds gives 0.125, which is within the limit. Average throws if
            // its list is empty.
            Tell("a great one against one, off the measure", Math.Abs((alone.Average() / ALONE) - 1), "", QUARTER);
            Tell("a great one against several, off the measure", Math.Abs((together.Average() / TOGETHER) - 1), "", QUARTER);

            Tell("the longest of them", together.Max(), "s");

            dungeon_step_data nest = data.Find<dungeon_step_data>(TEAM_STEP)!;
            // i % 3 mixes the three difficulties of bots, and i also serves to tell the copies
            // apart.
            DungeonRun[] runs = [.. Enumerable.Range(0, TEAMS).Select(i => Begin(game, nest, i % 3, i))];
            List<double> turns = [];
            for (double now = 0; now < SECONDS; now += STEP)
            {
                long start = Stopwatch.GetTimestamp();
                clock.Advance(TimeSpan.FromSeconds(STEP));
                turns.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            }
            turns.Sort();
            Tell("a turn of the realm with twenty teams, usually", turns[turns.Count / 2], "ms");
            // A request waits for at most one turn of the game loop, so this is the delay that players notice.
            Tell("ninety-nine of a hundred turns", turns[turns.Count * 99 / 100], "ms", 50);
            foreach (DungeonRun run in runs) End(game, run);
        }
        Directory.Delete(folder, recursive: true);
    }

    static DungeonRun Begin(GameServer game, dungeon_step_data step, int wit, int number = 0)
    {
        // Assigned inside Do, which has to be finished before run is returned.
        DungeonRun run = null!;
        game.Do(() =>
        {
            BotSpawner botSpawner = game.Get<BotSpawner>();
            Character who = botSpawner.AvailableFor(step.LimitLevel, []).First(character => (int)BotSpawner.DifficultyOf(character) == wit);
            // The same bot can't be in twenty dungeons, so each copy gets an id of its own.
            if (number > 0) who.Id = 900_000_000 + number;
            run = game.Get<Dungeons>().Open(step.Zone_meta_id, [who]);
            game.Arrive(botSpawner.Spawn(who, run.Zone, Realm.World.Position.Of(run.Zone.Row.StartPosition!), power: step.Recommended_cp).Avatar);
        });
        return run;
    }

    static void End(GameServer game, DungeonRun run) => game.Do(() =>
    {
        // Copied, since Leave may change People during the loop.
        foreach (Character character in run.People.ToArray()) run.Leave(character);
    });
}
