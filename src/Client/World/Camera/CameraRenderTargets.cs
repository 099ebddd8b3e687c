namespace Ardo.World;

/// <summary>Textures of the screen's size, in which effects store what the camera has rendered. They are created when they are first used.</summary>
public sealed class CameraRenderTargets : Component
{
    RenderTexture? m_colorBuffer, m_depthBuffer;

    public RenderTexture ColorBuffer => Fit(ref m_colorBuffer, 1, depthBits: 0);

    public RenderTexture DepthBuffer => Fit(ref m_depthBuffer, 1, depthBits: 24);

    /// <summary>Returns a texture of the screen's size, divided by <paramref name="divisor"/>. Creates it anew if that size has changed.</summary>
    internal static RenderTexture Fit(ref RenderTexture? target, int divisor, int depthBits)
    {
        (int width, int height) = (Math.Max(1, (int)Device.ScreenSize.X / divisor), Math.Max(1, (int)Device.ScreenSize.Y / divisor));
        return target?.Width == width && target.Height == height ? target : target = new(width, height, depthBits);
    }
}
