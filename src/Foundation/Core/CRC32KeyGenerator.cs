/*
 * Computes table-driven CRC-32 values in two ways. The static Compute overloads for arrays run
 * CalculateHash once over the whole buffer, while an instance carries m_Hash from block to block
 * as HashAlgorithm calls HashCore, then HashFinal. Both start from a seed and invert the register
 * at the end, so equal polynomials, seeds and bytes give equal checksums.
 */
using System.Buffers.Binary;
using System.Globalization;
using System.Security.Cryptography;

namespace Ardo.Core;

/// <summary>Calculates CRC-32 checksums.</summary>
public sealed class CRC32KeyGenerator(uint polynomial = CRC32KeyGenerator.DefaultPolynomial, uint mSeed = CRC32KeyGenerator.DefaultSeed)
    : HashAlgorithm
{
    public const uint DefaultPolynomial = 0xEDB88320;
    public const uint DefaultSeed = 0xFFFFFFFF;

    static readonly uint[] s_DefaultTable = MakeTable(DefaultPolynomial);

    readonly uint[] m_Table = InitializeTable(polynomial);
    readonly uint m_Seed = mSeed;
    uint m_Hash = mSeed;

    public override int HashSize => 32;

    public static uint Compute(byte[] buffer) => Compute(DefaultSeed, buffer);

    public static uint Compute(uint seed, byte[] buffer) => Compute(DefaultPolynomial, seed, buffer);

    /// <summary>
    /// The seed is the raw register, before the final inversion; to continue from an earlier
    /// checksum, pass its complement. An empty buffer with DefaultSeed gives 0.
    /// </summary>
    public static uint Compute(uint polynomial, uint seed, byte[] buffer) =>
        ~CalculateHash(InitializeTable(polynomial), seed, buffer, 0, buffer.Length);

    /// <summary>Returns the checksum of a stream as a decimal number. Closes the stream.</summary>
    public static string Compute(Stream stream)
    {
        using CRC32KeyGenerator crc = new();
        // Must read big-endian, because HashFinal writes the bytes in that order.
        using (stream) return BinaryPrimitives.ReadUInt32BigEndian(crc.ComputeHash(stream)).ToString(CultureInfo.InvariantCulture);
    }

    /// <summary>
    /// The default table is one shared array, so a caller that writes to it changes later
    /// checksums.
    /// </summary>
    public static uint[] InitializeTable(uint polynomial) => polynomial == DefaultPolynomial ? s_DefaultTable : MakeTable(polynomial);

    /// <summary>Updates a checksum with the bytes from index <paramref name="start"/> up to, but not including, <paramref name="size"/>.</summary>
    public static uint CalculateHash(uint[] table, uint seed, byte[] buffer, int start, int size)
    {
        uint hash = seed;
        foreach (byte value in buffer.AsSpan(start..size)) hash = table[(hash ^ value) & 0xFF] ^ (hash >> 8);
        return hash;
    }

    public static byte[] UInt32ToBigEndianBytes(uint x)
    {
        byte[] bytes = new byte[4];
        BinaryPrimitives.WriteUInt32BigEndian(bytes, x);
        return bytes;
    }

    /// <summary>
    /// Restores the seed; without this, a reused instance would continue from the previous data.
    /// </summary>
    public override void Initialize() => m_Hash = m_Seed;

    protected override void HashCore(byte[] array, int ibStart, int cbSize) =>
        m_Hash = CalculateHash(m_Table, m_Hash, array, ibStart, ibStart + cbSize);

    protected override byte[] HashFinal() => UInt32ToBigEndianBytes(~m_Hash);

    static uint[] MakeTable(uint polynomial)
    {
        uint[] table = new uint[256];
        for (uint i = 0; i < table.Length; i++)
        {
            uint entry = i;
            // Processes the lowest bit first, which suits the reflected polynomial. Entry 128
            // shifts down to 1 in seven steps, and the eighth yields the polynomial itself.
            for (int bit = 0; bit < 8; bit++) entry = (entry & 1) == 1 ? (entry >> 1) ^ polynomial : entry >> 1;
            table[i] = entry;
        }
        return table;
    }
}
