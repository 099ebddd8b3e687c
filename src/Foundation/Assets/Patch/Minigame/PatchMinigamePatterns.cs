namespace Ardo.Assets;

/// <summary>The rules of the patch minigame. Times are in seconds.</summary>
public sealed class PatchMinigamePatterns
{
    const string FILE = "minigame/patterns";

    /// <summary>Duration of a game.</summary>
    public float limitPlayTime = 150;

    public MinigameAnimPattern[] animTimes = [];

    /// <summary>The rounds in their order. The last one lasts until the game ends.</summary>
    public PatchMinigamePattern[] patterns = [];

    public static PatchMinigamePatterns Load() => Json.Read<PatchMinigamePatterns>(BuiltInAssets.Load<DataAsset>(FILE)?.Text ?? "{}") ?? new();

    /// <summary>Chooses a random entry, with a probability according to its weight.</summary>
    public static T Draw<T>(Random random, T[] entries, Func<T, int> weight)
    {
        int rest = random.Next(entries.Sum(weight) + 1);
        foreach (T entry in entries)
        {
            if (weight(entry) >= rest) return entry;
            rest -= weight(entry);
        }
        return entries[^1];
    }

    public sealed class MinigameAnimPattern
    {
        public MinigameAnimPatternTypes type;

        /// <summary>Whether <see cref="PatchMinigameObject.m_idleTime"/> applies instead of <see cref="idleTime"/>.</summary>
        public bool usePrefabAnimTime;

        /// <summary>How long a target stays.</summary>
        public float idleTime;

        public int weight;
    }

    public sealed class PatchMinigamePattern
    {
        public float duration;

        /// <summary>Time between two targets, to which the next target's own delay is added.</summary>
        public float spawnMinDelay;

        /// <summary>Maximum number of targets at the same time.</summary>
        public int limitSpawnCnt;

        public PatchMinigameSpawnInfo[] spawnInfos = [];
    }

    public sealed class PatchMinigameSpawnInfo
    {
        public MiniGameObjectTypes type;
        public int weight;
        public float spawnMinDelay;
    }
}
