using System.Diagnostics.CodeAnalysis;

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

    /// <summary>For maps that are known by their interface alone, which the run time's own doesn't take.</summary>
    public static TValue GetValueOrDefault<TKey, TValue>(IDictionary<TKey, TValue> dic, TKey key, TValue defaultValue) =>
        dic.TryGetValue(key, out TValue? value) ? value : defaultValue;

    /// <summary>Nothing unless the value is of exactly this type; so too the next three.</summary>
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

    /// <summary>False when the list has an equal one already.</summary>
    public static bool AddNotOverlap<T>(this ICollection<T> container, T item)
    {
        if (container.Contains(item)) return false;
        container.Add(item);
        return true;
    }

    public static T RandomElement<T>(this IReadOnlyList<T> container) => container[App.Random.Next(container.Count)];

    public static bool IsNullOrEmpty<T>([NotNullWhen(false)] this IEnumerable<T>? container) => container?.Any() != true;
}
