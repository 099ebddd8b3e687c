/*
 * Writes the private fields that the other half of the class serializes to JSON and exposes
 * through read-only properties. Each setter replaces one field as given, without range checks or
 * effects on other fields, so they can be called in any order, and a field that isn't set keeps
 * its initializer's value.
 */
using System.Numerics;

namespace Ardo.World;

// Setters for the builder.
public sealed partial class EnvironmentInfo
{
    public void SetName(string value) => m_name = value;

    public void SetSkyBoxName(string value) => m_skyboxName = value;

    public void SetWeatherName(string value) => m_weatherName = value;

    public void SetBgm(string value) => m_bgm = value;

    public void SetVehicle(bool value) => m_bAbleVehicle = value;

    public void SetEnvVolumeEnterDuration(float value) => m_envVolumeEnterDuration = value;

    public void SetFogNear(float value) => m_fogNear = value;

    public void SetFogFar(float value) => m_fogFar = value;

    /// <summary>
    /// A share from 0 to 1; 0.88 if never set.
    /// </summary>
    public void SetFogMost(float value) => m_fogMost = value;

    public void SetFogColor(Vector4 value) => m_fogColor = value;

    public void SetFogSunColor(Vector4 value) => m_fogSunColor = value;

    /// <summary>
    /// Points away from the sun, so (0, -1, 0) is light from straight above. The shadow direction
    /// is a separate field and doesn't follow this one.
    /// </summary>
    public void SetLightDirection(Vector3 value) => m_lightDirection = value;

    public void SetLightColor(Vector4 value) => m_lightColor = value;

    public void SetLightIntensity(float value) => m_lightIntensity = value;

    public void SetLight(string value) => m_lightObject = value;

    public void SetLensFlare(string value) => m_lensFlare = value;

    public void SetLensFlareEnable(bool value) => m_lensFlareEnable = value;

    public void SetAmbientColor(Vector4 value) => m_ambientColor = value;

    public void SetAmbientIntensity(float value) => m_ambientIntensity = value;

    public void SetGroundColor(Vector4 value) => m_groundColor = value;

    public void SetGlobalAmbientColor(Vector4 value) => m_globalAmbientColor = value;

    public void SetLampIntensity(float value) => m_lampIntensity = value;

    public void SetLowSun(float value) => m_lowSun = value;

    public void SetLightMapShadowApplyIntensity(float value) => m_lightMapShadowApplyIntensity = value;

    public void SetShadowCastDirection(Vector3 value) => m_shadowCastDirection = value;

    public void SetShadowColor(Vector4 value) => m_shadowColor = value;

    /// <summary>
    /// Changes only the switch; threshold, intensity, distance and tint keep their values while
    /// bloom is off.
    /// </summary>
    public void SetBloom(bool value) => m_bBloom = value;

    public void SetBloomThreshold(float value) => m_bloomThreshold = value;

    public void SetBloomIntensity(float value) => m_bloomIntensity = value;

    public void SetBloomDistance(float value) => m_bloomDistance = value;

    public void SetBloomTint(Vector4 value) => m_bloomTint = value;

    public void SetColorizeEnable(bool value) => m_bColorize = value;

    /// <summary>
    /// Stored unrounded, but ColorizeTint clamps and rounds when read: 0.5 becomes 128/255, about
    /// 0.502, and 1.2 becomes 1.
    /// </summary>
    public void SetColorizeTint(Vector4 value) => m_colorizeTint = value;

    public void SetColorizeAmount(float value) => m_colorizeAmount = value;

    public void SetLutColorize(string value) => m_lutColorize = value;

    public void SetColorFilter(bool value) => m_bColorFilter = value;

    public void SetSaturation(float value) => m_saturation = value;

    /// <summary>
    /// Copies the keys into a new list that replaces the old one, so later changes to the caller's
    /// sequence have no effect. The order is kept as given, and null throws.
    /// </summary>
    public void SetRedColorKey(IEnumerable<Vector4> keys) => m_listRedColorKey = [.. keys];

    public void SetGreenColorKey(IEnumerable<Vector4> keys) => m_listGreenColorKeys = [.. keys];

    public void SetBlueColorKey(IEnumerable<Vector4> keys) => m_listBlueColorKeys = [.. keys];
}
