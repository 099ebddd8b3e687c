/*
 * Applies the bloom and colour grading of the area that the player enters. Apply calls ChangeBloom
 * and ChangeColorize, which switch the effect at once and then start a routine that blends its
 * values through coBlend. InitPostProcess has to run first, because without m_postProcess both
 * return early. ReleasePostProcess undoes it before the manager is initialised again or destroyed.
 */
using Ardo.Options;

namespace Ardo.World;

// The post-processing of an area: bloom and colour grading.
public sealed partial class EnvironmentManager
{
    PostEffects? m_postProcess;
    Routine? m_coChangeBloom, m_coChangeColorize;

    public void ChangeBloom(EnvironmentInfo next, EnvironmentInfo before, float fDuration)
    {
        if (m_postProcess?.Bloom is not { } bloom) return;
        // Set before the blend starts, so bloom stops at once on entering an area without it; only
        // its appearance is gradual.
        bloom.Enabled = next.Bloom && GraphicsQualityOption.Instance.IsEnableOption(GraphicsQualityOption.BLOOM_ENABLE);
        if (!next.Bloom)
        {
            // The next area has no bloom. A later transition to an area with bloom starts from these values.
            next.SetBloomThreshold(0);
            next.SetBloomIntensity(0);
            next.SetBloomDistance(0);
            next.SetBloomTint(Vector4.One);
        }
        Restart(ref m_coChangeBloom, coChangeBloom(bloom, next, before, fDuration));
    }

    public void ChangeColorize(EnvironmentInfo next, EnvironmentInfo before, float fDuration)
    {
        if (m_postProcess?.Grading is not { } grading) return;
        grading.Enabled = next.ColorizeEnable;
        if (!next.ColorizeEnable)
        {
            // Overwrites the area's own data with neutral values, the same as in InitPostProcess,
            // so that leaving this area blends from an untinted picture.
            next.SetColorizeTint(Vector4.One);
            next.SetColorizeAmount(1);
        }
        Restart(ref m_coChangeColorize, coChangeColorize(grading, next, before, fDuration));
    }

    void OnBloomOptionChanged(long option) => m_postProcess?.Bloom.Enabled = option == GraphicsQualityOption.BLOOM_ENABLE;

    void InitPostProcess()
    {
        m_postProcess = CameraHandler.Instance?.PostProcess();
        if (m_postProcess is not { Bloom: var bloom, Grading: var grading }) return;
        (bloom.Enabled, bloom.Intensity, bloom.Threshold) = (false, 0, 0);
        (grading.Enabled, grading.Tint, grading.Amount) = (false, Color.White, 1);
        grading.Blend(0);
        GraphicsQualityOption.Instance.RegistOptionChangedCallback(GraphicsQualityOption.BLOOM_ENABLE, OnBloomOptionChanged, exec: false);
        GraphicsQualityOption.Instance.RegistOptionChangedCallback(
            GraphicsQualityOption.LENS_FLEAR_ENABLE, OnLensFlareChanged, exec: false);
    }

    /// <summary>
    /// Does nothing without effects, since InitPostProcess then registered no callbacks. Clearing
    /// the field at the end makes a repeated call harmless.
    /// </summary>
    void ReleasePostProcess()
    {
        if (m_postProcess is null) return;
        // The routines hold the effects themselves and would go on changing them after the field
        // is cleared.
        m_coChangeBloom?.Stop();
        m_coChangeColorize?.Stop();
        m_postProcess.Bloom.Enabled = m_postProcess.Grading.Enabled = false;
        GraphicsQualityOption.Instance.UnregistOptionChangedCallback(GraphicsQualityOption.BLOOM_ENABLE, OnBloomOptionChanged);
        GraphicsQualityOption.Instance.UnregistOptionChangedCallback(GraphicsQualityOption.LENS_FLEAR_ENABLE, OnLensFlareChanged);
        m_postProcess = null;
    }

    IEnumerator coChangeBloom(Bloom bloom, EnvironmentInfo b, EnvironmentInfo a, float fDuration) => coBlend(fDuration, part =>
    {
        bloom.Intensity = SpaceMath.Lerp(a.BloomIntensity, b.BloomIntensity, part);
        bloom.Threshold = SpaceMath.Lerp(a.BloomThreshold, b.BloomThreshold, part);
        bloom.Tint = Color.Lerp(a.BloomTint, b.BloomTint, part);
    });

    IEnumerator coChangeColorize(ColorGrading grading, EnvironmentInfo b, EnvironmentInfo a, float fDuration)
    {
        grading.Lookup = Load<Texture>(b.LutColorize);
        // coBlend advances by m_FadeSpeed per second, so the real time is the duration divided by
        // it: 5 seconds at 0.8 take 6.25. Zero if the previous area has no picture or the same
        // one.
        grading.Blend(a.LutColorize.Length > 0 && a.LutColorize != b.LutColorize ? fDuration / m_FadeSpeed : 0);
        yield return coBlend(fDuration, part =>
        {
            grading.Amount = SpaceMath.Lerp(a.ColorizeAmount, b.ColorizeAmount, part);
            grading.Tint = Color.Lerp(a.ColorizeTint, b.ColorizeTint, part);
        });
        grading.Blend(0);
    }
}
