namespace Ardo.Engine;

/// <summary>How a widget's quads are drawn: opacity, offset downwards in canvas units (Sunk), and tint.</summary>
readonly record struct Look(float Alpha, float Sunk, Color Tint)
{
    public static readonly Look Plain = new(1, 0, Color.White);

    public bool Visible => Alpha * Tint.A > 0.002f;

    public Look With(Look other) => new(Alpha * other.Alpha, Sunk + other.Sunk, Tint * other.Tint);

    public uint Apply(uint rgba)
    {
        if (Tint.R < 0.35f && (rgba & 255) < 64) // The dark shadow of a text is left out if a tint makes the text dark, as on a bright background.
            return 0;
        if (Tint == Color.White)
            return rgba & 0xFFFFFF | (uint)((rgba >> 24) * Alpha + 0.5f) << 24;
        return (uint)((rgba & 255) * Tint.R + 0.5f) | (uint)((rgba >> 8 & 255) * Tint.G + 0.5f) << 8
            | (uint)((rgba >> 16 & 255) * Tint.B + 0.5f) << 16 | (uint)((rgba >> 24) * Alpha * Tint.A + 0.5f) << 24;
    }
}
