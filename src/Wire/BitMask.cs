using System.Buffers.Binary;

namespace Ardo.Wire;

/// <summary>Decodes and encodes the variables of a unit, as messages contain them.</summary>
public static class BitMask
{
    const int Word = sizeof(int);

    /// <summary>Decodes received variables. An incomplete word at the end of the mask is ignored, and variables without a value are left out.</summary>
    public static Dictionary<SyncVar, int> BitMaskOptimized(int size, byte[]? mask, byte[]? values)
    {
        Dictionary<SyncVar, int> result = [];
        if (mask is null || values is null)
            return result;
        int bits = Math.Min(size, mask.Length / Word * Word * 8);
        for (int i = 0, at = 0; i < bits && at + Word <= values.Length; i++)
        {
            if ((mask[i / 8] & (1 << (i % 8))) == 0)
                continue;
            result.Add((SyncVar)i, BinaryPrimitives.ReadInt32LittleEndian(values.AsSpan(at)));
            at += Word;
        }
        return result;
    }

    /// <summary>Encodes the variables of a unit, without those that are 0.</summary>
    public static void BitMaskUnoptimized(ReadOnlySpan<int> unitData, out short size, out byte[] mask, out byte[] values)
    {
        Dictionary<SyncVar, int> carried = [];
        for (int i = 0; i < unitData.Length; i++)
        {
            if (unitData[i] != 0)
                carried.Add((SyncVar)i, unitData[i]);
        }
        size = SyncVars.Size;
        (mask, values) = SyncVars.Encode(carried);
    }
}
