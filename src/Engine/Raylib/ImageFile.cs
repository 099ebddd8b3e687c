using System.Buffers.Binary;
using Raylib_cs;
using StbImageWriteSharp;

namespace Ardo.Engine;

/// <summary>Reads and writes image files. Decoding and encoding work without a window.</summary>
static unsafe class ImageFile
{
    const int LargestSide = 16384;

    /// <summary>A decoded image with 4 bytes per pixel.</summary>
    public sealed record Picture(int Width, int Height, byte[] Pixels);

    /// <summary>Returns width and height from the header of a PNG file, or null for any other file.</summary>
    public static (int Width, int Height)? PngSize(ReadOnlySpan<byte> file)
    {
        if (file.Length < 24 || !IsPng(file))
            return null;
        int width = BinaryPrimitives.ReadInt32BigEndian(file[16..]);
        int height = BinaryPrimitives.ReadInt32BigEndian(file[20..]);
        return width is > 0 and <= LargestSide && height is > 0 and <= LargestSide ? (width, height) : null;
    }

    public static Picture? Decode(byte[] file)
    {
        var image = Raylib.LoadImageFromMemory(Extension(file), file);
        if (image.Data == null)
            return null;
        Raylib.ImageFormat(ref image, PixelFormat.UncompressedR8G8B8A8);
        var pixels = new Span<byte>(image.Data, image.Width * image.Height * 4).ToArray();
        var picture = new Picture(image.Width, image.Height, pixels);
        Raylib.UnloadImage(image);
        return picture;
    }

    /// <summary>Uploads an image file to graphics memory without keeping a copy. Returns null if the file isn't an image.</summary>
    /// <param name="cube">Whether the image is a cube map: six sides one below the other. Other images are flipped vertically for OpenGL.</param>
    /// <param name="half">Uploads the image with half its width and height.</param>
    /// <param name="smaller">Number of mipmap levels, each half as large as the one before.</param>
    public static (uint Id, int Width, int Height)? Upload(byte[] file, bool cube, bool half, int smaller = 0)
    {
        var image = Raylib.LoadImageFromMemory(Extension(file), file);
        if (image.Data == null)
            return null;
        Raylib.ImageFormat(ref image, PixelFormat.UncompressedR8G8B8A8);
        var sent = Upload(image, cube, half, smaller);
        Raylib.UnloadImage(image);
        return sent;
    }

    /// <summary>Uploads decoded pixels. The array is changed by the call.</summary>
    public static (uint Id, int Width, int Height) Upload(byte[] pixels, int width, int height, bool cube, bool half, int smaller = 0)
    {
        fixed (byte* data = pixels)
            return Upload(new Image { Data = data, Width = width, Height = height }, cube, half, smaller);
    }

    static (uint Id, int Width, int Height) Upload(Image image, bool cube, bool half, int smaller)
    {
        if (half)
            Halve(ref image, (byte*)image.Data);
        if (!cube)
            TurnOver(image);
        uint id = cube ? Rlgl.LoadTextureCubemap(image.Data, image.Width, PixelFormat.UncompressedR8G8B8A8, 1)
            : smaller > 0 ? UploadWithSmaller(image, smaller)
            : Rlgl.LoadTexture(image.Data, image.Width, image.Height, PixelFormat.UncompressedR8G8B8A8, 1);
        return (id, image.Width, image.Height);
    }

    /// <summary>Uploads an image with its mipmap levels. They aren't left to the driver, since it would darken the edges of transparent areas.</summary>
    static uint UploadWithSmaller(Image image, int smaller)
    {
        int first = image.Width * image.Height * 4;
        var all = new byte[first + first / 3]; // All mipmap levels together need less than a third of the image's size.
        new Span<byte>(image.Data, first).CopyTo(all);
        fixed (byte* data = all)
        {
            byte* at = data;
            var copy = image with { Data = data };
            for (int i = 0; i < smaller; i++)
            {
                at += copy.Width * copy.Height * 4;
                Halve(ref copy, at);
                copy.Data = at;
            }
            uint id = Rlgl.LoadTexture(data, image.Width, image.Height, PixelFormat.UncompressedR8G8B8A8, smaller + 1);
            Gl.LimitLevels(id, smaller);
            return id;
        }
    }

    public static byte[] EncodePng(int width, int height, byte[] rgba)
    {
        using var stream = new MemoryStream();
        new ImageWriter().WritePng(rgba, width, height, ColorComponents.RedGreenBlueAlpha, stream);
        return stream.ToArray();
    }

    public static byte[] EncodeJpeg(int width, int height, byte[] rgba, int quality = 90)
    {
        using var stream = new MemoryStream();
        new ImageWriter().WriteJpg(rgba, width, height, ColorComponents.RedGreenBlueAlpha, stream, quality);
        return stream.ToArray();
    }

    static void TurnOver(in Image image)
    {
        int row = image.Width * 4;
        var kept = new byte[row];
        for (int top = 0, bottom = image.Height - 1; top < bottom; top++, bottom--)
        {
            var upper = new Span<byte>((byte*)image.Data + (long)top * row, row);
            var lower = new Span<byte>((byte*)image.Data + (long)bottom * row, row);
            upper.CopyTo(kept);
            lower.CopyTo(upper);
            kept.CopyTo(lower);
        }
    }

    /// <summary>Halves width and height by averaging blocks of four pixels, weighted by their alpha. The result may overwrite the source.</summary>
    static void Halve(ref Image image, byte* into)
    {
        var (width, height) = (image.Width / 2, image.Height / 2);
        var pixels = (byte*)image.Data;
        for (int y = 0; y < height; y++)
        {
            for (int x = 0; x < width; x++)
            {
                byte* a = pixels + ((long)y * 2 * image.Width + x * 2) * 4;
                byte* b = a + image.Width * 4;
                byte* to = into + ((long)y * width + x) * 4;
                var (a1, a2, b1, b2) = (a[3], a[7], b[3], b[7]);
                int all = a1 + a2 + b1 + b2;
                for (int i = 0; i < 3; i++)
                    to[i] = (byte)((a[i] * a1 + a[i + 4] * a2 + b[i] * b1 + b[i + 4] * b2) / Math.Max(all, 1));
                to[3] = (byte)((all + 2) / 4);
            }
        }
        (image.Width, image.Height) = (width, height);
    }

    static bool IsPng(ReadOnlySpan<byte> file) => file is [0x89, (byte)'P', (byte)'N', (byte)'G', ..];

    static string Extension(ReadOnlySpan<byte> file) =>
        IsPng(file) ? ".png"
        : file is [0xFF, 0xD8, ..] ? ".jpg"
        : ".tga";
}
