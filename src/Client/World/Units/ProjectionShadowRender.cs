using Ardo.Options;

namespace Ardo.World;

/// <summary>Makes a model that isn't a unit cast a shadow, if the graphics options allow it.</summary>
public sealed class ProjectionShadowRender : Component
{
    const long OPTION = GraphicsQualityOption.UNIT_PROJECTION_SHADOW_ENABLE;

    bool m_bApplied, m_useProjectionShadow = true;

    public bool ProjectionEnabled
    {
        get => m_bApplied && m_useProjectionShadow;
        set
        {
            m_useProjectionShadow = value;
            Refresh();
        }
    }

    public void Apply() => setProjectionShadow(true);

    public void Release() => setProjectionShadow(false);

    public void setProjectionShadow(bool bEnable)
    {
        m_bApplied = bEnable;
        Refresh();
    }

    /// <summary>Applies the setting to all renderers, also those of new equipment.</summary>
    public void Refresh()
    {
        foreach (Renderer renderer in Node.GetAll<Renderer>(below: true, inactive: true)) renderer.CastsShadow = ProjectionEnabled;
    }

    protected override void Start() => GraphicsQualityOption.Instance.RegistOptionChangedCallback(OPTION, OnOptionChanged, exec: false);

    protected override void OnDestroyed() => GraphicsQualityOption.Instance.UnregistOptionChangedCallback(OPTION, OnOptionChanged);

    void OnOptionChanged(long option) => ProjectionEnabled = option != 0;
}
