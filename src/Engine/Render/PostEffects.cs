namespace Ardo.Engine;

/// <summary>What happens to a camera's finished picture.</summary>
public sealed class PostEffects
{
    public Bloom Bloom { get; } = new();
    public RadialBlur RadialBlur { get; } = new();
    public BrightnessContrast BrightnessContrast { get; } = new();
    public ColorGrading Grading { get; } = new();
    public PhotoFilter Photo { get; } = new();
}
