namespace Ardo.World;

/// <summary>Shows a moving portrait in a widget. A portrait that is too high for the screen is cut.</summary>
public sealed class MirelTextureBind : Component
{
    public TextureWidget m_targetTexture = null!;

    /// <summary>The portrait with its <see cref="MirelRender"/>; destroyed with this component.</summary>
    public Node m_targetPortraitObject = null!;

    MirelRender? m_portraitRender;

    public void Apply()
    {
        m_portraitRender = m_targetPortraitObject.GetBelow<MirelRender>();
        m_portraitRender?.Apply();
        m_targetTexture.Texture = m_portraitRender?.m_camera.Target;
        SetCustomUV();
    }

    public void SetCustomUV()
    {
        if (m_portraitRender.Live() is { } portrait && portrait.RefreshBounds() && portrait.GetSliceRate(Device.ScreenSize, out float top, out float bottom))
            m_targetTexture.UvRect = new(0, bottom, 1, 1 - top - bottom);
    }

    protected override void Start() => Apply();

    protected override void LateStep() => SetCustomUV();

    protected override void OnDestroyed() => m_targetPortraitObject.Live()?.Destroy(now: true);
}
