using System.Text.Json;
using Ardo.Realm.Pvp;
using Ardo.Realm.Rules;
using Ardo.Tests;
using ardo_define;

namespace Ardo.Benchmarks;

/// <summary>
/// Lets bots of every two classes fight duels. No class may win too often. If one does, the benchmark balances the classes, which takes some minutes, and
/// prints the new factors for "ardodata.json".
/// </summary>
sealed class ClassBalanceBenchmark : Benchmark
{
    const int DUELS = 240;
    const double MOST = 58, MOST_OF_ONE = 70;

    /// <summary>How far the factors follow the results of each round. The last rounds only correct what chance has changed before.</summary>
    static readonly double[] s_gains = [0.25, 0.25, 0.25, 0.25, 0.25, 0.12, 0.12, 0.12, 0.12, 0.06, 0.06, 0.06, 0.03, 0.03, 0.03];

    /// <summary>Writes an object in one line, like those in "ardodata.json".</summary>
    static readonly JsonSerializerOptions s_inLine = new() { WriteIndented = true, IndentSize = 0, NewLine = "\n" };

    public override void Run()
    {
        if (!GameRun.HasContent()) return;
        GameData data = GameData.Load(App.ContentFolder);
        using ClassDuels duels = new(data, Random.Shared.Next());
        ClassWins wins = duels.Fight(DUELS);
        foreach (JobType_e job in ClassDuels.Classes)
            Tell($"{wins.Describe(job)}; in all", wins.Of(job), "%", MOST);
        Tell("the most that one class wins against another one", wins.Most, "%", MOST_OF_ONE);
        Tell("a duel takes", wins.Seconds, "s");
        if (Failed > 0) Balance(duels, data.Config.Fair);
    }

    static void Balance(ClassDuels duels, PvpBalance balance)
    {
        Console.WriteLine("       balancing the classes …");
        foreach (double gain in s_gains)
        {
            ClassWins wins = duels.Fight(DUELS);
            foreach ((JobType_e one, JobType_e other) in ClassDuels.Pairs)
            {
                Dictionary<JobType_e, double> factors = balance.Classes[one].Against;
                factors[other] = factors.GetValueOrDefault(other, 1) * Math.Exp(gain * (50 - wins.Of(one, other)) / 100);
            }
        }
        Console.WriteLine("       They are even with these lines in content/bundle/ardo/ardodata.json:");
        foreach ((JobType_e job, ClassBalance values) in balance.Classes.Where(each => each.Value.Against.Count > 0))
        {
            foreach (JobType_e other in values.Against.Keys.ToArray())
                values.Against[other] = Math.Round(values.Against[other], 3);
            Console.WriteLine($"      \"{job}\": {JsonSerializer.Serialize(values, s_inLine).Replace('\n', ' ')},");
        }
        Tell("the most that one class then wins against another one", duels.Fight(DUELS).Most, "%");
    }
}
