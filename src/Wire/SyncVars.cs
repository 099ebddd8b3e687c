using System.Buffers.Binary;

namespace Ardo.Wire;

/// <summary>Serialises the variables of a unit: a bit mask that tells which variables are included, and their values in order.</summary>
public static class SyncVars
{
    /// <summary>Number of bits in the mask, which is enough for every kind of unit.</summary>
    public const short Size = (short)SyncVar.PC_END;

    const int Word = 32;

    public static (byte[] Mask, byte[] Values) Encode(IReadOnlyDictionary<SyncVar, int> variables)
    {
        byte[] mask = new byte[(Size + Word - 1) / Word * 4], values = new byte[variables.Count * 4];
        int at = 0;
        foreach ((SyncVar variable, int value) in variables.OrderBy(v => v.Key))
        {
            mask[(int)variable / 8] |= (byte)(1 << ((int)variable % 8));
            BinaryPrimitives.WriteInt32LittleEndian(values.AsSpan(at), value);
            at += 4;
        }
        return (mask, values);
    }
}
