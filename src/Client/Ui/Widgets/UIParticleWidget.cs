namespace Ardo.Ui;

/// <summary>Gives the particles on its object a place in the depth order of a window, as a widget without size.</summary>
public sealed class UIParticleWidget : UIWidgetCustom
{
    Renderer? m_Renderer;
    Material? m_Mat;
    ParticleSystem? ThisSystem;

    public override Material? material { get => m_Mat; set => m_Mat = value; }

    public override Texture? mainTexture
    {
        get => m_Mat?.Has("_MainTex") == true ? m_Mat.Get<Texture>("_MainTex") : null;
        set => throw new NotImplementedException($"{GetType().Name} has no mainTexture setter");
    }

    /// <summary>Draws the particles above the widgets of lower depth.</summary>
    public void SetDepth(int depth) => Depth = depth;

    public void Init()
    {
        m_Renderer ??= Node.Get<Renderer>();
        m_Mat ??= m_Renderer?.Material;
    }

    protected override void OnCreated()
    {
        SetSize(0, 0);
        ThisSystem = Node.Get<ParticleSystem>();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        ThisSystem?.Play();
        Init();
    }

    protected override void OnDisabled()
    {
        ThisSystem?.Stop();
        base.OnDisabled();
    }
}
