/*
 * Paints the logo in layers on a bitmap that passes to the caller. The letters become one path,
 * and the x position where they end places the lamp, so the layout follows the widths in the font.
 * The order of painting matters: the wide glow lies at the back, then come the dark border of
 * letters and lamp, the filling and shine of the letters, and last the lamp itself.
 */
using Ardo.Builder.Look;
using SkiaSharp;

namespace Ardo.Builder.Portraits;

/// <summary>Paints the game's logo: its name in carved letters, with a burning lamp in place of the last letter.</summary>
public static class Logo
{
    const int Width = 840, Height = 380;
    const float Size = 300, Foot = 290;
    static readonly SKColor s_ink = new(0xFF1A120D);

    public static SKBitmap Paint(string font)
    {
        var bitmap = new SKBitmap(new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(bitmap);
        using SKTypeface face = SKTypeface.FromFile(font);
        using var letters = new SKFont(face, Size);
        using SKPath word = Word(letters, "Ard", 26, out float end);
        // The lamp's disc has a radius of 84, so its left edge touches the end of the word. It
        // reaches from y = 128 to 296, a little below the baseline at 290.
        var lamp = new SKPoint(end + 84, Foot - 78);

        Glow(canvas, lamp, 205, new SKColor(0xFFFF9A3A), .75f);
        Outline(canvas, word, lamp);
        using var brush = new SKPaint { IsAntialias = true, IsDither = true };
        brush.Shader = SKShader.CreateLinearGradient(new SKPoint(0, 60), new SKPoint(0, Foot), [new(0xFFFFF6DF), new(0xFFF6D9A8), new(0xFFE09A6C)],
            [0, .45f, 1], SKShaderTileMode.Clamp);
        canvas.DrawPath(word, brush);
        Shine(canvas, word);
        Lamp(canvas, lamp);
        return bitmap;
    }

    // Returns the outline of a word. One letter is moved down a little, so that the word looks carved by hand.
    static SKPath Word(SKFont font, string text, float x, out float end)
    {
        using var word = new SKPathBuilder();
        foreach (char letter in text)
        {
            using SKPath glyph = font.GetGlyphPath(font.GetGlyph(letter));
            word.AddPath(glyph, SKMatrix.CreateTranslation(x, Foot + (letter == 'r' ? 4 : 0)), SKPathAddMode.Append);
            // The gap of 2 pixels also follows the last letter and so counts in the end position.
            x += font.MeasureText(letter.ToString()) + 2;
        }
        end = x;
        return word.Detach();
    }

    static void Outline(SKCanvas canvas, SKPath word, SKPoint lamp)
    {
        // Half of the stroke lies outside the shape, which gives a border of 13 pixels.
        using var brush = new SKPaint { IsAntialias = true, StrokeJoin = SKStrokeJoin.Round, Style = SKPaintStyle.StrokeAndFill, StrokeWidth = 26 };
        // The translucent shadow, 12 pixels lower, has to come before the ink that covers most of
        // it.
        foreach ((float down, SKColor color) in new[] { (12f, SKColors.Black.WithAlpha(110)), (0f, s_ink) })
        {
            brush.Color = color;
            canvas.Save();
            canvas.Translate(0, down);
            canvas.DrawPath(word, brush);
            canvas.DrawCircle(lamp, 84, brush);
            canvas.Restore();
        }
    }

    static void Shine(SKCanvas canvas, SKPath word)
    {
        using var brush = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 5, Color = SKColors.White.WithAlpha(150) };
        canvas.Save();
        // The clip is set before the translation, so it stays on the letters while the stroke
        // moves right and down. Only light along their upper left edges remains visible.
        canvas.ClipPath(word, SKClipOperation.Intersect, true);
        canvas.Translate(2.5f, 3);
        canvas.DrawPath(word, brush);
        canvas.Restore();
    }

    static void Lamp(SKCanvas canvas, SKPoint at)
    {
        using var brush = new SKPaint { IsAntialias = true, IsDither = true };
        brush.Shader = SKShader.CreateLinearGradient(new SKPoint(0, at.Y - 84), new SKPoint(0, at.Y + 84), [new(0xFFFFE9C8), new(0xFFE0A06C), new(0xFF9A5A34)],
            [0, .45f, 1], SKShaderTileMode.Clamp);
        canvas.DrawCircle(at, 84, brush);
        // The inner disc is 20 pixels smaller in radius than the one below it, which stays visible
        // as a rim.
        brush.Shader = SKShader.CreateRadialGradient(new SKPoint(at.X, at.Y + 14), 66, [new(0xFFFFE2A0), new(0xFFF0A24C), new(0xFFB4602A)], [0, .5f, 1],
            SKShaderTileMode.Clamp);
        canvas.DrawCircle(at, 64, brush);
        new IconPainter(canvas, new SKRect(at.X - 58, at.Y - 62, at.X + 58, at.Y + 54)).Thing("Fire", new Gradient([new(0xFFFFB247)], [0]), 90, 1.25f);
        Glow(canvas, at, 60, new SKColor(0xFFFFD98A), .35f);
    }

    static void Glow(SKCanvas canvas, SKPoint at, float radius, SKColor color, float alpha)
    {
        // With an alpha of .75, the opacity falls from 191 in the middle to 52 at half the radius
        // and 0 at the edge, so the circle shows no border.
        using var brush = new SKPaint { IsDither = true };
        brush.Shader = SKShader.CreateRadialGradient(at, radius,
            [color.WithAlpha((byte)(alpha * 255)), color.WithAlpha((byte)(alpha * 70)), color.WithAlpha(0)], [0, .5f, 1], SKShaderTileMode.Clamp);
        canvas.DrawCircle(at, radius, brush);
    }
}
