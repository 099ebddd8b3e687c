using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Ardo.Core;

/// <summary>Reads and writes objects as JSON by their public fields. When reading, missing fields keep their defaults and unknown ones are ignored.</summary>
public static class Json
{
    static readonly JsonSerializerOptions s_Plain = new() { IncludeFields = true, Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };
    static readonly JsonSerializerOptions s_Strict = new(s_Plain) { UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow };
    static readonly JsonSerializerOptions s_Indented = new(s_Plain) { WriteIndented = true };

    public static T? Read<T>(string text) where T : class => JsonSerializer.Deserialize<T>(text, s_Plain);

    /// <summary>Reads an object and throws an exception for unknown fields. For files that are written by hand.</summary>
    public static T? ReadStrictly<T>(string text) where T : class => JsonSerializer.Deserialize<T>(text, s_Strict);

    public static string Write(object record, bool indented = false) => JsonSerializer.Serialize(record, indented ? s_Indented : s_Plain);
}
