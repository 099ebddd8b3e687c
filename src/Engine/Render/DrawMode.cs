namespace Ardo.Engine;

/// <summary>How something meets what is drawn already, and whether it hides what comes later.</summary>
readonly record struct DrawMode(Blend Blend, bool TwoSided, bool Hides)
{
    public static DrawMode Solid => new(Blend.None, false, true);
}
