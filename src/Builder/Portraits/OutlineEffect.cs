using SkiaSharp;

namespace Ardo.Builder.Portraits;

/// <summary>Draws a dark outline around an object, so that a grey blade stands out from a grey slot. The drawn icons have the same outline.</summary>
public static class OutlineEffect
{
    const float Wide = 2.4f, Lower = 1.6f;
    const int Steps = 16;

    static readonly SKColor s_ink = new(0xFF1A120D);

    public static SKBitmap Around(SKBitmap thing)
    {
        var picture = new SKBitmap(thing.Info);
        using var canvas = new SKCanvas(picture);
        canvas.Clear(SKColors.Transparent);
        using SKImage image = SKImage.FromBitmap(thing);
        using var ink = new SKPaint { ColorFilter = SKColorFilter.CreateBlendMode(s_ink, SKBlendMode.SrcIn) };
        using var shadow = new SKPaint { ColorFilter = SKColorFilter.CreateBlendMode(s_ink.WithAlpha(60), SKBlendMode.SrcIn) };
        foreach (SKPaint paint in new[] { shadow, ink })
            for (int i = 0; i < Steps; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / Steps);
                canvas.DrawImage(image, cos * Wide, sin * Wide + (paint == shadow ? Lower : 0), new SKSamplingOptions(SKFilterMode.Linear), paint);
            }
        canvas.DrawImage(image, 0, 0, new SKSamplingOptions(SKFilterMode.Nearest));
        return picture;
    }
}
