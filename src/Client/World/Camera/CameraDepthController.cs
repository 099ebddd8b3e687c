using Ardo.Options;

namespace Ardo.World;

/// <summary>
/// Gives a cut-scene's camera the zone's bloom and the depth texture. At the highest graphics level, also switches on the camera's depth of field.
/// </summary>
public sealed class CameraDepthController : Component
{
    DepthOfField? m_dof;

    /// <summary>Sets up the camera. Must run after <see cref="CameraHandler.SetPlayCutScene"/>, which switches depth of field off.</summary>
    protected override void Start()
    {
        m_dof = Node.Get<DepthOfField>();
        if (Node.Get<Camera>() is { } eye)
        {
            eye.PreCull.Add(camera => CameraHandler.Instance?.DeferredPreCull(camera));
            Bloom glow = eye.Effects.Bloom;
            glow.Enabled = GraphicsQualityOption.Instance.IsEnableOption(GraphicsQualityOption.BLOOM_ENABLE);
            if (CameraHandler.Instance?.PostProcess()?.Bloom is { } zone)
                (glow.Threshold, glow.Intensity, glow.Tint) = (zone.Threshold, zone.Intensity, zone.Tint);
        }
        bool wanted = GraphicsQualityOption.Instance.Option == (long)GraphicsQualityOption.EGraphicsOptionPreset.QUALITY_HIGHEST;
        if (CameraHandler.Instance is { } handler) handler.EnableDepthTextureModeDof(wanted, m_dof, isCutScene: true);
        else m_dof?.Enabled = false;
    }

    protected override void OnDestroyed() => CameraHandler.Instance?.EnableDepthTextureModeDof(enabled: false, m_dof, isCutScene: false);
}
