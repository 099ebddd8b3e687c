/*
 * Opens a binary glTF file by parsing its JSON chunk and noting where the binary chunk's data
 * begins. Readers walk the JSON through List, ListOf and Number, then turn an accessor index into
 * a GlbNumbers, which describes a range of the file without reading it. JSON elements die with
 * Dispose, whereas a GlbNumbers refers to the AssetFile and outlives it.
 */
using System.Buffers.Binary;
using System.Text.Json;

namespace Ardo.Engine;

/// <summary>A binary glTF file: its JSON description and access to its binary data.</summary>
sealed class GlbFile : IDisposable
{
    const uint Mark = 0x46546C67;
    /// <summary>
    /// The JSON text starts after the 12-byte file header and its own 8-byte chunk head, hence 20.
    /// </summary>
    const int ChunkHead = 8, DescriptionStart = 20;

    readonly AssetFile m_file;
    readonly int m_numbers, m_end;
    readonly JsonDocument m_description;
    readonly IReadOnlyList<JsonElement> m_views;

    public GlbFile(AssetFile file)
    {
        var bytes = file.Bytes;
        if (bytes.Length < DescriptionStart || Word(bytes, 0) != Mark)
            throw new InvalidDataException("it is no binary glTF file");
        // The JSON chunk's length is the first word of its head. If it is 1000, the binary data
        // starts at 20 + 1000 + 8 = 1028.
        int length = (int)Word(bytes, 12);
        m_file = file;
        (m_numbers, m_end) = (DescriptionStart + length + ChunkHead, bytes.Length);
        m_description = JsonDocument.Parse(bytes.AsMemory(DescriptionStart, length));
        (Accessors, m_views) = (List("accessors"), List("bufferViews"));
    }

    public JsonElement Description => m_description.RootElement;

    public IReadOnlyList<JsonElement> Accessors { get; }

    /// <summary>Returns one of the top-level lists, such as "nodes" or "meshes".</summary>
    public IReadOnlyList<JsonElement> List(string name) => ListOf(Description, name);

    /// <summary>
    /// A missing list counts as empty, so callers can loop without a check.
    /// </summary>
    public static IReadOnlyList<JsonElement> ListOf(JsonElement owner, string name) =>
        owner.TryGetProperty(name, out var list) ? [.. list.EnumerateArray()] : [];

    public static string NameOf(JsonElement item) => item.TryGetProperty("name", out var name) ? name.GetString() ?? "" : "";

    public static int? Number(JsonElement owner, string name) => owner.TryGetProperty(name, out var number) ? number.GetInt32() : null;

    /// <summary>Returns the data of an accessor. It stays readable after this object has been disposed.</summary>
    public GlbNumbers Numbers(int accessor)
    {
        var source = Accessors[accessor];
        if (source.TryGetProperty("sparse", out _) || Number(source, "bufferView") is not { } place)
            throw new InvalidDataException("sparse numbers aren't supported");
        var view = m_views[place];
        var numbers = new GlbNumbers(
            m_file,
            m_numbers + (Number(view, "byteOffset") ?? 0) + (Number(source, "byteOffset") ?? 0),
            source.GetProperty("count").GetInt32(),
            (GlbKind)source.GetProperty("componentType").GetInt32(),
            source.GetProperty("type").GetString() switch { "SCALAR" => 1, "VEC2" => 2, "VEC3" => 3, "VEC4" => 4, "MAT4" => 16,
                var type => throw new InvalidDataException($"\"{type}\" isn't supported") },
            source.TryGetProperty("normalized", out var normalized) && normalized.GetBoolean());
        // Interleaved data has its own stride. This must precede the check of End, which depends
        // on it: 10 tight VEC3 floats span 120 bytes, but 9 * 32 + 12 = 300 with a stride of 32.
        numbers = numbers with { Stride = Number(view, "byteStride") ?? numbers.Stride };
        return numbers.End <= m_end ? numbers : throw new InvalidDataException("it ends too early");
    }

    /// <summary>
    /// Null means that the owner lacks the property, which is how optional vertex attributes are
    /// recognised.
    /// </summary>
    public GlbNumbers? Numbers(JsonElement owner, string name) => Number(owner, name) is { } accessor ? Numbers(accessor) : null;

    public void Dispose() => m_description.Dispose();

    static uint Word(byte[] file, int at) => BinaryPrimitives.ReadUInt32LittleEndian(file.AsSpan(at));
}
