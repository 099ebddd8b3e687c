using Raylib_cs;

namespace Ardo.Engine;

/// <summary>A framebuffer that cameras and passes draw into. With several samples a pixel its edges come out smooth.</summary>
sealed unsafe class GpuTarget
{
    readonly GpuDeleteQueue m_trash;
    readonly uint m_framebuffer = Rlgl.LoadFramebuffer();

    /// <summary>Where the samples are drawn, or 0 where a pixel has only one.</summary>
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

    /// <summary>Makes the drawn picture readable as a texture.</summary>
    public void Finish()
    {
        if (m_sampled != 0)
            Gl.CopyColors(m_sampled, m_framebuffer, Width, Height);
    }

    /// <summary>Makes a part of what another one shows, or the window, readable as this one's texture.</summary>
    public void Take(GpuTarget? from, int left, int bottom, int right, int top) =>
        Gl.CopyColors(from?.m_framebuffer ?? 0, m_framebuffer, left, bottom, right, top);

    /// <summary>Brings a part of the drawn picture to the same place of another one, or of the window.</summary>
    public void Give(GpuTarget? to, int left, int bottom, int right, int top)
    {
        if (m_sampled != 0)
            Gl.CopyColors(m_sampled, m_framebuffer, left, bottom, right, top);
        Gl.CopyColors(m_framebuffer, to?.m_framebuffer ?? 0, left, bottom, right, top);
    }

    /// <summary>Copies what is drawn so far into another one of the same size, and goes on.</summary>
    public void CopyTo(GpuTarget to)
    {
        Gl.CopyColors(m_sampled != 0 ? m_sampled : m_framebuffer, to.m_framebuffer, Width, Height);
        Use();
    }

    /// <summary>The pixels as the program keeps them: rows from the top.</summary>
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
