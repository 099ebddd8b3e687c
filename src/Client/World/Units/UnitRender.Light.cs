/*
 * Runs two independent kinds of lighting from BeginLight, which Initialize calls, until EndLight,
 * which Release and OnDestroyed call. Volume lighting registers the unit with a manager, while the
 * lightmap shade follows a graphics option whose callback starts or stops the blend process.
 * Initialize calls Release first, so EndLight also runs before anything has begun.
 */
using Ardo.Options;
using unit_meta;
using static Ardo.World.LightmapColorBlendProcess;

namespace Ardo.World;

// Lights a unit by the environment volume in which it stands, and darkens it where the lightmap below it is dark.
public sealed partial class UnitRender
{
    const long SHADE_OPTION = GraphicsQualityOption.LIGHT_MAP_COLOR_BLEND_TO_UNIT_ENABLE;

    /// <summary>Metres above a new unit's position from which the ray to the ground starts.</summary>
    const float FIRST_LOOK = 10;

    static readonly int s_windows = Layers.Mask("UI", "UI_Reflect_Target");

    /// <summary>Cached, since reading the singleton while the game shuts down would create a new one.</summary>
    EnvironmentVolumeBasedUnitLightingManager? m_lightingManager;
    LightmapColorBlendProcess? m_colorBlendProcess;

    public void RequestLightmapColorBlendStart()
    {
        // Only one process may run: a second would overwrite the sole reference through which the
        // first can be stopped.
        if (m_colorBlendProcess is not null || m_Owner is not { } owner || CycleOf(owner) is not { } cycle) return;
        Node? head = owner.p_UnitData.UnitMetaData.UnitType == UnitType_e.Pc ? owner.p_UnitParts?.HeadBone : null;
        m_colorBlendProcess = LightmapColorBlander.Instance.RequestLightmapColorBlendStart(cycle, head ?? Node, p_Renderers);
    }

    public void RequestLightmapColorBlendEnd()
    {
        m_colorBlendProcess?.Stop();
        m_colorBlendProcess = null;
    }

    /// <summary>
    /// The shift binds tighter than &amp;, so layer 5 becomes 32 and is tested against the mask. A
    /// null node counts as outside.
    /// </summary>
    static bool IsInWindow(Node? node) => node is not null && (s_windows & 1 << node.Layer) != 0;

    void OnApplyLightMapOptionChanged(long option)
    {
        if (option != 0)
        {
            RequestLightmapColorBlendStart();
            return;
        }
        RequestLightmapColorBlendEnd();
        // Stopping the process comes first; then 1 clears the shade, as in ResetLook.
        p_Renderers.PaintShade(1);
    }

    void BeginLight()
    {
        if (m_Owner is not { } owner) return;
        if (Node.Name != nameof(PlayerView) && !IsInWindow(Node.Parent)) BeginShade();
        if (IsInWindow(Node)) return;
        m_lightingManager = EnvironmentVolumeBasedUnitLightingManager.Instance;
        m_lightingManager.AddNewUnitLightManagement(this, owner.p_UnitData);
    }

    void BeginShade()
    {
        // Registered even while the option is off, so that switching it on later starts the blend.
        GraphicsQualityOption.Instance.RegistOptionChangedCallback(SHADE_OPTION, OnApplyLightMapOptionChanged, exec: false);
        if (!GraphicsQualityOption.Instance.IsEnableOption(SHADE_OPTION)) return;
        // A null result leaves the shade as it was.
        if (LightmapColorBlander.Instance.GetShadowBelow(Node.Position + Vector3.UnitY * FIRST_LOOK) is { } shade)
            p_Renderers.PaintShade(shade);
        RequestLightmapColorBlendStart();
    }

    void EndLight()
    {
        GraphicsQualityOption.Instance.UnregistOptionChangedCallback(SHADE_OPTION, OnApplyLightMapOptionChanged);
        RequestLightmapColorBlendEnd();
        m_lightingManager?.RemoveUnitLightManagement(this);
        m_lightingManager = null;
    }
}
