namespace Ardo.Realm.Rules;

/// <summary>Random choice by weight, and random rounding.</summary>
static class WeightedChoice
{
    /// <summary>Rounds up or down at random, so that the average is exact. This way, many amounts below 1 still add up.</summary>
    public static long RoundRandomly(double amount, Random random) => (long)Math.Floor(amount + random.NextDouble());

    /// <summary>Returns a random element, chosen by weight; null if no weight is above 0.</summary>
    public static T? Draw<T>(IEnumerable<T> all, Func<T, int> weight, Random random)
        where T : class
    {
        List<T> some = [.. all.Where(one => weight(one) > 0)];
        int lot = random.Next(Math.Max(1, some.Sum(weight)));
        return some.Find(one => (lot -= weight(one)) < 0);
    }
}
