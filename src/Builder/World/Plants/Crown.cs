/*
 * Blends leaf colours in two halves that meet at Middle: At(.25) lies halfway between Low and
 * Middle, At(.75) halfway between Middle and High.
 */
namespace Ardo.Builder.World;

/// <summary>Colours of leaves from low to high.</summary>
public sealed record Crown(Vector3 Low, Vector3 Middle, Vector3 High)
{
    public static readonly Crown Green = new(Hex(0x2C6B58), Hex(0x5E9E45), Hex(0xC3D45C));
    public static readonly Crown Deep = new(Hex(0x1F5A5C), Hex(0x3E8A58), Hex(0x9CC25A));
    public static readonly Crown Blossom = new(Hex(0xC4506A), Hex(0xF98A5E), Hex(0xFFD98A));
    public static readonly Crown Amber = new(Hex(0x9A5A3A), Hex(0xDB9440), Hex(0xFFD977));

    /// <summary>
    /// A line without the setting gets green, while an unknown name throws instead of falling back
    /// to a default.
    /// </summary>
    public static Crown Named(RecipeLine line) => line.Setting("crown", "green") switch
    {
        "green" => Green,
        "deep" => Deep,
        "blossom" => Blossom,
        "amber" => Amber,
        _ => throw line.Fault("unknown crown"),
    };

    /// <summary>From 0, lowest, to 1.</summary>
    public Vector3 At(float t) => t < .5f ? Mix(Low, Middle, t * 2) : Mix(Middle, High, t * 2 - 1);
}
