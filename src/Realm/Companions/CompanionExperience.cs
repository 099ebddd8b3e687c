namespace Ardo.Realm.Companions;

/// <summary>How pets and mounts learn: a level ends at so much experience, counted from the first one on.</summary>
static class CompanionExperience
{
    /// <summary>Everybody begins at the first level.</summary>
    public static int LevelOf(Item companion) => Math.Max(1, companion.ReinforceLevel);

    /// <param name="companion">Who learns.</param>
    /// <param name="ends">Where each level ends.</param>
    /// <param name="most">How much it can learn for now; what it knows already stays.</param>
    /// <param name="experience">What a meal is good for.</param>
    public static void Learn(Item companion, IReadOnlyList<int> ends, int most, long experience)
    {
        companion.Exp = (int)Math.Max(companion.Exp, Math.Min(companion.Exp + experience, most));
        int level = LevelOf(companion);
        while (level < ends.Count && companion.Exp >= ends[level - 1])
            level++;
        companion.ReinforceLevel = level;
    }
}
