using System.Diagnostics.CodeAnalysis;

namespace Ardo.Core;

/// <summary>Extension methods for dictionaries and lists.</summary>
public static class IContainerHelper
{
    /// <summary>Returns the value for a key. If there is none, adds a new value and returns it.</summary>
    public static TValue GetOrCreateValue<TKey, TValue>(this IDictionary<TKey, TValue> dic, TKey key)
        where TValue : new()
    {
        if (!dic.TryGetValue(key, out TValue? value)) dic.Add(key, value = new());
        return value;
    }

    /// <summary>
    /// Returns the value for a key, or the default value if there is none. The standard extension method doesn't support the IDictionary interface.
    /// </summary>
    public static TValue GetValueOrDefault<TKey, TValue>(IDictionary<TKey, TValue> dic, TKey key, TValue defaultValue) =>
        dic.TryGetValue(key, out TValue? value) ? value : defaultValue;

    /// <summary>Returns the value if it is a bool, otherwise null. The next three methods do the same for their types.</summary>
    public static bool? GetAsBool<TKey>(this IDictionary<TKey, object?> dic, TKey key) => GetValueOrDefault(dic, key, null) as bool?;

    public static int? GetAsInt<TKey>(this IDictionary<TKey, object?> dic, TKey key) => GetValueOrDefault(dic, key, null) as int?;

    public static float? GetAsFloat<TKey>(this IDictionary<TKey, object?> dic, TKey key) => GetValueOrDefault(dic, key, null) as float?;

    public static string? GetAsString<TKey>(this IDictionary<TKey, object?> dic, TKey key) => GetValueOrDefault(dic, key, null) as string;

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

    public static bool IsCondition<T>(this IEnumerable<T> container, Func<T, bool> func) => container.Any(func);

    /// <summary>Adds an item unless the list already contains it; returns whether it was added.</summary>
    public static bool AddNotOverlap<T>(this ICollection<T> container, T item)
    {
        if (container.Contains(item)) return false;
        container.Add(item);
        return true;
    }

    public static T RandomElement<T>(this IReadOnlyList<T> container) => container[App.Random.Next(container.Count)];

    public static bool IsNullOrEmpty<T>([NotNullWhen(false)] this IEnumerable<T>? container) => container?.Any() != true;
}
