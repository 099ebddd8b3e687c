using Ardo.Assets;
using Ardo.Options;

namespace Ardo.World;

// How one area's look becomes the next one's.
public sealed partial class EnvironmentManager
{
    const string BLEND_SHADER_PATH = "bundle/skybox/all/sky_default";

    /// <summary>Seconds of a change that pass in one.</summary>
    public float m_FadeSpeed = 0.8f;

    Material? m_matFade;

    Color m_globalAmbient = Color.White, m_shadowColor = new(0, 0, 0, 0.5f);
    Vector3 m_shadowCastDir = -Vector3.UnitY;
    float m_lightMapShadowApplyIntensity = 1;

    public Color GetGlobalAmbient() => m_globalAmbient;

    public Vector3 GetShadowCastDirection() => m_shadowCastDir;

    public Color GetShadowColor() => m_shadowColor;

    public float GetLightMapShadowApplyIntensity() => m_lightMapShadowApplyIntensity;

    /// <summary>Goes from one area to another; the weather changes at once, everything else over the duration.</summary>
    public void Apply(InfoSet next, InfoSet before, float duration)
    {
        CameraHandler.Instance?.SetWeather(next.weatherObj);
        StopRoutines();
        PreparePost(next.enviInfo, before.enviInfo, duration);
        StartRoutine(coApply(next, before, duration));
    }

    IEnumerator coApply(InfoSet next, InfoSet before, float duration)
    {
        // A sky is a large picture, and nobody should notice when it is read.
        if (duration > 0 && next.skyBox?.Get<Texture?>("_Tex") is { } picture)
            for (Task read = picture.ReadAhead(); !read.IsCompleted;) yield return null;
        bool sky = PrepareSky(next.skyBox, before.skyBox);
        yield return coBlend(duration, part =>
        {
            if (sky) BlendSky(next.skyBox!, before.skyBox!, part);
            BlendLight(before.enviInfo, next.enviInfo, part);
            BlendPost(before.enviInfo, next.enviInfo, part);
        });
    }

    IEnumerator coBlend(float duration, Action<float> show)
    {
        for (float past = 0; duration > 0 && past <= duration; past += Clock.Delta * m_FadeSpeed)
        {
            show(past / duration);
            yield return null;
        }
        show(1);
        LightEnvDataPrepared = true;
    }

    void InitSkyMaterial(float rotation)
    {
        m_matFade = RuntimeObjectManager.Instance?.Load<Material>(BLEND_SHADER_PATH) is { } shared ? new(shared) : new("sky");
        m_matFade.Set("_Rotation", rotation);
    }

    /// <summary>The drawn sky shows both at once; an area without a sky leaves it as it is.</summary>
    bool PrepareSky(Material? next, Material? before)
    {
        if (next is null || m_matFade is null) return false;
        if (before is null)
        {
            Debug.LogError("ChangeSkyBox Material is null");
            return false;
        }
        m_matFade.Set("_Tex", before.Get<Texture?>("_Tex"));
        m_matFade.Set("_Tex2", next.Get<Texture?>("_Tex"));
        m_matFade.Set("_Tint", before.Get<Color>("_Tint") with { A = 1 });
        m_matFade.Set("_Tint2", next.Get<Color>("_Tint") with { A = 1 });
        Lighting.Sky = m_matFade;
        return true;
    }

    void BlendSky(Material next, Material before, float part)
    {
        m_matFade!.Set("_Exposure", Space.Lerp(before.Get<float>("_Exposure"), next.Get<float>("_Exposure"), part));
        m_matFade.Set("_BlendCubemaps", part);
    }

    void BlendLight(EnvironmentInfo a, EnvironmentInfo b, float part)
    {
        (Lighting.FogColor, Lighting.FogStart, Lighting.FogEnd) = (Color.Lerp(a.FogColor, b.FogColor, part), Space.Lerp(a.m_fogNear, b.m_fogNear, part), Space.Lerp(a.m_fogFar, b.m_fogFar, part));
        // The engine looks towards the sun, the areas where its light goes.
        Lighting.SunDirection = -Space.Lerp(a.LightDirection, b.LightDirection, part);
        (Lighting.SunColor, Lighting.SunIntensity) = (Color.Lerp(a.LightColor, b.LightColor, part), Space.Lerp(a.m_lightIntensity, b.m_lightIntensity, part));
        (Lighting.Ambient, Lighting.GroundAmbient) = (Color.Lerp(a.AmbientColor, b.AmbientColor, part), Color.Lerp(a.GroundColor, b.GroundColor, part));
        (Lighting.FogSunColor, Lighting.Lamps) = (Color.Lerp(a.FogSunColor, b.FogSunColor, part), Space.Lerp(a.m_lampIntensity, b.m_lampIntensity, part));
        m_globalAmbient = Color.Lerp(a.GlobalAmbientColor, b.GlobalAmbientColor, part);
        m_lightMapShadowApplyIntensity = Space.Lerp(a.m_lightMapShadowApplyIntensity, b.m_lightMapShadowApplyIntensity, part);
        m_shadowCastDir = Space.Lerp(a.ShadowCastDirection, b.ShadowCastDirection, part);
        m_shadowColor = Color.Lerp(a.ShadowColor, b.ShadowColor, part);
    }

    static void PreparePost(EnvironmentInfo next, EnvironmentInfo before, float duration)
    {
        if (CameraHandler.Instance?.MainCamera?.Effects is not { } effects) return;
        effects.Bloom.Enabled = next.m_bBloom && GraphicsQualityOption.Instance.IsEnableOption(GraphicsQualityOption.BLOOM_ENABLE);
        effects.Grading.Enabled = next.m_bColorize;
        if (next.m_lutColorize == before.m_lutColorize && duration > 0) return;
        effects.Grading.Lookup = next.m_lutColorize.Length > 0 ? RuntimeObjectManager.Instance?.Load<Texture>(next.m_lutColorize) : null;
        effects.Grading.Blend(duration);
    }

    static void BlendPost(EnvironmentInfo a, EnvironmentInfo b, float part)
    {
        if (CameraHandler.Instance?.MainCamera?.Effects is not { } effects) return;
        // An area without bloom begins and ends at none.
        (effects.Bloom.Intensity, effects.Bloom.Threshold) = (Space.Lerp(a.m_bBloom ? a.m_bloomIntensity : 0, b.m_bBloom ? b.m_bloomIntensity : 0, part), Space.Lerp(a.m_bloomThreshold, b.m_bloomThreshold, part));
        effects.Bloom.Tint = Color.Lerp(a.BloomTint, b.BloomTint, part);
        (effects.Grading.Tint, effects.Grading.Amount) = (Color.Lerp(a.ColorizeTint, b.ColorizeTint, part), Space.Lerp(a.m_colorizeAmount, b.m_colorizeAmount, part));
    }

    void ReleaseLook()
    {
        // The next scene may have brought its own sky already.
        if (m_matFade is not null && Lighting.Sky == m_matFade) Lighting.Sky = null;
        m_matFade = null;
        if (CameraHandler.Instance?.MainCamera?.Effects is { } effects) effects.Bloom.Enabled = effects.Grading.Enabled = false;
    }
}
