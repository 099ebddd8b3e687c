using System.Buffers;
using System.Collections;
using System.Reflection;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;
using System.Text.RegularExpressions;

namespace Ardo.Realm.Accounts;

/// <summary>Serialises saved data as JSON, including properties with private setters.</summary>
static partial class SavedJson
{
    static readonly JsonSerializerOptions s_options = new()
    {
        // Needed for tuples, whose values are fields.
        IncludeFields = true,
        NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { Complete, Shorten, Correct } },
    };

    [ThreadStatic] static ArrayBufferWriter<byte>? s_buffer;
    [ThreadStatic] static Utf8JsonWriter? s_writer;

    /// <summary>Corrects the dates that this thread loads; null to leave them as they are.</summary>
    [ThreadStatic] static MonotonicClock? s_clock;

    /// <summary>Serialises a value. The result is valid only until the next call on this thread.</summary>
    public static ReadOnlySpan<byte> Write(object value)
    {
        ArrayBufferWriter<byte> buffer = s_buffer ??= new();
        buffer.ResetWrittenCount();
        Utf8JsonWriter writer = s_writer ??= new(buffer, new() { SkipValidation = true, Encoder = s_options.Encoder });
        writer.Reset();
        JsonSerializer.Serialize(writer, value, value.GetType(), s_options);
        writer.Flush();
        return buffer.WrittenSpan;
    }

    /// <param name="clock">Corrects dates marked with <see cref="PastDateAttribute"/>; null to leave them as they are.</param>
    public static object Read(ReadOnlySpan<byte> bytes, Type type, MonotonicClock? clock = null)
    {
        s_clock = clock;
        return JsonSerializer.Deserialize(bytes, type, s_options)!;
    }

    /// <summary>Loads as much of a value as possible. unread lists the unreadable parts; null if there are none.</summary>
    public static object Read(byte[] bytes, Type type, MonotonicClock? clock, out string? unread)
    {
        unread = null;
        try
        {
            return Read(bytes, type, clock);
        }
        catch (Exception e) when (IsFault(e))
        {
            object value = ReadRest(bytes, type, out List<string> left);
            unread = left.Count > 0 ? string.Join(", ", left) : e.Message;
            return value;
        }
    }

    static object ReadRest(byte[] bytes, Type type, out List<string> left)
    {
        left = [];
        try
        {
            JsonNode? whole = JsonNode.Parse(bytes);
            while (true)
            {
                try
                {
                    return whole.Deserialize(type, s_options) ?? Activator.CreateInstance(type)!;
                }
                catch (JsonException e) when (e.Path is { } path && TakeOut(whole, path))
                {
                    left.Add(path);
                }
            }
        }
        catch (Exception e) when (IsFault(e))
        {
            left = [];
            return Activator.CreateInstance(type)!;
        }
    }

    static bool IsFault(Exception e) => e is JsonException or InvalidOperationException or NotSupportedException or ArgumentException or FormatException;

    /// <summary>Removes the element at a path such as $.Running[0].Due. Returns false if there is none.</summary>
    static bool TakeOut(JsonNode? whole, string path)
    {
        JsonNode? parent = null, node = whole;
        string name = "";
        foreach (Match step in Steps().Matches(path))
        {
            (parent, name) = (node, step.Groups[1].Value + step.Groups[2].Value + step.Groups[3].Value);
            node = parent switch
            {
                JsonObject map => map[name],
                JsonArray list when int.TryParse(name, out int index) && index < list.Count => list[index],
                _ => null,
            };
        }
        if (parent is JsonArray all && int.TryParse(name, out int at) && at < all.Count)
        {
            all.RemoveAt(at);
            return true;
        }
        return parent is JsonObject holder && holder.Remove(name);
    }

    [GeneratedRegex(@"\.([^.\[]+)|\['(.*?)'\]|\[(\d+)\]")]
    private static partial Regex Steps();

    /// <summary>Copies all saved properties of an object to another one.</summary>
    public static void Copy(object from, object to)
    {
        foreach (JsonPropertyInfo property in s_options.GetTypeInfo(to.GetType()).Properties)
        {
            // Ignored properties are in the list, too, but without getter and setter.
            if (property is { Get: { } get, Set: { } set })
                set(to, get(from));
        }
    }

    /// <summary>Returns which properties of a type are saved, and their names.</summary>
    internal static JsonTypeInfo Describe(Type type) => s_options.GetTypeInfo(type);

    // By default, properties with private setters would be saved but not loaded.
    static void Complete(JsonTypeInfo type)
    {
        if (type.Kind != JsonTypeInfoKind.Object)
            return;
        for (int i = type.Properties.Count - 1; i >= 0; i--)
        {
            JsonPropertyInfo property = type.Properties[i];
            if (property.Set is not null || property.AssociatedParameter is not null)
                continue;
            if ((property.AttributeProvider as PropertyInfo)?.SetMethod is { } setter)
                property.Set = (target, value) => setter.Invoke(target, [value]);
            else if (typeof(IEnumerable).IsAssignableFrom(property.PropertyType) && property.PropertyType != typeof(string))
                property.ObjectCreationHandling = JsonObjectCreationHandling.Populate;
            else
                type.Properties.RemoveAt(i);
        }
    }

    static void Correct(JsonTypeInfo type)
    {
        if (type.Kind == JsonTypeInfoKind.Object && PastDateAttribute.CorrectionOf(type.Type) is { } correct)
            type.OnDeserialized = value => { if (s_clock is { } clock) correct(value, clock); };
    }

    // Items have many properties, most of which keep their default value, so defaults aren't saved.
    static void Shorten(JsonTypeInfo type)
    {
        if (type.Type != typeof(Item))
            return;
        Item plain = new();
        foreach (JsonPropertyInfo property in type.Properties)
        {
            if (property.Get is not { } get)
                continue;
            object? usual = get(plain);
            property.ShouldSerialize = (_, value) => !Equals(value, usual);
        }
    }
}
