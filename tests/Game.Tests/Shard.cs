using Xunit.Abstractions;

[assembly: TestCollectionOrderer("Ardo.Shard", "Ardo.Game.Tests")]

namespace Ardo;

/// <summary>Lets several processes share these tests: with ARDO_SHARD=2/4 one of them plays every fourth class, from the second on.</summary>
public sealed class Shard : ITestCollectionOrderer
{
    public IEnumerable<ITestCollection> OrderTestCollections(IEnumerable<ITestCollection> collections)
    {
        ITestCollection[] all = [.. collections.OrderBy(collection => collection.DisplayName, StringComparer.Ordinal)];
        return Environment.GetEnvironmentVariable("ARDO_SHARD")?.Split('/') is [var part, var parts] ? all.Where((_, i) => i % int.Parse(parts) == int.Parse(part) - 1) : all;
    }
}
