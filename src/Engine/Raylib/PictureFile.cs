/*
 * Decode turns the bytes of a file into RGBA pixels through raylib's native image loader, and the
 * two encoders turn such pixels back into PNG or JPEG bytes. PngSize reads only the header,
 * without decoding the picture. No state is kept between calls.
 */
using System.Buffers.Binary;
using Raylib_cs;
using StbImageWriteSharp;

namespace Ardo.Engine;

/// <summary>Reads and writes picture files; works without a window.</summary>
static unsafe class PictureFile
{
    const int LargestSide = 16384;

    /// <summary>A decoded picture, 4 bytes a pixel.</summary>
    public sealed record Picture(int Width, int Height, byte[] Pixels);

    /// <summary>Width and height from the header of a PNG file, or null when it is none.</summary>
    public static (int Width, int Height)? PngSize(ReadOnlySpan<byte> file)
    {
        // The height ends at byte 24, so shorter input is rejected before the slices below could
        // fail.
        if (file.Length < 24 || !IsPng(file))
            return null;
        // In a PNG, 8 bytes of signature, 4 of chunk length and 4 of chunk type come before the
        // big-endian width.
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
        // Copied into a managed array because UnloadImage frees the native pixels. The conversion
        // above ensures the 4 bytes a pixel that the length relies on.
        var pixels = new Span<byte>(image.Data, image.Width * image.Height * 4).ToArray();
        var picture = new Picture(image.Width, image.Height, pixels);
        Raylib.UnloadImage(image);
        return picture;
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

    static bool IsPng(ReadOnlySpan<byte> file) => file is [0x89, (byte)'P', (byte)'N', (byte)'G', ..];

    /// <summary>
    /// raylib chooses its decoder by this extension. TGA has no signature at its start, so it is
    /// the fallback.
    /// </summary>
    static string Extension(ReadOnlySpan<byte> file) =>
        IsPng(file) ? ".png"
        : file is [0xFF, 0xD8, ..] ? ".jpg"
        : ".tga";
}
