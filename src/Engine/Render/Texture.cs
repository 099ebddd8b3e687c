namespace Ardo.Engine;

/// <summary>An image with 4 bytes per pixel, starting with the top row. It is uploaded to graphics memory when first drawn.</summary>
public class Texture : EngineObject
{
    readonly List<PixelRegion> m_written = [];
    byte[]? m_pixels;
    AssetFile? m_file;

    public Texture(int width, int height, byte[]? rgba = null)
    {
        if (width < 1 || height < 1)
            throw new ArgumentOutOfRangeException(nameof(width), $"A texture of {width} x {height} pixels.");
        if (rgba != null && rgba.Length != width * height * 4)
            throw new ArgumentException($"{rgba.Length} bytes for {width} x {height} pixels.", nameof(rgba));
        (Width, Height, m_pixels) = (width, height, rgba);
    }

    Texture(int width, int height, string name, AssetFile file)
        : this(width, height)
    {
        (Name, m_file) = (name, file);
    }

    public string Name { get; set; } = "";
    public int Width { get; }
    public int Height { get; }

    /// <summary>Whether the texture repeats outside the coordinates 0 to 1; otherwise its edge pixels are repeated.</summary>
    public bool Repeats { get; set; }

    /// <summary>Whether the texture gets mipmaps for distant surfaces. UI textures need none.</summary>
    public bool Mipmaps { get; set; }

    /// <summary>Whether pixels are interpolated when the texture is enlarged.</summary>
    public bool Smooth { get; set; } = true;

    /// <summary>The pixels. They are read from the file when needed.</summary>
    internal byte[] Pixels => m_pixels ??= ReadFile() ?? new byte[Width * Height * 4];

    /// <summary>The texture's file, or null if its pixels have been loaded into memory.</summary>
    internal AssetFile? UnreadFile => m_pixels == null ? m_file : null;

    /// <summary>Whether the texture can be read from its file again, so that its pixels needn't be kept.</summary>
    internal bool HasFile => m_file != null;

    /// <summary>
    /// Whether the texture stays in graphics memory even if it isn't drawn for a while. True for UI atlases, which must appear without delay.
    /// </summary>
    internal bool Stays { get; set; }

    /// <summary>The real time at which the texture was last drawn; null while it isn't in graphics memory.</summary>
    internal double? Shown { get; set; }

    /// <summary>The parts that were written since the last upload. The renderer clears the list.</summary>
    internal List<PixelRegion> Written => m_written;

    /// <summary>Creates a texture from a PNG, TGA or JPEG file; null for any other file.</summary>
    public static Texture? Decode(string name, byte[] file) => Decode(name, new AssetFile(name, file));

    /// <summary>
    /// Creates a texture from an image file; null for an unknown format. For a PNG file it refers to the file instead of keeping the pixels in memory.
    /// </summary>
    internal static Texture? Decode(string name, AssetFile file)
    {
        if (ImageFile.PngSize(file.Bytes) is var (width, height))
            return new Texture(width, height, name, file);
        return ImageFile.Decode(file.Bytes) is { } picture
            ? new Texture(picture.Width, picture.Height, picture.Pixels) { Name = name }
            : null;
    }

    /// <summary>Reads the file on another thread, so that the first drawing doesn't delay a frame.</summary>
    public Task ReadAhead()
    {
        if (Shown != null)
            Shown = App.Loop.Clock.RealTime; // Marks the existing copy in graphics memory as used, so that it isn't removed.
        return Shown != null || m_pixels != null ? Task.CompletedTask : App.System<AssetStore>().InBackground(() => _ = Pixels);
    }

    /// <summary>Replaces a part of the pixels; x and y count from the top left.</summary>
    public void Write(int x, int y, int width, int height, ReadOnlySpan<byte> rgba)
    {
        if (x < 0 || y < 0 || width < 1 || height < 1 || x + width > Width || y + height > Height)
            throw new ArgumentOutOfRangeException(nameof(x), $"{width} x {height} at {x}, {y} leaves {Width} x {Height}.");
        _ = Pixels;
        m_file = null; // The file no longer matches the pixels.
        for (int row = 0; row < height; row++)
            rgba.Slice(row * width * 4, width * 4).CopyTo(Pixels.AsSpan(((y + row) * Width + x) * 4));
        m_written.Add(new(x, y, width, height));
    }

    /// <summary>Returns a part as a new texture; x and y count from the top left.</summary>
    public Texture Cut(int x, int y, int width, int height)
    {
        Texture part = new(width, height) { Repeats = Repeats, Smooth = Smooth };
        for (int row = 0; row < height; row++)
            Pixels.AsSpan(((y + row) * Width + x) * 4, width * 4).CopyTo(part.Pixels.AsSpan(row * width * 4));
        return part;
    }

    /// <summary>Returns the interpolated colour at coordinates from 0 to 1, from the lower left.</summary>
    public virtual Color At(float u, float v)
    {
        float x = u * Width - .5f;
        float y = (1 - v) * Height - .5f;
        int left = (int)MathF.Floor(x);
        int top = (int)MathF.Floor(y);
        var upper = Vector4.Lerp(Pixel(left, top), Pixel(left + 1, top), x - left);
        var lower = Vector4.Lerp(Pixel(left, top + 1), Pixel(left + 1, top + 1), x - left);
        var color = Vector4.Lerp(upper, lower, y - top) / 255;
        return new Color(color.X, color.Y, color.Z, color.W);
    }

    public byte[] ToPng() => ImageFile.EncodePng(Width, Height, Pixels);

    public byte[] ToJpeg() => ImageFile.EncodeJpeg(Width, Height, Pixels);

    /// <summary>Returns the pixels for an upload, which may change the array. Pixels from a file are no longer kept here, as they can be read again.</summary>
    internal byte[] TakePixels()
    {
        var pixels = Pixels;
        m_written.Clear();
        if (m_file == null)
            return [.. pixels];
        m_pixels = null;
        return pixels;
    }

    byte[]? ReadFile()
    {
        if (m_file == null)
            return null;
        if (ImageFile.Decode(m_file.Bytes) is { } picture)
            return picture.Pixels;
        Log.Warning($"The picture \"{Name}\" can't be read");
        m_file = null;
        return null;
    }

    Vector4 Pixel(int x, int y)
    {
        x = Repeats ? (x % Width + Width) % Width : Math.Clamp(x, 0, Width - 1);
        y = Repeats ? (y % Height + Height) % Height : Math.Clamp(y, 0, Height - 1);
        int at = (y * Width + x) * 4;
        var p = Pixels;
        return new Vector4(p[at], p[at + 1], p[at + 2], p[at + 3]);
    }
}
