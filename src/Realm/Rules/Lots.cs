namespace Ardo.Realm.Rules;

/// <summary>Draws one of several things, each as often as its weight says.</summary>
static class Lots
{
    /// <summary>Nothing when no weight is above 0.</summary>
    public static T? Draw<T>(IEnumerable<T> all, Func<T, int> weight, Random random)
        where T : class
    {
        List<T> some = [.. all.Where(one => weight(one) > 0)];
        int lot = random.Next(Math.Max(1, some.Sum(weight)));
        return some.Find(one => (lot -= weight(one)) < 0);
    }
}
