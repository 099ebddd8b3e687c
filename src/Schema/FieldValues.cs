namespace Ardo.Schema;

/// <summary>Converts untyped sequences to the lists and maps of a record's fields.</summary>
static class FieldValues
{
    public static List<T>? List<T>(object? value) => value switch
    {
        null => null,
        List<T> list => list,
        _ => [.. ((System.Collections.IEnumerable)value).Cast<object>().Select(v => (T)v)],
    };

    public static Dictionary<TKey, T>? Map<TKey, T>(object? value) where TKey : notnull => value switch
    {
        null => null,
        Dictionary<TKey, T> map => map,
        _ => ((IEnumerable<KeyValuePair<object, object>>)value).ToDictionary(p => (TKey)p.Key, p => (T)p.Value),
    };
}
