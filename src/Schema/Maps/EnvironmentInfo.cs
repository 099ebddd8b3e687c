using System.Numerics;
using System.Text.Json.Serialization;

namespace Ardo.World;

/// <summary>Sky, fog, light and weather of an area. The last component of a colour is its opacity; assets are given by their paths.</summary>
public sealed partial class EnvironmentInfo
{
    [JsonInclude] string m_name = "", m_skyboxName = "", m_weatherName = "", m_bgm = "";
    [JsonInclude] bool m_bAbleVehicle = true;
    [JsonInclude] float m_envVolumeEnterDuration = 5;

    [JsonInclude] float m_fogNear, m_fogFar, m_fogMost = 0.88f;
    [JsonInclude] Vector4 m_fogColor = Vector4.One, m_fogSunColor = Vector4.One;

    [JsonInclude] Vector3 m_lightDirection = new(0, -1, 0), m_shadowCastDirection = new(0.39f, -0.77f, 0.49f);
    [JsonInclude] Vector4 m_lightColor = Vector4.One, m_shadowColor = new(0, 0, 0, 0.5f);
    [JsonInclude] Vector4 m_ambientColor = Vector4.One, m_groundColor = Vector4.One, m_globalAmbientColor = Vector4.One;
    [JsonInclude] float m_lightIntensity = 1, m_ambientIntensity, m_lampIntensity, m_lowSun, m_lightMapShadowApplyIntensity = 1;
    [JsonInclude] string m_lightObject = "", m_lensFlare = "";
    [JsonInclude] bool m_lensFlareEnable = true;

    [JsonInclude] bool m_bBloom;
    [JsonInclude] float m_bloomThreshold, m_bloomIntensity, m_bloomDistance;
    [JsonInclude] Vector4 m_bloomTint = Vector4.One;

    [JsonInclude] bool m_bColorize, m_bColorFilter;
    [JsonInclude] float m_colorizeAmount = 1, m_saturation;
    [JsonInclude] Vector4 m_colorizeTint = Vector4.One;
    [JsonInclude] string m_lutColorize = "";
    [JsonInclude] List<Vector4> m_listRedColorKey = [], m_listGreenColorKeys = [], m_listBlueColorKeys = [];

    public string Name => m_name;

    public string SkyboxName => m_skyboxName;

    /// <summary>Path of the effect that moves with the camera, such as rain.</summary>
    public string WeatherName => m_weatherName;

    public string Bgm => m_bgm;

    public bool AbleVehicle => m_bAbleVehicle;

    /// <summary>Duration in seconds of the transition from the last area's environment to this one.</summary>
    public float EnvVolumeEnterDuration => m_envVolumeEnterDuration;

    public float FogNear => m_fogNear;

    public float FogFar => m_fogFar;

    /// <summary>The largest share of the fog's colour in a pixel's colour, from 0 to 1.</summary>
    public float FogMost => m_fogMost;

    public Vector4 FogColor => m_fogColor;

    /// <summary>Colour of the fog in the direction of the sun.</summary>
    public Vector4 FogSunColor => m_fogSunColor;

    /// <summary>The direction in which the light shines, away from the sun.</summary>
    public Vector3 LightDirection => m_lightDirection;

    public Vector4 LightColor => m_lightColor;

    public float LightIntensity => m_lightIntensity;

    public string Light => m_lightObject;

    public string LensFlare => m_lensFlare;

    public bool LensFlareEnable => m_lensFlareEnable;

    /// <summary>Ambient light from the sky.</summary>
    public Vector4 AmbientColor => m_ambientColor;

    public float AmbientIntensity => m_ambientIntensity;

    /// <summary>Ambient light from the ground.</summary>
    public Vector4 GroundColor => m_groundColor;

    /// <summary>Tint of the ambient light on units.</summary>
    public Vector4 GlobalAmbientColor => m_globalAmbientColor;

    /// <summary>Brightness of lanterns and lit windows.</summary>
    public float LampIntensity => m_lampIntensity;

    /// <summary>Which shadows of the light map are used: 1 for the long ones of a low sun, 0 for the short ones of a high sun.</summary>
    public float LowSun => m_lowSun;

    public float LightMapShadowApplyIntensity => m_lightMapShadowApplyIntensity;

    public Vector3 ShadowCastDirection => m_shadowCastDirection;

    public Vector4 ShadowColor => m_shadowColor;

    public bool Bloom => m_bBloom;

    public float BloomThreshold => m_bloomThreshold;

    public float BloomIntensity => m_bloomIntensity;

    public float BloomDistance => m_bloomDistance;

    public Vector4 BloomTint => m_bloomTint;

    public bool ColorizeEnable => m_bColorize;

    /// <summary>The tint, rounded to 8 bits per channel.</summary>
    public Vector4 ColorizeTint => Vector4.Round(Vector4.Clamp(m_colorizeTint, Vector4.Zero, Vector4.One) * 255) / 255;

    public float ColorizeAmount => m_colorizeAmount;

    /// <summary>Path of the lookup texture with which colours are replaced.</summary>
    public string LutColorize => m_lutColorize;

    public bool ColorFilter => m_bColorFilter;

    public float Saturation => m_saturation;

    /// <summary>Keys of the curve for the red channel: time, value, slope before the key and slope after it.</summary>
    public IReadOnlyList<Vector4> RedColorKeys => m_listRedColorKey;

    public IReadOnlyList<Vector4> GreenColorKeys => m_listGreenColorKeys;

    public IReadOnlyList<Vector4> BlueColorKeys => m_listBlueColorKeys;
}
