namespace Ardo.Realm.Companions;

/// <summary>Experience and levels of pets and vehicles. Each level ends at a total amount of experience.</summary>
static class CompanionExperience
{
    /// <summary>Returns the level; at least 1, since new items have none.</summary>
    public static int LevelOf(Item companion) => Math.Max(1, companion.ReinforceLevel);

    /// <param name="ends">The total experience at which each level ends.</param>
    /// <param name="most">The maximum experience that the item can reach at the moment. An item that already has more keeps it.</param>
    /// <param name="experience">The experience to add.</param>
    public static void Learn(Item companion, IReadOnlyList<int> ends, int most, long experience)
    {
        companion.Exp = (int)Math.Max(companion.Exp, Math.Min(companion.Exp + experience, most));
        int level = LevelOf(companion);
        while (level < ends.Count && companion.Exp >= ends[level - 1])
            level++;
        companion.ReinforceLevel = level;
    }
}
