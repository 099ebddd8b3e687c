namespace Ardo.Core;

/// <summary>Creates dictionaries from lists, and returns random elements of lists.</summary>
public static class ListEx
{
    public delegate int GetListKey<in T>(T element);

    /// <summary>Creates a dictionary. Stops with an error message at the first duplicate key or exception, and returns the entries up to there.</summary>
    public static Dictionary<int, T> ToDictionary<T>(IList<T> sources, GetListKey<T> keyVal)
    {
        Dictionary<int, T> map = [];
        try
        {
            foreach (T element in sources) map.Add(keyVal(element), element);
        }
        catch (Exception e)
        {
            Log.Error($"{e.Message} : -1");
        }
        return map;
    }

    public static void Shuffle<T>(this IList<T> list)
    {
        for (int n = list.Count - 1; n > 0; n--)
        {
            int k = App.Random.Next(n + 1);
            (list[k], list[n]) = (list[n], list[k]);
        }
    }

    public static T RandomItem<T>(this IList<T> list) =>
        list.Count > 0
            ? list[App.Random.Next(list.Count)] : throw new IndexOutOfRangeException("Cannot select a random item from an empty list");

    public static T RemoveRandom<T>(this IList<T> list)
    {
        if (list.Count == 0) throw new IndexOutOfRangeException("Cannot remove a random item from an empty list");
        int place = App.Random.Next(list.Count);
        T item = list[place];
        list.RemoveAt(place);
        return item;
    }
}
