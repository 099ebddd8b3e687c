namespace Ardo.Engine;

/// <summary>The component types of a glTF accessor.</summary>
enum GlbKind
{
    SignedByte = 5120,
    Byte = 5121,
    Short = 5122,
    UnsignedShort = 5123,
    UnsignedInt = 5125,
    Float = 5126,
}
