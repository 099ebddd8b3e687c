using Ardo.Options;

namespace Ardo.World;

/// <summary>Lets a figure that is no unit throw its true shadow on the ground, as far as the player's options allow.</summary>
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

    /// <summary>Takes in what the figure has put on.</summary>
    public void Refresh()
    {
        foreach (Renderer renderer in Node.GetAll<Renderer>(below: true, inactive: true)) renderer.CastsShadow = ProjectionEnabled;
    }

    protected override void Start() => GraphicsQualityOption.Instance.RegistOptionChangedCallback(OPTION, OnOptionChanged, exec: false);

    protected override void OnDestroyed() => GraphicsQualityOption.Instance.UnregistOptionChangedCallback(OPTION, OnOptionChanged);

    void OnOptionChanged(long option) => ProjectionEnabled = option != 0;
}
