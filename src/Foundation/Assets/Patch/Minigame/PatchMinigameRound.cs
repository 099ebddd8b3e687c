namespace Ardo.Assets;

/// <summary>How lively it gets for a while.</summary>
/// <param name="Until">Seconds since the start of the game.</param>
/// <param name="Delay">Seconds between one and the next.</param>
/// <param name="Stays">How long each looks round.</param>
/// <param name="AtOnce">More than this are never out.</param>
/// <param name="Golden">How many of a hundred are golden.</param>
/// <param name="Black">And how many are none at all.</param>
readonly record struct PatchMinigameRound(float Until, float Delay, float Stays, int AtOnce, int Golden, int Black)
{
    public static readonly PatchMinigameRound[] All =
    [
        new(10, 0.9f, 1.7f, 3, 8, 0), new(25, 0.7f, 1.4f, 4, 12, 10), new(45, 0.55f, 1.15f, 5, 15, 16), new(float.MaxValue, 0.42f, 0.95f, 6, 20, 22),
    ];

    public MiniGameObjectTypes Draw(Random random) => random.Next(100) switch
    {
        int chance when chance < Golden => MiniGameObjectTypes.Blue,
        int chance when chance < Golden + Black => MiniGameObjectTypes.Black,
        _ => MiniGameObjectTypes.Yellow,
    };
}
