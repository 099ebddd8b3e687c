using Ardo.Options;

namespace Ardo.World;

// The depth texture for depth of field and water. It is rendered at half the size, with few layers, and only while one of these effects is on.
public sealed partial class CameraHandler
{
    /// <summary>Flags of the graphics options that are set from the medium level upwards.</summary>
    const long DEPTH_LEVELS = 0xC00;

    public List<string> PointOfFocusCullMask = ["Background_Terrain", "player"];

    public List<string> FocusDistanceCullMask =
        ["Background_Terrain", "player", "Background_Static", "Background_ViewBlock_Passless", "Actor"];

    public List<string> CutSceneCullMask =
    [
        "Default", "TransparentFX", "player", "Background", "Monster", "NPC", "Actor", "Background_ViewBlock_Passless",
        "Background_ViewBlock_AlphaBlend", "Background_Static", "Background_Terrain", "Background_Burshed_Object",
        "Background_ChunkParticle", "IngameFX",
    ];

    readonly List<int> m_listWater = [];

    DepthOfField? m_Dof;
    CameraRenderTargets? m_renderTargets;
    Camera? m_deferredCamera;
    RenderTexture? m_mrtTex;
    Texture? m_mrtDepth;
    int m_DeferredCullingMask;
    bool m_DeferredInitialized, m_enabledDepthDof, m_enabledDepthWater, m_enableCameraDepthGraphicOption;

    /// <summary>Blurs what is far from the player in close views; null before the player's character exists.</summary>
    public DepthOfField? Dof => m_Dof;

    public CameraRenderTargets? MainCameraRenderTargets => m_renderTargets;

    public Camera? DeferredCamera => m_deferredCamera;

    /// <summary>Whether the graphics options allow effects that need the depth texture.</summary>
    public bool EnableCameraDepthGraphicOption => m_enableCameraDepthGraphicOption;

    /// <summary>Keeps the player's character in focus.</summary>
    public void SetDof()
    {
        m_Dof = m_CamObj?.Get<DepthOfField>();
        m_Dof?.FocusPoint = UnitManager.Instance?.PC?.p_Transform;
    }

    /// <summary>Switches depth of field on or off, and with it the depth texture.</summary>
    public void EnableDepthTextureModeDof(bool enabled, DepthOfField? dof, bool isCutScene)
    {
        m_enabledDepthDof = enabled && m_enableCameraDepthGraphicOption;
        dof?.Enabled = m_enabledDepthDof;
        if (m_enabledDepthDof && isCutScene) See(CutSceneCullMask);
        else See(m_enabledDepthDof && dof?.FocusPoint is null ? FocusDistanceCullMask : PointOfFocusCullMask);
    }

    public void SetCameraDepthGraphicOption(bool enabled)
    {
        m_enableCameraDepthGraphicOption = enabled;
        if (enabled) return;
        EnableDepthTextureModeDof(enabled: false, m_Dof, isCutScene: false);
        m_enabledDepthWater = false;
    }

    public void SetDeferredCullingMask(int mask) => m_DeferredCullingMask = mask;

    public void AddWater(int id)
    {
        if (!m_listWater.Contains(id)) m_listWater.Add(id);
    }

    /// <summary>Removes a water surface. After the last one, the depth texture isn't rendered for water any more.</summary>
    public void RemoveWater(int id)
    {
        m_listWater.Remove(id);
        if (m_listWater.Count == 0) EnableDepthTextureModeWater(false);
    }

    public void EnableDepthTextureModeWater(bool enabled)
    {
        if (!m_enabledDepthDof) See(PointOfFocusCullMask);
        m_enabledDepthWater = enabled && m_enableCameraDepthGraphicOption;
    }

    /// <summary>Renders the depth of what a camera is about to render, and makes it available to all shaders.</summary>
    public void DeferredPreCull(Camera camera)
    {
        if (!m_DeferredInitialized || !(m_enabledDepthDof || m_enabledDepthWater) || m_deferredCamera is not { } pass) return;
        (pass.Node.Position, pass.Node.Rotation) = (camera.Node.Position, camera.Node.Rotation);
        (pass.FieldOfView, pass.Near, pass.Far, pass.Projection) = (camera.FieldOfView, camera.Near, camera.Far, camera.Projection);
        camera.LayerDistances.CopyTo(pass.LayerDistances, 0);
        (pass.Mask, pass.Target) = (m_DeferredCullingMask & camera.Mask, CameraRenderTargets.Fit(ref m_mrtTex, 2, depthBits: 24));
        pass.Render();
        // A new global value makes every material read its values again, so it is set only if the texture has changed.
        if (m_mrtDepth != pass.Target.Depth) Material.SetGlobal("_CameraDepthTexture", m_mrtDepth = pass.Target.Depth);
    }

    void CreateDepthPass()
    {
        m_renderTargets = m_CamObj?.Get<CameraRenderTargets>();
        m_CamObj?.Get<DepthOfField>()?.Enabled = false;
        m_deferredCamera = new Node("__deferred camera", m_Transform).Add<Camera>();
        (m_deferredCamera.Enabled, m_deferredCamera.KeepsDepth) = (false, true);
        See(PointOfFocusCullMask);
        m_Camera?.PreCull.Add(DeferredPreCull);
        m_DeferredInitialized = true;
        GraphicsQualityOption.Instance.RegistOptionChangedCallback(DEPTH_LEVELS, OnSceneLevel, exec: true);
    }

    void ReleaseDepthPass()
    {
        GraphicsQualityOption.Instance.UnregistOptionChangedCallback(DEPTH_LEVELS, OnSceneLevel);
        (m_DeferredInitialized, m_mrtTex, m_mrtDepth) = (false, null, null);
    }

    void OnSceneLevel(long flags) => SetCameraDepthGraphicOption(flags != 0);

    void See(List<string> layers)
    {
        m_DeferredCullingMask = 0;
        foreach (string layer in layers) m_DeferredCullingMask |= 1 << Layers.Index(layer);
    }
}
