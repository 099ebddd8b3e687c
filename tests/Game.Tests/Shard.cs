using Xunit.Abstractions;
using Xunit.Sdk;

[assembly: TestCollectionOrderer("Ardo.Shard", "Ardo.Game.Tests")]
[assembly: TestCaseOrderer("Ardo.Shard", "Ardo.Game.Tests")]

namespace Ardo;

/// <summary>Lets several processes share these tests: each takes the next class that nobody has noted in the folder of ARDO_TAKEN.</summary>
public sealed class Shard : ITestCollectionOrderer, ITestCaseOrderer
{
    /// <summary>They take minutes, so that nobody should wait for them at the end.</summary>
    static readonly string[] s_longest =
        [nameof(WayOutTests), nameof(BrokenStoryTests), nameof(AutoStoryTests), nameof(WorldRoadTests), nameof(RoundRoadTests), nameof(FightTests)];

    public IEnumerable<ITestCollection> OrderTestCollections(IEnumerable<ITestCollection> collections) =>
        collections.OrderBy(static collection => !s_longest.Any(name => collection.DisplayName.EndsWith($".{name}", StringComparison.Ordinal)))
            .ThenBy(static collection => collection.DisplayName, StringComparer.Ordinal);

    /// <summary>Called when the turn of a class has come.</summary>
    public IEnumerable<T> OrderTestCases<T>(IEnumerable<T> tests) where T : ITestCase =>
        Environment.GetEnvironmentVariable("ARDO_TAKEN") is not { } folder || Take(Path.Combine(folder, tests.First().TestMethod.TestClass.Class.Name))
            ? tests : [];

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
