namespace Ardo.World;

/// <summary>Sky, fog, light and weather of an area.</summary>
public sealed class EnvironmentInfo
{
    /// <summary>Paths of the sky's material and of the weather's effect.</summary>
    public string m_skyboxName = "", m_weatherName = "", m_bgm = "";

    public float m_fogNear, m_fogFar;
    public bool m_bBloom;
    public float m_bloomThreshold, m_bloomIntensity;
    public bool m_bAbleVehicle = true;
    public float m_envVolumeEnterDuration = 5;
    public float m_lightIntensity = 1, m_lightMapShadowApplyIntensity = 1;
    public bool m_bColorize;
    public float m_colorizeAmount = 1;

    /// <summary>Path of a picture that gives the colours others.</summary>
    public string m_lutColorize = "";

    /// <summary>How far lanterns and windows are lit.</summary>
    public float m_lampIntensity;

    /// <summary>What the open sky and the ground throw on everything, and the fog towards the sun.</summary>
    public float[] m_ambientColor = [1, 1, 1, 1], m_groundColor = [1, 1, 1, 1], m_fogSunColor = [1, 1, 1, 1];

    public float[] m_fogColor = [1, 1, 1, 1], m_bloomTint = [1, 1, 1, 1], m_lightColor = [1, 1, 1, 1], m_globalAmbientColor = [1, 1, 1, 1], m_shadowColor = [0, 0, 0, 0.5f], m_colorizeTint = [1, 1, 1, 1];

    /// <summary>Where light and shadows fall to.</summary>
    public float[] m_lightDirection = [0, -1, 0], m_shadowCastDirection = [0.39f, -0.77f, 0.49f];

    public Color AmbientColor => ColorOf(m_ambientColor);

    public Color GroundColor => ColorOf(m_groundColor);

    public Color FogSunColor => ColorOf(m_fogSunColor);

    public Color FogColor => ColorOf(m_fogColor);

    public Color BloomTint => ColorOf(m_bloomTint);

    public Color LightColor => ColorOf(m_lightColor);

    public Color GlobalAmbientColor => ColorOf(m_globalAmbientColor);

    public Color ShadowColor => ColorOf(m_shadowColor);

    public Color ColorizeTint => ColorOf(m_colorizeTint);

    public Vector3 LightDirection => new(m_lightDirection);

    public Vector3 ShadowCastDirection => new(m_shadowCastDirection);

    static Color ColorOf(float[] numbers) => new(numbers[0], numbers[1], numbers[2], numbers.ElementAtOrDefault(3));
}
