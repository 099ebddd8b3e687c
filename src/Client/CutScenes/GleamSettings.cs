/*
 * Takes a snapshot of a camera's effects, blends snapshots and writes them back. GleamTrack's
 * mixer reads the camera's own values once with Of, blends each weighted clip over them with Lerp,
 * and passes the result to Apply every frame. Of and Apply must mirror each other, or the camera
 * would not get its own values back at the end.
 */
namespace Ardo.CutScenes;

/// <summary>The values of a camera's effects that a cut-scene can change.</summary>
readonly record struct GleamSettings(Color Tint, Texture? Lookup, float Amount, float Threshold, float Intensity, Color BloomTint, Vector2 Vignette,
    float Brightness, float Contrast)
{
    /// <summary>A vignette that begins outside the picture, from which a visible one can fade in.</summary>
    static readonly Vector2 s_noVignette = new(1.3f, 2);

    /// <summary>
    /// Disabled effects are read as neutral values (white, no lookup, 0), so that leftover settings
    /// don't enter the blend.
    /// </summary>
    public static GleamSettings Of(PostEffects effects) => new(
        effects.Grading.Enabled ? effects.Grading.Tint : Color.White, effects.Grading.Enabled ? effects.Grading.Lookup : null, effects.Grading.Amount,
        effects.Bloom.Threshold, effects.Bloom.Intensity, effects.Bloom.Tint, effects.Photo.Vignette == default ? s_noVignette : effects.Photo.Vignette,
        effects.BrightnessContrast.Enabled ? effects.BrightnessContrast.Brightness : 0,
        effects.BrightnessContrast.Enabled ? effects.BrightnessContrast.Contrast : 0);

    /// <summary>
    /// A lookup texture can't be blended, so a new one replaces the old at once and its amount
    /// grows from 0: an Amount of 0.8 at part 0.25 gives 0.2.
    /// </summary>
    public static GleamSettings Lerp(GleamSettings a, GleamSettings b, float part) => new(
        Color.Lerp(a.Tint, b.Tint, part), b.Lookup ?? a.Lookup, b.Lookup == a.Lookup ? SpaceMath.Lerp(a.Amount, b.Amount, part) : b.Amount * part,
        SpaceMath.Lerp(a.Threshold, b.Threshold, part), SpaceMath.Lerp(a.Intensity, b.Intensity, part), Color.Lerp(a.BloomTint, b.BloomTint, part),
        Vector2.Lerp(a.Vignette, b.Vignette, part), SpaceMath.Lerp(a.Brightness, b.Brightness, part), SpaceMath.Lerp(a.Contrast, b.Contrast, part));

    public void Apply(PostEffects effects)
    {
        ColorGrading grading = effects.Grading;
        (grading.Enabled, grading.Tint, grading.Amount) = (Tint != Color.White || Lookup is not null, Tint, Amount);
        if (grading.Lookup != Lookup) grading.Lookup = Lookup;
        (effects.Bloom.Threshold, effects.Bloom.Intensity, effects.Bloom.Tint) = (Threshold, Intensity, BloomTint);
        effects.Photo.Vignette = Vignette == s_noVignette ? default : Vignette;
        BrightnessContrast light = effects.BrightnessContrast;
        (light.Enabled, light.Brightness, light.Contrast) = (Brightness != 0 || Contrast != 0, Brightness, Contrast);
    }
}
