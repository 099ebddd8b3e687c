using Ardo.Options;

namespace Ardo.World;

// A unit is lit by the area in which it stands, and darker where the ground is.
public sealed partial class UnitRender
{
    EnvironmentVolumeBasedUnitLightingManager? m_lightingManager;
    LightmapColorBlendProcess? m_blendProcess;

    void BeginLight()
    {
        if (m_Owner is not { } owner) return;
        m_lightingManager = EnvironmentVolumeBasedUnitLightingManager.Instance;
        m_lightingManager.AddNewUnitLightManagement(this, owner.p_UnitData);
        if (GraphicsQualityOption.Instance.IsEnableOption(GraphicsQualityOption.LIGHT_MAP_COLOR_BLEND_TO_UNIT_ENABLE))
            m_blendProcess = LightmapColorBlander.Instance.RequestLightmapColorBlendStart(owner.Node, p_Renderers);
    }

    void EndLight()
    {
        m_lightingManager?.RemoveUnitLightManagement(this);
        m_blendProcess?.Stop();
        (m_lightingManager, m_blendProcess) = (null, null);
    }
}
