using Ardo.Options;

namespace Ardo.World;

// Transitions from one area's sky, fog and light to those of the next.
public sealed partial class EnvironmentManager
{
    const string BLEND_SHADER_PATH = ConfigData.SKYBOX_OBJECT_PATH + "/all/sky_default";

    /// <summary>The speed of transitions; 1 is real time.</summary>
    public float m_FadeSpeed = 0.8f;

    Routine? m_coChangeSky, m_coChangeFog, m_coChangeLight;

    /// <summary>The material of the visible sky, which can blend the skies of two areas.</summary>
    Material? m_matFade;

    DirectionalLight? m_mainLight;
    LensFlare? m_lensFlare;
    bool m_lensFlareEnable, m_lightEnvDataPrepared;

    Color m_globalAmbient = Color.White, m_shadowColor = new(0, 0, 0, 0.5f);
    Vector3 m_shadowCastDir = -Vector3.UnitY;
    float m_lightMapShadowApplyIntensity = 1;

    /// <summary>Whether the first area's light has been applied.</summary>
    public bool LightEnvDataPrepared => m_lightEnvDataPrepared;

    public Color GetGlobalAmbient() => m_globalAmbient;

    public Color GetGlobalAmbient(Vector3 position) => GetInfoSet(position)?.enviInfo.GlobalAmbientColor ?? Color.White;

    public Vector3 GetShadowCastDirection() => m_shadowCastDir;

    public Color GetShadowColor() => m_shadowColor;

    public float GetLightMapShadowApplyIntensity() => m_lightMapShadowApplyIntensity;

    public void SetLightEnable(bool isEnable) => m_mainLight.Live()?.Show(isEnable);

    /// <summary>Blends to another sky. Null keeps the current one.</summary>
    public void ChangeSkyBox(Material? next, Material? before, float fDuration)
    {
        if (next is null || m_matFade is null) return;
        m_coChangeSky?.Stop();
        if (before is null) Debug.LogError("ChangeSkyBox Material is null");
        else m_coChangeSky = StartRoutine(coChangeSkyBox(m_matFade, new(next), new(before), fDuration));
    }

    public void ChangeFog(EnvironmentInfo next, EnvironmentInfo before, float fDuration) =>
        Restart(ref m_coChangeFog, coChangeFog(next, before, fDuration));

    /// <summary>Blends from the current area's fog to the fog for the seekers in hide-and-seek.</summary>
    public void ChangeFogHidAndSeek(HideAndSeekFogInfo fog)
    {
        if (Current?.enviInfo is not { } info) return;
        (Color color, float near, float far) = (Lighting.FogColor, Lighting.FogStart, Lighting.FogEnd);
        info.SetFogColor(new(fog.nFogColorR, fog.nFogColorG, fog.nFogColorB, fog.nFogColorA));
        info.SetFogNear(fog.nFogNear);
        info.SetFogFar(fog.nFogFar);
        Restart(ref m_coChangeFog, coBlend(1, part =>
        {
            Lighting.FogColor = Color.Lerp(color, info.FogColor, part);
            Lighting.FogStart = SpaceMath.Lerp(near, info.FogNear, part);
            Lighting.FogEnd = SpaceMath.Lerp(far, info.FogFar, part);
        }));
    }

    public void ChangeLight(EnvironmentInfo next, EnvironmentInfo before, float fDuration) =>
        Restart(ref m_coChangeLight, coChangeLight(next, before, fDuration));

    void OnLensFlareChanged(long option) =>
        m_mainLight?.Flare = option == GraphicsQualityOption.LENS_FLEAR_ENABLE && m_lensFlareEnable ? m_lensFlare : null;

    void InitSkyMaterial()
    {
        if (m_mapEnvironmentInfo is null) return;
        Lighting.Sky = m_matFade = Load<Material>(BLEND_SHADER_PATH) is { } shared ? new(shared) : new("sky");
        m_matFade.Set("_Rotation", m_mapEnvironmentInfo.SkyboxRotation);
        m_matFade.Set("_Exposure", 1f);
        m_matFade.Set("_BlendCubemaps", 0f);
    }

    void ReleaseLook()
    {
        m_coChangeSky?.Stop();
        m_coChangeFog?.Stop();
        m_coChangeLight?.Stop();
        // The next scene may have set its own sky already, which must stay.
        if (m_matFade is not null && Lighting.Sky == m_matFade) Lighting.Sky = null;
        m_matFade = null;
    }

    /// <summary>Replaces a running transition of the same kind.</summary>
    void Restart(ref Routine? running, IEnumerator blend)
    {
        running?.Stop();
        running = StartRoutine(blend);
    }

    /// <summary>Calls <paramref name="show"/> in each frame with the progress from 0 to 1.</summary>
    IEnumerator coBlend(float fDuration, Action<float> show)
    {
        for (float past = 0; fDuration > 0 && past <= fDuration; past += Clock.Delta * m_FadeSpeed)
        {
            show(past / fDuration);
            yield return null;
        }
        show(1);
    }

    IEnumerator coChangeSkyBox(Material drawn, Sky next, Sky before, float fDuration)
    {
        before.Show(drawn);
        // Sky textures are large, so they are loaded in the background to avoid a stutter.
        if (fDuration > 0 && next.Cube is { } cube && cube != before.Cube)
        {
            for (Task read = cube.ReadAhead(); !read.IsCompleted;) yield return null;
        }
        drawn.Set("_Tex2", next.Cube);
        drawn.Set("_Tint2", next.Tint);
        yield return coBlend(fDuration, part =>
        {
            drawn.Set("_Exposure", SpaceMath.Lerp(before.Exposure, next.Exposure, part));
            drawn.Set("_BlendCubemaps", part);
        });
        next.Show(drawn);
    }

    IEnumerator coChangeFog(EnvironmentInfo b, EnvironmentInfo a, float fDuration) => coBlend(fDuration, part =>
    {
        Lighting.FogColor = Color.Lerp(a.FogColor, b.FogColor, part);
        Lighting.FogSunColor = Color.Lerp(a.FogSunColor, b.FogSunColor, part);
        Lighting.FogStart = SpaceMath.Lerp(a.FogNear, b.FogNear, part);
        Lighting.FogEnd = SpaceMath.Lerp(a.FogFar, b.FogFar, part);
        Lighting.FogMost = SpaceMath.Lerp(a.FogMost, b.FogMost, part);
    });

    IEnumerator coChangeLight(EnvironmentInfo b, EnvironmentInfo a, float fDuration)
    {
        // Stored even while lens flares are disabled, so that enabling them shows the flare of this area.
        (m_lensFlareEnable, m_lensFlare) = (b.LensFlareEnable, LensFlare.Read(Load<DataAsset>(b.LensFlare)));
        OnLensFlareChanged(GraphicsQualityOption.Instance.Option & GraphicsQualityOption.LENS_FLEAR_ENABLE);
        yield return coBlend(fDuration, part =>
        {
            m_mainLight?.SetSun(
                SpaceMath.Lerp(a.LightDirection, b.LightDirection, part),
                Color.Lerp(a.LightColor, b.LightColor, part),
                SpaceMath.Lerp(a.LightIntensity, b.LightIntensity, part));
            Lighting.Ambient = Color.Lerp(a.AmbientColor, b.AmbientColor, part);
            Lighting.GroundAmbient = Color.Lerp(a.GroundColor, b.GroundColor, part);
            Lighting.Lamps = SpaceMath.Lerp(a.LampIntensity, b.LampIntensity, part);
            Lighting.LowSun = SpaceMath.Lerp(a.LowSun, b.LowSun, part);
            m_globalAmbient = Color.Lerp(a.GlobalAmbientColor, b.GlobalAmbientColor, part);
            m_lightMapShadowApplyIntensity = SpaceMath.Lerp(a.LightMapShadowApplyIntensity, b.LightMapShadowApplyIntensity, part);
            m_shadowCastDir = SpaceMath.Lerp(a.ShadowCastDirection, b.ShadowCastDirection, part);
            m_shadowColor = Color.Lerp(a.ShadowColor, b.ShadowColor, part);
            (Lighting.ShadowDirection, Lighting.ShadowColor) = (GetShadowCastDirection(), GetShadowColor());
        });
        m_lightEnvDataPrepared = true;
    }

    /// <summary>The properties that the visible sky takes from the sky material of an area.</summary>
    readonly struct Sky(Material material)
    {
        public Texture? Cube { get; } = material.Has("_Tex") ? material.Get<Texture?>("_Tex") : null;

        public Color Tint { get; } = material.Has("_Tint") ? material.Get<Color>("_Tint") with { A = 1 } : new(0.5f, 0.5f, 0.5f);

        public float Exposure { get; } = material.Has("_Exposure") ? material.Get<float>("_Exposure") : 1;

        public void Show(Material drawn)
        {
            drawn.Set("_Tex", Cube);
            drawn.Set("_Tint", Tint);
            drawn.Set("_Exposure", Exposure);
            drawn.Set("_BlendCubemaps", 0f);
        }
    }
}
