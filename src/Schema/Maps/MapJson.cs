using System.Numerics;
using System.Reflection;
using System.Runtime.InteropServices;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Ardo.World;

/// <summary>Reads and writes the data of maps as JSON, for the builder and the client. Vectors and colours are written as lists of numbers.</summary>
public static class MapJson
{
    static readonly JsonSerializerOptions s_options = new()
    {
        IncludeFields = true,
        Converters = { new Numbers<Vector2>(), new Numbers<Vector3>(), new Numbers<Vector4>(), new JsonStringEnumConverter() },
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { KeepFields } },
    };

    static readonly JsonSerializerOptions s_strict = new(s_options) { UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow };

    /// <summary>
    /// Reads a file that was written by hand. Unlike in <see cref="Read{T}"/>, an unknown field name is an error, since it may be a misspelling.
    /// </summary>
    public static T? ReadStrictly<T>(string text)
        where T : class => JsonSerializer.Deserialize<T>(text, s_strict);

    public static T? Read<T>(string text)
        where T : class => JsonSerializer.Deserialize<T>(text, s_options);

    public static string Write(object record) => JsonSerializer.Serialize(record, s_options);

    static void KeepFields(JsonTypeInfo type)
    {
        for (int i = type.Properties.Count - 1; i >= 0; i--)
            if (type.Properties[i].AttributeProvider is not FieldInfo) type.Properties.RemoveAt(i);
    }

    sealed class Numbers<T> : JsonConverter<T>
        where T : struct
    {
        public override T Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options)
        {
            T vector = default;
            if (!JsonSerializer.Deserialize<float[]>(ref reader, options).AsSpan().TryCopyTo(Of(ref vector)))
                throw new JsonException($"Too many numbers for a {typeof(T).Name}.");
            return vector;
        }

        public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options) =>
            JsonSerializer.Serialize(writer, Of(ref value).ToArray(), options);

        static Span<float> Of(ref T vector) => MemoryMarshal.Cast<T, float>(new Span<T>(ref vector));
    }
}
