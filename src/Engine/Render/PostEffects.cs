/*
 * Groups one settings object per effect; none can be replaced, so callers change the properties of
 * these objects.
 */
namespace Ardo.Engine;

/// <summary>The post-processing effects of a camera.</summary>
public sealed class PostEffects
{
    public Bloom Bloom { get; } = new();
    public RadialBlur RadialBlur { get; } = new();
    public BrightnessContrast BrightnessContrast { get; } = new();
    public ColorGrading Grading { get; } = new();
    public PhotoFilter Photo { get; } = new();
}
