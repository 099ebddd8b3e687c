using System.Text.Json.Serialization;

namespace Ardo.Assets;

/// <summary>A dictionary that JSON stores as an object with a member for each key. It can be written, but not read.</summary>
public sealed class JsonDictionary<TKey, TValue> : IJsonOnDeserializing
    where TKey : notnull
{
    readonly Dictionary<TKey, TValue> dict = [];

    [JsonExtensionData]
    public Dictionary<string, object?> Members => dict.ToDictionary(static entry => $"{entry.Key}", static entry => (object?)entry.Value);

    public TValue this[TKey key]
    {
        get => dict[key];
        set => dict[key] = value;
    }

    public void Add(TKey key, TValue value) => dict.Add(key, value);

    public Dictionary<TKey, TValue>.Enumerator GetEnumerator() => dict.GetEnumerator();

    void IJsonOnDeserializing.OnDeserializing() => throw new NotImplementedException();
}
