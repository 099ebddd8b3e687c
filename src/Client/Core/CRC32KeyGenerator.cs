/*
 * Computes checksums a byte at a time with a table of 256 entries. The Compute overloads run
 * CalculateHash and invert its result.
 */
using System.Buffers.Binary;

namespace Ardo.Core;

/// <summary>The usual 32-bit cyclic redundancy check.</summary>
public static class CRC32KeyGenerator
{
    public const uint DefaultPolynomial = 0xEDB88320;
    public const uint DefaultSeed = 0xFFFFFFFF;

    static readonly uint[] s_DefaultTable = InitializeTable(DefaultPolynomial);

    public static uint Compute(byte[] buffer) => Compute(DefaultSeed, buffer);

    public static uint Compute(uint seed, byte[] buffer) => ~CalculateHash(s_DefaultTable, seed, buffer);

    /// <summary>
    /// Builds a new table on each call, unlike the overloads that use the default polynomial.
    /// </summary>
    public static uint Compute(uint polynomial, uint seed, byte[] buffer) => ~CalculateHash(InitializeTable(polynomial), seed, buffer);

    /// <summary>
    /// Entry 128 is shifted seven times down to 1, and the eighth step then yields the polynomial
    /// itself.
    /// </summary>
    public static uint[] InitializeTable(uint polynomial) =>
        [.. Enumerable.Range(0, 256).Select(i => Enumerable.Range(0, 8).Aggregate((uint)i, (entry, _) => (entry & 1) == 1 ? (entry >> 1) ^ polynomial : entry >> 1))];

    /// <summary>
    /// Returns the value before inversion, so it can serve as the seed for the next piece of a
    /// longer input.
    /// </summary>
    public static uint CalculateHash(uint[] table, uint seed, ReadOnlySpan<byte> buffer)
    {
        uint hash = seed;
        foreach (byte value in buffer) hash = table[(hash ^ value) & 0xFF] ^ (hash >> 8);
        return hash;
    }

    public static byte[] UInt32ToBigEndianBytes(uint x)
    {
        byte[] bytes = new byte[4];
        BinaryPrimitives.WriteUInt32BigEndian(bytes, x);
        return bytes;
    }
}
