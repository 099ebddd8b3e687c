/*
 * Paints an evening landscape from the back to the front, each layer covering the one before.
 * Paint creates the bitmap, scales the canvas and runs Sky, then Row for each line of hills, and
 * Road if a foreground is wanted. Positions are in units of 1600 by 900, whatever the scale of the
 * bitmap. The layers share one canvas and one random generator, so their order decides both what
 * is covered and which random numbers each gets.
 */
using SkiaSharp;

namespace Ardo.Builder.Portraits;

/// <summary>Paints the valley behind the first windows: four rows of hills with pines, and a burning beacon on the right.</summary>
public sealed partial class ValleyPainter
{
    const float Width = 1600, Height = 900;
    static readonly SKColor s_far = new(0xFF47655A), s_near = new(0xFF1F3633), s_flame = new(0xFFFFB74F);

    /// <summary>
    /// The fixed seed gives the same stars, hills and trees on each run with the same runtime. An
    /// additional draw anywhere shifts everything painted after it.
    /// </summary>
    readonly Random m_chance = new(11);
    readonly SKCanvas m_canvas;

    ValleyPainter(SKCanvas canvas) => m_canvas = canvas;

    /// <param name="road">Whether to add a hill with a road in the foreground, on which a character can stand.</param>
    public static SKBitmap Paint(float scale = 1, bool road = false)
    {
        var bitmap = new SKBitmap(new SKImageInfo((int)(Width * scale), (int)(Height * scale), SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(bitmap);
        canvas.Scale(scale);
        var valley = new ValleyPainter(canvas);
        valley.Sky();
        // With a road the two nearest rows make way for its hill. Row 1 remains, and with it the
        // beacon.
        for (int row = 0; row < (road ? 2 : 4); row++) valley.Row(row);
        if (road) valley.Road();
        return bitmap;
    }

    void Sky()
    {
        using var brush = new SKPaint { IsDither = true };
        brush.Shader = SKShader.CreateLinearGradient(default, new SKPoint(0, Height), [new(0xFF1C3532), new(0xFF294944), new(0xFF3B5A50), new(0xFF3B5A50)],
            [0, .34f, .62f, 1], SKShaderTileMode.Clamp);
        m_canvas.DrawRect(0, 0, Width, Height, brush);
        Light(Width * .66f, Height * .55f, 620, 190, new SKColor(0xFFC98B56), .42f);
        using var star = new SKPaint { IsAntialias = true };
        for (int i = 0; i < 90; i++)
        {
            // Stars reach down to .42 of the height while their fading would end at .45, so the
            // factor stays above zero and the conversion to a byte cannot go negative.
            float y = m_chance.NextSingle() * Height * .42f;
            star.Color = new SKColor(0xFFF3E9CF).WithAlpha((byte)((1 - y / (Height * .45f)) * (50 + 90 * m_chance.NextSingle())));
            m_canvas.DrawCircle(m_chance.NextSingle() * Width, y, .6f + m_chance.NextSingle() * .9f, star);
        }
    }

    void Row(int row)
    {
        // Nearness runs from 0 for row 0 to 1 for row 3. The seed shifts the waves, so the rows do
        // not have parallel outlines.
        float near = row / 3f, seed = m_chance.NextSingle() * 100;
        SKColor color = Mix(s_far, s_near, near);
        float Ground(float x) => Height * (.60f + .115f * row)
            - 64 * (1 - near * .35f) * MathF.Sin(x / (430 - 60 * row) + seed) - 22 * MathF.Sin(x / 137 + seed * 2) + 60 * near * MathF.Abs(x / Width - .5f);

        // The beacon is painted before its own hill, which then hides the base that reaches below
        // the ridge.
        if (row == 1) Beacon(Width * .835f, Ground(Width * .835f) + 4, color);
        using var brush = new SKPaint { IsAntialias = true, IsDither = true };
        brush.Shader = SKShader.CreateLinearGradient(new SKPoint(0, Height * (.5f + .1f * row)), new SKPoint(0, Height * (.95f + .06f * row)),
            [color, Mix(color, row < 3 ? s_far : s_near, .35f)], SKShaderTileMode.Clamp);
        using var hill = new SKPathBuilder();
        hill.MoveTo(0, Height);
        for (float x = 0; x <= Width; x += 8) hill.LineTo(x, Ground(x));
        hill.LineTo(Width, Height);
        hill.Close();
        using SKPath path = hill.Detach();
        m_canvas.DrawPath(path, brush);

        using var pine = new SKPaint { IsAntialias = true, Color = Mix(color, s_near, .30f) };
        // Nearer rows try fewer trees but larger ones: 46 in row 0 and 31 in row 3, where the size
        // is multiplied by 2.86.
        for (int i = 0; i < 46 - row * 5; i++)
        {
            float x = m_chance.NextSingle() * Width, size = (26 + 34 * m_chance.NextSingle()) * (1 + row * .62f);
            // Trees stand in groups, and never in front of the beacon.
            if (MathF.Sin(x / 210 + seed * 3) < -.35f || (row < 3 && MathF.Abs(x - Width * .835f) < 60)) continue;
            Pine(x, Ground(x) + 5, size, pine);
        }
    }

    void Pine(float x, float foot, float size, SKPaint paint)
    {
        using var tree = new SKPathBuilder();
        for (int tier = 0; tier < 4; tier++)
        {
            // Each tier starts above the lower edge of the one before, so the branches overlap. At
            // size 100 the first reaches from 100 down to 56 above the foot with half a width of
            // 12, the last from 37 to 6.5 with 27.6.
            float top = foot - size * (1 - tier * .21f), bottom = foot - size * (.56f - tier * .165f), half = size * (.12f + tier * .052f);
            tree.MoveTo(x, top);
            tree.LineTo(x + half, bottom + size * .03f);
            tree.LineTo(x + half * .35f, bottom);
            tree.LineTo(x - half * .35f, bottom);
            tree.LineTo(x - half, bottom + size * .03f);
            tree.Close();
        }
        tree.AddRect(new SKRect(x - size * .025f, foot - size * .12f, x + size * .025f, foot + 4));
        using SKPath path = tree.Detach();
        m_canvas.DrawPath(path, paint);
    }

    void Beacon(float x, float foot, SKColor color)
    {
        SKColor stone = Mix(color, s_near, .42f);
        // The glow lies behind the tower, which therefore shows as a dark shape; the second light
        // at the end shines over flame and stone.
        Light(x, foot - 168, 250, 230, s_flame, .55f);
        using var brush = new SKPaint { IsAntialias = true, Color = stone };
        Shape(brush, (x - 19, foot + 12), (x - 12, foot - 138), (x + 12, foot - 138), (x + 19, foot + 12));
        Shape(brush, (x - 19, foot - 138), (x - 15, foot - 147), (x + 15, foot - 147), (x + 19, foot - 138));
        Shape(brush, (x - 21, foot - 176), (x, foot - 205), (x + 21, foot - 176));
        m_canvas.DrawRect(x - 14, foot - 178, 3, 34, brush);
        m_canvas.DrawRect(x + 11, foot - 178, 3, 34, brush);
        brush.Color = new SKColor(0xFFFFE9B8);
        m_canvas.DrawOval(x, foot - 160, 8, 11, brush);
        Light(x, foot - 160, 60, 60, new SKColor(0xFFFFD98A), .9f);
    }

    void Shape(SKPaint brush, params (float X, float Y)[] points)
    {
        using var shape = new SKPathBuilder();
        shape.AddPoly([.. points.Select(p => new SKPoint(p.X, p.Y))], true);
        using SKPath path = shape.Detach();
        m_canvas.DrawPath(path, brush);
    }

    /// <summary>
    /// Draws a circle of radius 1 under a stretched canvas, which makes the round gradient an
    /// ellipse with width and height as its radii. Screen blending can only brighten what is there.
    /// Alpha has to lie between 0 and 1 to fit into a byte.
    /// </summary>
    void Light(float x, float y, float width, float height, SKColor color, float alpha)
    {
        using var brush = new SKPaint { IsDither = true, BlendMode = SKBlendMode.Screen };
        brush.Shader = SKShader.CreateRadialGradient(default, 1,
            [color.WithAlpha((byte)(alpha * 255)), color.WithAlpha((byte)(alpha * 90)), color.WithAlpha(0)], [0, .35f, 1], SKShaderTileMode.Clamp);
        m_canvas.Save();
        m_canvas.Translate(x, y);
        m_canvas.Scale(width, height);
        m_canvas.DrawCircle(0, 0, 1, brush);
        m_canvas.Restore();
    }

    /// <summary>
    /// Goes from a at 0 to b at 1, cuts off fractions and returns an opaque color. Red 71 and 31 at
    /// one third give 57.
    /// </summary>
    static SKColor Mix(SKColor a, SKColor b, float t) =>
        new((byte)(a.Red + (b.Red - a.Red) * t), (byte)(a.Green + (b.Green - a.Green) * t), (byte)(a.Blue + (b.Blue - a.Blue) * t));
}
