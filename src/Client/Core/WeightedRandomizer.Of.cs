namespace Ardo.Core;

/// <summary>Picks a key as often as its weight says; later changes of the map count.</summary>
public sealed class WeightedRandomizer<T>(Dictionary<T, int> weights)
    where T : notnull
{
    public T TakeOne()
    {
        int draw = App.Random.Next(weights.Values.Sum());
        foreach ((T key, int weight) in weights)
            if ((draw -= weight) < 0) return key;
        return weights.MaxBy(pair => pair.Value).Key;
    }
}
