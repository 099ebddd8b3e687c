using Ardo.Options;

namespace Ardo.World;

/// <summary>
/// Makes the camera store the picture as it is before the water is rendered, because the water's distortion needs it. Only if the graphics options enable that.
/// </summary>
public sealed class WaterDisortTextureBaker : Singleton<WaterDisortTextureBaker>
{
    Camera? m_targetCamera;

    public WaterDisortTextureBaker() =>
        GraphicsQualityOption.Instance.RegistOptionChangedCallback(GraphicsQualityOption.WATER_DISTORTION_ENABLE, flag => Enable(flag != 0), exec: false);

    public void RegistTargetCamera(Camera camera)
    {
        m_targetCamera = camera;
        Enable(GraphicsQualityOption.Instance.IsEnableOption(GraphicsQualityOption.WATER_DISTORTION_ENABLE));
    }

    public void Enable(bool enable)
    {
        m_targetCamera.Live()?.CopiesScene = enable;
        if (!enable) Material.SetGlobal<Texture?>("_GrabCopyTexture", null);
    }
}
