namespace Ardo.Engine;

/// <summary>How a glTF file writes a number.</summary>
enum GlbKind
{
    SignedByte = 5120,
    Byte = 5121,
    Short = 5122,
    UnsignedShort = 5123,
    UnsignedInt = 5125,
    Float = 5126,
}
