/*
 * Collects the JSON lists and the binary data of a glTF file and joins them at the end. The typed
 * methods pass their values to Accessor, which appends the bytes, describes them in a buffer view
 * and returns an accessor index for other items to refer to. ToBytes comes last and only once,
 * because it adds the buffer entry with the final data length.
 */
using System.Runtime.InteropServices;
using System.Text.Json.Nodes;

namespace Ardo.Builder.World;

/// <summary>Builds a binary glTF file: its JSON lists, and the binary data to which they refer.</summary>
public sealed class GlbFile
{
    const int Byte = 5121;
    const int Short = 5122;
    const int UnsignedShort = 5123;
    const int Float = 5126;
    const int Corners = 34962;
    const int Triangles = 34963;

    readonly MemoryStream bytes = new();
    readonly JsonObject root = new() { ["asset"] = new JsonObject { ["version"] = "2.0" }, ["scene"] = 0 };

    /// <summary>Appends an item to one of the file's lists ("nodes", "meshes" …) and returns its index.</summary>
    public int Add(string list, JsonObject item)
    {
        // A list is created with its first item, so unused lists stay out of the JSON. The item
        // itself is stored, not a copy, so callers can still extend it until ToBytes serializes
        // it.
        if (root[list] is not JsonArray array)
            root[list] = array = [];
        array.Add(item);
        return array.Count - 1;
    }

    public int Floats(ReadOnlySpan<float> values, string type, int width, bool corners = true) =>
        Accessor(MemoryMarshal.AsBytes(values), Float, type, values.Length / width, false, corners ? Corners : 0);

    public int Positions(ReadOnlySpan<Vector3> values)
    {
        var min = new Vector3(float.MaxValue);
        var max = new Vector3(float.MinValue);
        foreach (var p in values)
            (min, max) = (Vector3.Min(min, p), Vector3.Max(max, p));
        int accessor = Floats(MemoryMarshal.Cast<Vector3, float>(values), "VEC3", 3);
        Bounds(accessor, Numbers(min), Numbers(max));
        return accessor;
    }

    /// <summary>
    /// Needs at least one time, in ascending order, because the first and last serve as the bounds
    /// that glTF requires for animation input.
    /// </summary>
    public int Times(float[] times)
    {
        int accessor = Floats(times, "SCALAR", 1, false);
        Bounds(accessor, [times[0]], [times[^1]]);
        return accessor;
    }

    /// <summary>Stores quaternions as 16-bit integers. They take half the space of floats, without a visible difference.</summary>
    public int Turns(ReadOnlySpan<Quaternion> turns)
    {
        var values = new short[turns.Length * 4];
        for (int i = 0; i < turns.Length; i++)
        {
            // Components must lie within -1 to 1: 1 becomes 32767, and the normalized flag tells
            // readers to scale it back.
            for (int k = 0; k < 4; k++)
                values[i * 4 + k] = (short)MathF.Round(turns[i][k] * short.MaxValue);
        }
        return Accessor(MemoryMarshal.AsBytes<short>(values), Short, "VEC4", turns.Length, true, 0);
    }

    public int FourBytes(ReadOnlySpan<uint> values, bool normalized) =>
        Accessor(MemoryMarshal.AsBytes(values), Byte, "VEC4", values.Length, normalized, Corners);

    public int Indices(ReadOnlySpan<ushort> values) =>
        Accessor(MemoryMarshal.AsBytes(values), UnsignedShort, "SCALAR", values.Length, false, Triangles);

    public static JsonArray Numbers(Vector3 v) => [v.X, v.Y, v.Z];

    int Accessor(ReadOnlySpan<byte> data, int component, string type, int count, bool normalized, int target)
    {
        // Padding comes before the offset is taken, so each view starts at a multiple of 4: after
        // 6 bytes of indices, the next view starts at 8.
        while (bytes.Length % 4 != 0)
            bytes.WriteByte(0);
        var view = new JsonObject { ["buffer"] = 0, ["byteOffset"] = bytes.Length, ["byteLength"] = data.Length };
        if (target != 0)
            view["target"] = target;
        bytes.Write(data);
        var accessor = new JsonObject
        {
            ["bufferView"] = Add("bufferViews", view), ["componentType"] = component, ["count"] = count, ["type"] = type,
        };
        if (normalized)
            accessor["normalized"] = true;
        return Add("accessors", accessor);
    }

    void Bounds(int accessor, JsonArray min, JsonArray max)
    {
        var target = root["accessors"]![accessor]!;
        target["min"] = min;
        target["max"] = max;
    }

    public byte[] ToBytes()
    {
        Add("buffers", new() { ["byteLength"] = bytes.Length });
        byte[] json = System.Text.Encoding.UTF8.GetBytes(root.ToJsonString());
        // Rounds up to a multiple of 4, as glTF demands of chunks: 13 gives 16, and 16 stays 16.
        int jsonLength = (json.Length + 3) / 4 * 4;
        int binaryLength = ((int)bytes.Length + 3) / 4 * 4;
        var stream = new MemoryStream();
        using var file = new BinaryWriter(stream);
        file.Write("glTF"u8);
        file.Write(2);
        // The total counts the 12-byte file header and an 8-byte header for each of the two
        // chunks.
        file.Write(12 + 8 + jsonLength + 8 + binaryLength);
        file.Write(jsonLength);
        file.Write("JSON"u8);
        file.Write(json);
        // JSON is padded with spaces, which parsers skip, and the binary chunk with zeros; at most
        // three bytes are needed.
        file.Write("   "u8[..(jsonLength - json.Length)]);
        file.Write(binaryLength);
        file.Write("BIN\0"u8);
        // GetBuffer returns the whole capacity, so the span is cut to the bytes written.
        file.Write(bytes.GetBuffer().AsSpan(0, (int)bytes.Length));
        file.Write(new byte[binaryLength - bytes.Length]);
        return stream.ToArray();
    }
}
