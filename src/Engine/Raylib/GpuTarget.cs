using Raylib_cs;

namespace Ardo.Engine;

/// <summary>A framebuffer that cameras and passes draw into. With several samples a pixel its edges come out smooth.</summary>
sealed unsafe class GpuTarget
{
    readonly GpuTrash _trash;
    readonly uint _framebuffer = Rlgl.LoadFramebuffer();

    /// <summary>Where the samples are drawn, or 0 where a pixel has only one.</summary>
    readonly uint _sampled;
    readonly uint _colorSamples;
    readonly uint _depthSamples;

    public GpuTarget(int width, int height, bool depth, GpuTrash trash, int samples = 1)
    {
        (Width, Height, _trash) = (width, height, trash);
        Color = Rlgl.LoadTexture(null, width, height, PixelFormat.UncompressedR8G8B8A8, 1);
        GpuTexture.Filter(Color, smooth: true, repeats: false);
        Rlgl.FramebufferAttach(_framebuffer, Color, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        if (samples > 1)
        {
            _sampled = Rlgl.LoadFramebuffer();
            _colorSamples = Gl.AttachSamples(_sampled, Gl.ColorAttachment, Gl.Rgba8, samples, width, height);
            _depthSamples = Gl.AttachSamples(_sampled, Gl.DepthAttachment, Gl.Depth24, samples, width, height);
        }
        else if (depth)
        {
            Depth = Rlgl.LoadTextureDepth(width, height, false);
            Rlgl.FramebufferAttach(_framebuffer, Depth, FramebufferAttachType.Depth, FramebufferAttachTextureType.Texture2D, 0);
        }
        Rlgl.DisableFramebuffer();
    }

    ~GpuTarget()
    {
        _trash.Add(GpuTrash.Kind.Framebuffer, _framebuffer);
        _trash.Add(GpuTrash.Kind.Texture, Color);
        if (Depth != 0)
            _trash.Add(GpuTrash.Kind.Texture, Depth);
        if (_sampled == 0)
            return;
        _trash.Add(GpuTrash.Kind.Framebuffer, _sampled);
        _trash.Add(GpuTrash.Kind.Samples, _colorSamples);
        _trash.Add(GpuTrash.Kind.Samples, _depthSamples);
    }

    public int Width { get; }
    public int Height { get; }
    public uint Color { get; }
    public uint Depth { get; }

    public void Use() => Rlgl.EnableFramebuffer(_sampled != 0 ? _sampled : _framebuffer);

    /// <summary>Makes the drawn picture readable as a texture.</summary>
    public void Finish()
    {
        if (_sampled != 0)
            Gl.CopyColors(_sampled, _framebuffer, Width, Height);
    }

    /// <summary>Copies what is drawn so far into another one of the same size, and goes on.</summary>
    public void CopyTo(GpuTarget to)
    {
        Gl.CopyColors(_sampled != 0 ? _sampled : _framebuffer, to._framebuffer, Width, Height);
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
