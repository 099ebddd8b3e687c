using Ardo.Options;

namespace Ardo.World;

/// <summary>Gives a cut-scene's camera its depth of field at the highest graphics level, and renders the depth texture for it.</summary>
public sealed class CameraDepthController : Component
{
    DepthOfField? m_dof;

    /// <summary>Runs after the cut-scene has replaced the game's camera, which switches the blur off.</summary>
    protected override void Start()
    {
        m_dof = Node.Get<DepthOfField>();
        Node.Get<Camera>()?.PreCull.Add(camera => CameraHandler.Instance?.DeferredPreCull(camera));
        bool wanted = GraphicsQualityOption.Instance.Option == (long)GraphicsQualityOption.EGraphicsOptionPreset.QUALITY_HIGHEST;
        if (CameraHandler.Instance is { } handler) handler.EnableDepthTextureModeDof(wanted, m_dof, isCutScene: true);
        else m_dof?.Enabled = false;
    }

    protected override void OnDestroyed() => CameraHandler.Instance?.EnableDepthTextureModeDof(enabled: false, m_dof, isCutScene: false);
}
