namespace Ardo.World;

/// <summary>
/// Pictures of the screen's size in which an effect can keep what the camera has drawn; made for the first one that asks.
/// </summary>
public sealed class CameraRenderTargets : Component
{
    RenderTexture? m_colorBuffer, m_depthBuffer;

    public RenderTexture ColorBuffer => Fit(ref m_colorBuffer, 1, depthBits: 0);

    public RenderTexture DepthBuffer => Fit(ref m_depthBuffer, 1, depthBits: 24);

    /// <summary>Makes a picture anew when the screen, divided by a number, no longer has its size.</summary>
    internal static RenderTexture Fit(ref RenderTexture? target, int divisor, int depthBits)
    {
        (int width, int height) = (Math.Max(1, (int)Device.ScreenSize.X / divisor), Math.Max(1, (int)Device.ScreenSize.Y / divisor));
        return target?.Width == width && target.Height == height ? target : target = new(width, height, depthBits);
    }
}
