using Raylib_cs;

namespace Ardo.Engine;

/// <summary>A framebuffer that cameras and passes draw into.</summary>
sealed unsafe class GpuTarget
{
    readonly GpuTrash _trash;
    readonly uint _framebuffer = Rlgl.LoadFramebuffer();

    public GpuTarget(int width, int height, bool depth, GpuTrash trash)
    {
        (Width, Height, _trash) = (width, height, trash);
        Color = Rlgl.LoadTexture(null, width, height, PixelFormat.UncompressedR8G8B8A8, 1);
        GpuTexture.Filter(Color, smooth: true, repeats: false);
        Rlgl.FramebufferAttach(_framebuffer, Color, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        if (depth)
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
    }

    public int Width { get; }
    public int Height { get; }
    public uint Color { get; }
    public uint Depth { get; }

    public void Use() => Rlgl.EnableFramebuffer(_framebuffer);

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
