namespace Ardo.Engine;

/// <summary>Bright places shine over their edges.</summary>
public sealed class Bloom
{
    public bool Enabled { get; set; }

    /// <summary>Brightness from which a place shines, 0 to 1.</summary>
    public float Threshold { get; set; } = .6f;
    public float Intensity { get; set; } = 1;
    public Color Tint { get; set; } = Color.White;
}
