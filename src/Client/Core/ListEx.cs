/*
 * Shuffles lists in place and draws random items from them, with App.Random as the source of
 * chance.
 */
namespace Ardo.Core;

/// <summary>Chance with lists.</summary>
public static class ListEx
{
    public static void Shuffle<T>(this IList<T> list)
    {
        for (int n = list.Count - 1; n > 0; n--)
        {
            // With n instead of n + 1 no item could stay where it is, and some orders would never
            // come up.
            int k = App.Random.Next(n + 1);
            (list[k], list[n]) = (list[n], list[k]);
        }
    }

    public static T RandomItem<T>(this IList<T> list) =>
        list.Count > 0 ? list[App.Random.Next(list.Count)] : throw new ArgumentOutOfRangeException(nameof(list), "Cannot select a random item from an empty list");

    /// <summary>Takes one out.</summary>
    public static T RemoveRandom<T>(this IList<T> list)
    {
        if (list.Count == 0) throw new ArgumentOutOfRangeException(nameof(list), "Cannot remove a random item from an empty list");
        int place = App.Random.Next(list.Count);
        // Read before removal, since RemoveAt moves the later items down.
        T item = list[place];
        list.RemoveAt(place);
        return item;
    }
}
