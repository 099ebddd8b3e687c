namespace Ardo.DevTools;

/// <summary>Lets a camera draw into a texture, which is smaller than the screen if the frame rate is low when the component starts.</summary>
public sealed class PostProcssingUpscaling : Component
{
    const int SLOW = 20, FLUENT = 30;

    public Camera m_camera = null!;

    protected override void Start()
    {
        if (Fps.Instance is not { Value: var rate }) return;
        Vector2 size = Device.ScreenSize * (rate < SLOW ? 0.5f : rate < FLUENT ? 0.7f : 1);
        m_camera.Target = new((int)size.X, (int)size.Y) { Name = "PostProcssingUpScalingTexture" };
    }

    protected override void OnDestroyed() => m_camera.Live()?.Target = null;
}
