namespace Ardo.Ui;

/// <summary>Sorts the particles on this node into the window's drawing order. To the layout it is a widget without size.</summary>
[Obsolete(ObsoleteReasons.WIDGET)]
public sealed class UIParticleWidget : UIWidgetCustom
{
    const float WIDE = 1.7777778f;

    Renderer? m_Renderer;
    Material? m_Mat;
    ParticleSystem? ThisSystem;

    public override Material? material { get => m_Mat; set => m_Mat = value; }

    public override Texture? mainTexture
    {
        get => m_Mat?.Has("_MainTex") == true ? m_Mat.Get<Texture>("_MainTex") : null;
        set => throw new NotImplementedException($"{GetType().Name} has no mainTexture setter");
    }

    /// <summary>Draws the particles above all widgets of a lower depth.</summary>
    public void SetDepth(int depth) => Depth = depth;

    public void Init()
    {
        m_Renderer ??= Node.Get<Renderer>();
        m_Mat ??= m_Renderer?.Material;
    }

    /// <summary>Shrinks the particles on screens narrower than 16:9, where windows shrink but particles with a local scale don't.</summary>
    public void ResizeParticle()
    {
        ThisSystem = Node.Get<ParticleSystem>();
        if (ThisSystem is not { ScalesLocally: true } system) return;
        Vector2 screen = Device.ScreenSize;
        system.Multiplier = Math.Clamp((screen.X - ScreenArea.IOSXSafeX()) / screen.Y / WIDE, 0, 1);
        system.Restart();
    }

    protected override void OnCreated()
    {
        SetSize(0, 0);
        ResizeParticle();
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
