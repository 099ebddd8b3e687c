namespace Ardo.Realm.Rules;

/// <summary>What is left to chance: one of several things, each as often as its weight says, or the rest of an amount.</summary>
static class WeightedChoice
{
    /// <summary>An amount in whole numbers: what is left over becomes one more as often as it is worth, so that small shares add up.</summary>
    public static long RoundRandomly(double amount, Random random) => (long)Math.Floor(amount + random.NextDouble());

    /// <summary>Nothing when no weight is above 0.</summary>
    public static T? Draw<T>(IEnumerable<T> all, Func<T, int> weight, Random random)
        where T : class
    {
        List<T> some = [.. all.Where(one => weight(one) > 0)];
        int lot = random.Next(Math.Max(1, some.Sum(weight)));
        return some.Find(one => (lot -= weight(one)) < 0);
    }
}
