namespace Ardo.Core;

/// <summary>Chooses random keys with probabilities by weight. Changes of the dictionary take effect at the next choice.</summary>
public sealed class WeightedRandomizer<T>(Dictionary<T, int> weights)
    where T : notnull
{
    readonly Dictionary<T, int> m_weights = weights;

    /// <summary>The game's random number generator, so that a run with the same seed gives the same results.</summary>
    readonly Random m_random = App.Random;

    /// <summary>Returns a random key. If all weights are 0, returns the last one.</summary>
    public T TakeOne()
    {
        List<KeyValuePair<T, int>> sorted = Sort(m_weights);
        int draw = m_random.Next(m_weights.Values.Sum());
        foreach ((T key, int weight) in sorted)
            if ((draw -= weight) < 0) return key;
        return sorted[^1].Key;
    }

    static List<KeyValuePair<T, int>> Sort(Dictionary<T, int> weights) => [.. weights.OrderBy(pair => pair.Value)];
}
