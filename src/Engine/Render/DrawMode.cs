namespace Ardo.Engine;

/// <summary>How an item is blended with what has been drawn, and whether it writes to the depth buffer (Hides).</summary>
readonly record struct DrawMode(Blend Blend, bool TwoSided, bool Hides)
{
    public static DrawMode Solid => new(Blend.None, false, true);
}
