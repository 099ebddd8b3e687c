/*
 * Writes pixels as PNG through Skia. A bitmap first passes through StraightAlpha; the byte
 * overload expects straight RGBA, four bytes per pixel, row by row without padding.
 */
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Ardo.Builder.Look;

/// <summary>Encodes PNG files whose colours are not multiplied by alpha.</summary>
public static class PngFile
{
    public static byte[] Encode(SKBitmap bitmap) => Encode(StraightAlpha.Of(bitmap), bitmap.Width, bitmap.Height);

    public static byte[] Encode(byte[] rgba, int width, int height)
    {
        // Skia reads the array through a raw pointer, so it must stay pinned until Encode returns.
        GCHandle pin = GCHandle.Alloc(rgba, GCHandleType.Pinned);
        try
        {
            var info = new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
            using var pixmap = new SKPixmap(info, pin.AddrOfPinnedObject());
            using SKData data = pixmap.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.Sub, 6))
                ?? throw new InvalidOperationException("The picture could not be written");
            return data.ToArray();
        }
        finally
        {
            pin.Free();
        }
    }
}
