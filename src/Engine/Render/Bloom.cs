namespace Ardo.Engine;

/// <summary>Post-processing effect that adds a glow around bright areas.</summary>
public sealed class Bloom
{
    public bool Enabled { get; set; }

    /// <summary>Brightness from which an area glows, 0 to 1.</summary>
    public float Threshold { get; set; } = .6f;
    public float Intensity { get; set; } = 1;
    public Color Tint { get; set; } = Color.White;
}
