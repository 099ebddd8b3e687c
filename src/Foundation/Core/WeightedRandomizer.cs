/*
 * Creates weighted randomizers whose key type is inferred from the dictionary.
 */
namespace Ardo.Core;

/// <summary>Makes choices by weight.</summary>
public static class WeightedRandomizer
{
    public static WeightedRandomizer<T> From<T>(Dictionary<T, int> spawnRate)
        where T : notnull => new(spawnRate);
}
