namespace Ardo;

/// <summary>Plays in the world at random for a moment. "dotnet run -c Release --project benchmarks random world" plays for longer.</summary>
public sealed class RandomWorldTests
{
    [Theory]
    [InlineData(1, 3)]
    public void Whoever_plays_at_random_finds_nothing(int seed, int steps)
    {
        List<string> faults = [];
        RandomWorld.Play(seed, steps, faults.Add);
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }
}
