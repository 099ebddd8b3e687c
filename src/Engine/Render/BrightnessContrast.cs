namespace Ardo.Engine;

/// <summary>0 leaves the picture as it is; a brightness of 1 is white, of -1 black.</summary>
public sealed class BrightnessContrast
{
    public bool Enabled { get; set; }
    public float Brightness { get; set; }
    public float Contrast { get; set; }
}
