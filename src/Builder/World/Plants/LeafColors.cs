namespace Ardo.Builder.World;

/// <summary>The colours of a crown of leaves from bottom to top.</summary>
public sealed record LeafColors(Vector3 Low, Vector3 Middle, Vector3 High)
{
    public static readonly LeafColors Green = new(Hex(0x2C6B58), Hex(0x5E9E45), Hex(0xC3D45C));
    public static readonly LeafColors Deep = new(Hex(0x1F5A5C), Hex(0x3E8A58), Hex(0x9CC25A));
    public static readonly LeafColors Blossom = new(Hex(0xC4506A), Hex(0xF98A5E), Hex(0xFFD98A));
    public static readonly LeafColors Amber = new(Hex(0x9A5A3A), Hex(0xDB9440), Hex(0xFFD977));

    public static LeafColors Named(ContentLine line) => line.Setting("crown", "green") switch
    {
        "green" => Green,
        "deep" => Deep,
        "blossom" => Blossom,
        "amber" => Amber,
        _ => throw line.Error("unknown crown: use green, deep, blossom or amber"),
    };

    /// <summary>Returns the colour at a relative height, from 0 (bottom) to 1 (top).</summary>
    public Vector3 At(float t) => t < .5f ? Mix(Low, Middle, t * 2) : Mix(Middle, High, t * 2 - 1);
}
