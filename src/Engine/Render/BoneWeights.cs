using System.Runtime.InteropServices;

namespace Ardo.Engine;

/// <summary>
/// The two bones that move a vertex. Their weights add up to 255. Mark gives the vertex a colour that the player has chosen: 1 hair, 2 skin, 3 iris, 0 none.
/// </summary>
[StructLayout(LayoutKind.Sequential)]
readonly record struct BoneWeights(byte First, byte Second, byte Mark, byte Unused, byte FirstWeight, byte SecondWeight, byte Unused2, byte Unused3)
{
    public BoneWeights(byte first, byte second, byte mark, byte firstWeight)
        : this(first, second, mark, 0, firstWeight, (byte)(255 - firstWeight), 0, 0)
    {
    }
}
