using Raylib_cs;

namespace Ardo.Engine;

/// <summary>A framebuffer into which cameras and passes draw. With several samples per pixel, the edges of drawn objects are smooth.</summary>
sealed unsafe class GpuTarget
{
    readonly GpuDeleteQueue m_trash;
    readonly uint m_framebuffer = Rlgl.LoadFramebuffer();

    /// <summary>The multisampled framebuffer; 0 if there is one sample per pixel.</summary>
    readonly uint m_sampled;
    readonly uint m_colorSamples;
    readonly uint m_depthSamples;

    public GpuTarget(int width, int height, bool depth, GpuDeleteQueue trash, int samples = 1)
    {
        (Width, Height, m_trash) = (width, height, trash);
        Color = Rlgl.LoadTexture(null, width, height, PixelFormat.UncompressedR8G8B8A8, 1);
        GpuTexture.Filter(Color, smooth: true, repeats: false);
        Rlgl.FramebufferAttach(m_framebuffer, Color, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        if (samples > 1)
        {
            m_sampled = Rlgl.LoadFramebuffer();
            m_colorSamples = Gl.AttachSamples(m_sampled, Gl.ColorAttachment, Gl.Rgba8, samples, width, height);
            m_depthSamples = Gl.AttachSamples(m_sampled, Gl.DepthAttachment, Gl.Depth24, samples, width, height);
        }
        else if (depth)
        {
            Depth = Rlgl.LoadTextureDepth(width, height, false);
            Rlgl.FramebufferAttach(m_framebuffer, Depth, FramebufferAttachType.Depth, FramebufferAttachTextureType.Texture2D, 0);
        }
        Rlgl.DisableFramebuffer();
    }

    ~GpuTarget()
    {
        m_trash.Add(GpuDeleteQueue.Kind.Framebuffer, m_framebuffer);
        m_trash.Add(GpuDeleteQueue.Kind.Texture, Color);
        if (Depth != 0)
            m_trash.Add(GpuDeleteQueue.Kind.Texture, Depth);
        if (m_sampled == 0)
            return;
        m_trash.Add(GpuDeleteQueue.Kind.Framebuffer, m_sampled);
        m_trash.Add(GpuDeleteQueue.Kind.Samples, m_colorSamples);
        m_trash.Add(GpuDeleteQueue.Kind.Samples, m_depthSamples);
    }

    public int Width { get; }
    public int Height { get; }
    public uint Color { get; }
    public uint Depth { get; }

    public void Use() => Rlgl.EnableFramebuffer(m_sampled != 0 ? m_sampled : m_framebuffer);

    /// <summary>Makes the drawn image available in <see cref="Color"/>, by merging the samples of each pixel.</summary>
    public void Finish()
    {
        if (m_sampled != 0)
            Gl.CopyColors(m_sampled, m_framebuffer, Width, Height);
    }

    /// <summary>Copies a part of another target, or of the window if from is null, to the same place in this target's texture.</summary>
    public void Take(GpuTarget? from, int left, int bottom, int right, int top) =>
        Gl.CopyColors(from?.m_framebuffer ?? 0, m_framebuffer, left, bottom, right, top);

    /// <summary>Copies a part of the drawn image to the same place in another target, or in the window if to is null.</summary>
    public void Give(GpuTarget? to, int left, int bottom, int right, int top)
    {
        if (m_sampled != 0)
            Gl.CopyColors(m_sampled, m_framebuffer, left, bottom, right, top);
        Gl.CopyColors(m_framebuffer, to?.m_framebuffer ?? 0, left, bottom, right, top);
    }

    /// <summary>Copies what has been drawn so far into another target of the same size. Drawing continues in the original target.</summary>
    public void CopyTo(GpuTarget to)
    {
        Gl.CopyColors(m_sampled != 0 ? m_sampled : m_framebuffer, to.m_framebuffer, Width, Height);
        Use();
    }

    /// <summary>Returns the pixels, starting with the top row as in <see cref="Texture.Pixels"/>.</summary>
    public byte[] Read()
    {
        var raw = (byte*)Rlgl.ReadTexturePixels(Color, Width, Height, PixelFormat.UncompressedR8G8B8A8);
        var pixels = new byte[Width * Height * 4];
        for (int y = 0; y < Height; y++)
            new ReadOnlySpan<byte>(raw + (Height - 1 - y) * Width * 4, Width * 4).CopyTo(pixels.AsSpan(y * Width * 4));
        Raylib.MemFree(raw);
        return pixels;
    }
}
