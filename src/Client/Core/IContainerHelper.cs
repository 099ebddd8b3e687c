namespace Ardo.Core;

/// <summary>What maps and lists lack.</summary>
public static class IContainerHelper
{
    /// <summary>The value of a key; a new one when there is none.</summary>
    public static TValue GetOrCreateValue<TKey, TValue>(this IDictionary<TKey, TValue> dic, TKey key)
        where TValue : new()
    {
        if (!dic.TryGetValue(key, out TValue? value)) dic.Add(key, value = new());
        return value;
    }

    public static void AddOrUpdate<TKey, TValue>(this IDictionary<TKey, TValue> dic, TKey key, TValue value) => dic[key] = value;

    public static void Each<T>(this IEnumerable<T> container, Action<T> action)
    {
        foreach (T item in container) action(item);
    }

    public static void Each<T>(this IEnumerable<T> container, Action<T, int> action)
    {
        int i = 0;
        foreach (T item in container) action(item, i++);
    }

    /// <summary>False when the list has an equal one already.</summary>
    public static bool AddNotOverlap<T>(this ICollection<T> container, T item)
    {
        if (container.Contains(item)) return false;
        container.Add(item);
        return true;
    }

    public static T RandomElement<T>(this IReadOnlyList<T> container) => container[App.Random.Next(container.Count)];

    public static bool IsNullOrEmpty<T>([System.Diagnostics.CodeAnalysis.NotNullWhen(false)] this IEnumerable<T>? container) => container?.Any() != true;
}
