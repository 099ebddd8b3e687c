using System.Diagnostics;
using System.Globalization;
using Xunit.Abstractions;
using Xunit.Sdk;

[assembly: TestCollectionOrderer("Ardo.TestSharding", "Ardo.Game.Tests")]
[assembly: TestCaseOrderer("Ardo.TestSharding", "Ardo.Game.Tests")]

namespace Ardo;

/// <summary>
/// Distributes the tests over several processes. Each process takes the next test class that no other process has taken, the slowest classes first, so that
/// none is left over at the end. The environment variable ARDO_TAKEN names the folder with the taken classes, ARDO_TIMES the folder with their measured times.
/// </summary>
public sealed class TestSharding : ITestCollectionOrderer, ITestCaseOrderer
{
    /// <summary>Assumed seconds for a class that hasn't been measured yet: one of the slow classes below, or any other.</summary>
    const double LONG = 200, SHORT = 20;

    /// <summary>Classes that take minutes. Used on machines that haven't measured the tests yet.</summary>
    static readonly string[] s_longest =
    [
        nameof(AutoPlayResumeTests), nameof(InterruptionTests), nameof(RunExitTests), nameof(StoryInterruptionTests), nameof(AutoStoryTests),
        nameof(WorldEntryFlowTests), nameof(AutoPlayPlanTests), nameof(ColosseumFlowTests), nameof(FightBalanceTests),
    ];

    static readonly string? s_taken = Environment.GetEnvironmentVariable("ARDO_TAKEN"), s_times = Environment.GetEnvironmentVariable("ARDO_TIMES");

    static string s_running = "";
    static long s_since;

    public IEnumerable<ITestCollection> OrderTestCollections(IEnumerable<ITestCollection> collections) =>
        collections.OrderByDescending(static collection => SecondsOf(collection.DisplayName[(collection.DisplayName.LastIndexOf('.') + 1)..]))
            .ThenBy(static collection => collection.DisplayName, StringComparer.Ordinal);

    /// <summary>Called by the test runner when a class is about to begin. Returns no tests if another process has taken the class.</summary>
    public IEnumerable<T> OrderTestCases<T>(IEnumerable<T> tests) where T : ITestCase
    {
        if (s_taken is null) return tests;
        string name = tests.First().TestMethod.TestClass.Class.Name;
        Remember();
        if (!Take(Path.Combine(s_taken, name))) return [];
        (s_running, s_since) = (name[(name.LastIndexOf('.') + 1)..], Stopwatch.GetTimestamp());
        return tests;
    }

    static double SecondsOf(string name)
    {
        string note = Path.Combine(s_times ?? "", name);
        // The file can't be parsed while another process writes it.
        return s_times is not null && File.Exists(note) && double.TryParse(File.ReadAllText(note), CultureInfo.InvariantCulture, out double seconds) ? seconds
            : s_longest.Contains(name) ? LONG : SHORT;
    }

    /// <summary>Saves how long the last class took.</summary>
    static void Remember()
    {
        if (s_running == "" || s_times is null) return;
        Directory.CreateDirectory(s_times);
        File.WriteAllText(Path.Combine(s_times, s_running), Stopwatch.GetElapsedTime(s_since).TotalSeconds.ToString("0", CultureInfo.InvariantCulture));
        s_running = "";
    }

    static bool Take(string note)
    {
        try
        {
            new FileStream(note, FileMode.CreateNew).Dispose();
            return true;
        }
        catch (IOException)
        {
            return false;
        }
    }
}
