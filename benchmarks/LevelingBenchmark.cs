using Ardo.Realm;
using Ardo.Realm.Rules;
using Ardo.Tests;
using characterlevel_meta;

namespace Ardo.Benchmarks;

/// <summary>
/// Plays each class alone from level 1 to 30 on a local realm with a simulated clock, and compares the time per level with the intended one. A player who only
/// hunts should level faster than that, but not so much that other activities stop being worthwhile.
/// </summary>
sealed class LevelingBenchmark : Benchmark
{
    const int LAST = 30;
    const double STEP = 0.05, LONGEST = 14 * 3600;

    /// <summary>
    /// Highest allowed ratio of measured to intended time. It is above 1 because these simulated players never dodge or walk around monsters.
    /// </summary>
    const double SLOWEST = 1.25;

    static readonly (int Kind, string Name)[] s_classes = [(101, "Warrior"), (202, "Archer"), (1102, "Sorceress"), (1201, "Assassin"), (402, "Guardian")];

    public override void Run()
    {
        if (!GameRun.HasContent()) return;
        Way[] ways = new Way[s_classes.Length];
        Parallel.For(0, ways.Length, i => ways[i] = Grow(s_classes[i].Kind, s_classes[i].Name));

        GameData data = GameData.Load(App.ContentFolder);
        Console.WriteLine($"       minutes until level  usual play  {string.Join("  ", s_classes.Select(entry => $"{entry.Name,10}"))}");
        double usual = 0;
        for (int level = 2; level <= LAST; level++)
        {
            long before = level < 3 ? 0 : data.Find<characterlevel_data>(level - 2)!.MaxExp;
            usual += (data.Find<characterlevel_data>(level - 1)!.MaxExp - before) / (7.0 * (20 + (15 * (level - 1))));
            Console.WriteLine($"       {level,19}  {usual,10:0}  {string.Join("  ", ways.Select(way => $"{way.Reached[level],10:0}"))}");
        }
        Console.WriteLine("       level by level: how many times as fast as usual play, which part of the time nobody was there to hunt, falls");
        for (int level = 1; level < LAST; level++)
        {
            double before = level == 1 ? 0 : data.Find<characterlevel_data>(level - 1)!.MaxExp;
            double minutes = (data.Find<characterlevel_data>(level)!.MaxExp - before) / (7.0 * (20 + (15 * level)));
            Console.WriteLine($"       {level,19}              {string.Join("  ", ways.Select(way => way.On(level, minutes)))}");
        }
        foreach (((_, string name), Way way) in s_classes.Zip(ways))
        {
            Console.WriteLine(
                $"       {name}: {way.Kills / way.Minutes:0.0} foes a minute, {way.Falls} falls, {way.Draughts / way.Minutes * 60:0} draughts an hour");
            Tell($"{name}, hours until level {LAST}", way.Minutes / 60, "h", SLOWEST * usual / 60);
        }
    }

    /// <summary>Hunts until the last level is reached or the time limit has passed.</summary>
    static Way Grow(int kind, string name)
    {
        string folder = Directory.CreateTempSubdirectory("ardo-benchmark-").FullName;
        TestClock clock = new();
        double[] reached = new double[LAST + 1], waited = new double[LAST + 1];
        int[] falls = new int[LAST + 1];
        double now = 0;
        using LocalRealm realm = LocalRealm.Start(new()
            { DataFolder = folder, ContentFolder = App.ContentFolder, GamePort = 0, WebPort = 0, Data = GameData.Load(App.ContentFolder), Clock = clock });
        clock.Settle = realm.WaitUntilIdle;
        using LevelingPlayer levelingPlayer = new(realm, kind, name);
        realm.Game!.DeedReported += (avatar, deed, _, _) => levelingPlayer.Count(avatar, deed);
        for (; now < LONGEST && levelingPlayer.Character.Level < LAST; now += STEP)
        {
            clock.Advance(TimeSpan.FromSeconds(STEP));
            levelingPlayer.Act(now);
            if (reached[levelingPlayer.Character.Level] != 0) continue;
            (reached[levelingPlayer.Character.Level], waited[levelingPlayer.Character.Level], falls[levelingPlayer.Character.Level]) = (now / 60,
                levelingPlayer.Waited / 60, levelingPlayer.Falls);
            if (levelingPlayer.Character.Level % 5 == 0)
                Console.WriteLine($"       {name} is of level {levelingPlayer.Character.Level} after {now / 3600:0.0} hours");
        }
        return new(reached, waited, falls, now / 60, levelingPlayer.Kills, levelingPlayer.Falls, levelingPlayer.Draughts);
    }

    /// <summary>
    /// Result of one class. The arrays are indexed by level: minutes until the level was reached, minutes without a target until then, and deaths until then.
    /// </summary>
    sealed record Way(double[] Reached, double[] Waited, int[] Fallen, double Minutes, int Kills, int Falls, int Draughts)
    {
        public string On(int level, double usual)
        {
            double minutes = Reached[level + 1] - Reached[level];
            return minutes > 0 ? $"{usual / minutes:0.0} {(Waited[level + 1] - Waited[level]) / minutes,3:0%} {Fallen[level + 1] - Fallen[level],2}"
                : $"{"-",10}";
        }
    }
}
