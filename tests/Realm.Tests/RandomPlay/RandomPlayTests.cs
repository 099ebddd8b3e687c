using Xunit;

namespace Ardo.Tests;

/// <summary>Plays each area at random for a moment. "dotnet run -c Release --project benchmarks random" plays for longer.</summary>
public sealed class RandomPlayTests
{
    const int Steps = 100;

    public static IEnumerable<object[]> Games => from area in RandomAreas.All.Keys from seed in new[] { 1, 2 } select new object[] { area, seed };

    [Theory]
    [MemberData(nameof(Games))]
    public void Whoever_plays_at_random_finds_nothing(string area, int seed)
    {
        string? fault = RandomSearch.FindFault(area, seed, Steps, TimeSpan.FromSeconds(30));
        Assert.True(fault is null, fault);
    }

    [Fact]
    public void The_same_seed_gives_the_same_game()
    {
        int[] steps = [.. Enumerable.Range(0, Steps / 2)];
        Assert.Equal(RandomPlay.Run("parties", 1, steps).Log.Lines, RandomPlay.Run("parties", 1, steps).Log.Lines);
    }
}
