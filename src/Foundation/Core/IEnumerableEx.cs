namespace Ardo.Core;

/// <summary>
/// Functions for sequences. They aren't extension methods, since the standard library has some of the same names with another behaviour for empty sequences.
/// </summary>
public static class IEnumerableEx
{
    /// <summary>Returns the first element with the greatest key; the default value for an empty sequence.</summary>
    public static T? MaxBy<T, TKey>(IEnumerable<T> source, Func<T, TKey> selector, IComparer<TKey>? comparer = null) =>
        TryPick(source, selector, comparer, 1, out T? best) ? best : default;

    /// <summary>Returns the first element with the smallest key. Throws an exception for an empty sequence.</summary>
    public static T MinBy<T, TKey>(IEnumerable<T> source, Func<T, TKey> selector, IComparer<TKey>? comparer = null) =>
        TryPick(source, selector, comparer, -1, out T? best) ? best! : throw new InvalidOperationException("Sequence was empty");

    /// <summary>Combines two sequences up to the end of the shorter one.</summary>
    public static List<TResult> Zip<T1, T2, TResult>(IEnumerable<T1> seq1, IEnumerable<T2> seq2, Func<T1, T2, TResult> resultSelector) =>
        [.. seq1.Zip(seq2, resultSelector)];

    /// <summary>Returns the first element for each key.</summary>
    public static IEnumerable<T> Discrete<T, TKey>(IEnumerable<T> seq, Func<T, TKey> func) => seq.DistinctBy(func);

    public static int IndexOf<T>(IEnumerable<T> items, T item) =>
        FindIndex(items, other => EqualityComparer<T>.Default.Equals(other, item));

    /// <summary>Returns the index of the first matching element, or −1.</summary>
    public static int FindIndex<T>(IEnumerable<T> items, Func<T, bool> predicate)
    {
        ArgumentNullException.ThrowIfNull(items);
        ArgumentNullException.ThrowIfNull(predicate);
        foreach ((int place, T item) in items.Index())
            if (predicate(item)) return place;
        return -1;
    }

    /// <param name="better">1 to find the greatest key, −1 for the smallest.</param>
    static bool TryPick<T, TKey>(IEnumerable<T> source, Func<T, TKey> selector, IComparer<TKey>? comparer, int better, out T? best)
    {
        comparer ??= Comparer<TKey>.Default;
        best = default;
        TKey? bestKey = default;
        bool any = false;
        foreach (T item in source)
        {
            TKey key = selector(item);
            if (!any || Math.Sign(comparer.Compare(key, bestKey)) == better) (best, bestKey, any) = (item, key, true);
        }
        return any;
    }
}
