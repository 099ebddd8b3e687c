namespace Ardo.Engine;

/// <summary>What a widget's own quads are drawn with: opacity, how far it has sunk in, and a tint.</summary>
readonly record struct Look(float Alpha, float Sunk, Color Tint)
{
    public static readonly Look Plain = new(1, 0, Color.White);

    public bool Visible => Alpha * Tint.A > 0.002f;

    public Look With(Look other) => new(Alpha * other.Alpha, Sunk + other.Sunk, Tint * other.Tint);

    public uint Apply(uint rgba)
    {
        if (Tint.R < 0.35f && (rgba & 255) < 64) // dark letters on a bright ground throw no dark shadow
            return 0;
        if (Tint == Color.White)
            return rgba & 0xFFFFFF | (uint)((rgba >> 24) * Alpha + 0.5f) << 24;
        return (uint)((rgba & 255) * Tint.R + 0.5f) | (uint)((rgba >> 8 & 255) * Tint.G + 0.5f) << 8
            | (uint)((rgba >> 16 & 255) * Tint.B + 0.5f) << 16 | (uint)((rgba >> 24) * Alpha * Tint.A + 0.5f) << 24;
    }
}
