namespace Ardo.Assets;

/// <summary>Difficulty of the patch minigame during a part of the game.</summary>
/// <param name="Until">End of this part in seconds since the start of the game.</param>
/// <param name="Delay">Seconds between two targets.</param>
/// <param name="Stays">Seconds that a target stays.</param>
/// <param name="AtOnce">Maximum number of targets at the same time.</param>
/// <param name="Golden">Probability of a golden duck in percent.</param>
/// <param name="Black">Probability of a bomb in percent.</param>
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
