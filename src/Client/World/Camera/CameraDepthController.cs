using Ardo.Options;

namespace Ardo.World;

/// <summary>
/// Gives a cut-scene's camera the zone's glow, and at the highest graphics level its depth of field, for which it also renders the depth texture.
/// </summary>
public sealed class CameraDepthController : Component
{
    DepthOfField? m_dof;

    /// <summary>Runs after the cut-scene has replaced the game's camera, which switches the blur off.</summary>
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
