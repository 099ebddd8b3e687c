using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Ardo.Engine;

/// <summary>An array of vectors in a glTF file, each with Width components.</summary>
sealed record GlbNumbers(AssetFile File, int Start, int Count, GlbKind Kind, int Width, bool Normalized)
{
    /// <summary>Bytes from the start of one vector to the start of the next.</summary>
    public int Stride { get; init; } = Width * SizeOf(Kind);

    /// <summary>Position in the file after the last vector.</summary>
    public int End => Start + (Count - 1) * Stride + Width * SizeOf(Kind);

    /// <summary>Reads the vectors as a type that consists of floats, such as a vector, quaternion or matrix.</summary>
    public T[] Read<T>() where T : unmanaged
    {
        if (Unsafe.SizeOf<T>() != Width * sizeof(float))
            throw new InvalidDataException($"{Width} numbers make no {typeof(T).Name}");
        var file = File.Bytes;
        var groups = new T[Count];
        var floats = MemoryMarshal.Cast<T, float>(groups.AsSpan());
        if (Kind == GlbKind.Float && Stride == Unsafe.SizeOf<T>())
            MemoryMarshal.Cast<byte, float>(file.AsSpan(Start, Count * Stride)).CopyTo(floats);
        else
            for (int i = 0; i < floats.Length; i++)
                floats[i] = (float)At(file, i / Width, i % Width);
        return groups;
    }

    public int[] ReadIntegers()
    {
        var file = File.Bytes;
        var numbers = new int[Count * Width];
        for (int i = 0; i < numbers.Length; i++)
            numbers[i] = (int)At(file, i / Width, i % Width);
        return numbers;
    }

    /// <summary>
    /// Reads up to four components per vector into one byte each, the first in the lowest byte. Floats and normalised integers from 0 to 1 become 0 to 255,
    /// other integers stay as they are; missing components are 255.
    /// </summary>
    public uint[] ReadBytes()
    {
        var file = File.Bytes;
        var groups = new uint[Count];
        if (Kind == GlbKind.Byte && Width == 4 && Stride == 4)
        {
            file.AsSpan(Start, Count * 4).CopyTo(MemoryMarshal.AsBytes(groups.AsSpan()));
            return groups;
        }
        double most = Normalized || Kind == GlbKind.Float ? 255 : 1;
        for (int i = 0; i < Count; i++)
            for (int place = 0; place < 4; place++)
                groups[i] |= (place < Width ? (uint)Math.Clamp(Math.Round(At(file, i, place) * most), 0, 255) : 255) << place * 8;
        return groups;
    }

    double At(byte[] file, int group, int place)
    {
        var from = file.AsSpan(Start + group * Stride + place * SizeOf(Kind));
        return Kind switch
        {
            GlbKind.Float => MemoryMarshal.Read<float>(from),
            GlbKind.Byte => from[0] / (Normalized ? 255.0 : 1),
            GlbKind.UnsignedShort => MemoryMarshal.Read<ushort>(from) / (Normalized ? 65535.0 : 1),
            GlbKind.Short => Signed(MemoryMarshal.Read<short>(from), short.MaxValue),
            GlbKind.SignedByte => Signed((sbyte)from[0], sbyte.MaxValue),
            _ => MemoryMarshal.Read<uint>(from),
        };
    }

    double Signed(int value, int most) => Normalized ? Math.Max(value / (double)most, -1) : value;

    static int SizeOf(GlbKind kind) =>
        kind switch
        {
            GlbKind.Byte or GlbKind.SignedByte => 1,
            GlbKind.Short or GlbKind.UnsignedShort => 2,
            GlbKind.Float or GlbKind.UnsignedInt => 4,
            _ => throw new InvalidDataException($"{kind} is no kind of number"),
        };
}
