namespace Ardo.Core;

/// <summary>Picks a key as often as its weight says; later changes of the map count.</summary>
public sealed class WeightedRandomizer<T>(Dictionary<T, int> weights)
    where T : notnull
{
    readonly Dictionary<T, int> m_weights = weights;

    /// <summary>The game's own chance, so that a run can be repeated.</summary>
    readonly Random m_random = App.Random;

    /// <summary>When nothing has a weight it is the last key.</summary>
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
