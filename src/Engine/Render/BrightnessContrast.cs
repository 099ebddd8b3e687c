namespace Ardo.Engine;

/// <summary>Post-processing effect for brightness and contrast. 0 changes nothing; a brightness of 1 is white, −1 black.</summary>
public sealed class BrightnessContrast
{
    public bool Enabled { get; set; }
    public float Brightness { get; set; }
    public float Contrast { get; set; }
}
