using System.Runtime.InteropServices;

namespace Ardo.Engine;

/// <summary>How a corner follows two bones: 255 parts in all. The mark tells hair (1), skin (2) and iris (3).</summary>
[StructLayout(LayoutKind.Sequential)]
readonly record struct BoneWeights(byte First, byte Second, byte Mark, byte Unused, byte FirstWeight, byte SecondWeight, byte Unused2, byte Unused3)
{
    public BoneWeights(byte first, byte second, byte mark, byte firstWeight)
        : this(first, second, mark, 0, firstWeight, (byte)(255 - firstWeight), 0, 0)
    {
    }
}
