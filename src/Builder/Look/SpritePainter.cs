/*
 * Turns a recipe into a bitmap. The static Draw sets up a canvas in recipe units, creates one
 * painter for it and runs the layers in order, each drawing over the ones before. The private Draw
 * picks the method for a layer's kind and reads values through F and PaintOf, which report bad
 * ones as content errors that name the sprite. Methods that change the clip or the matrix wrap
 * this in Save and Restore, because later layers share the canvas.
 */
using System.Globalization;
using SkiaSharp;

namespace Ardo.Builder.Look;

/// <summary>Draws a sprite from the layers of its recipe.</summary>
public sealed class SpritePainter
{
    static readonly SKColor s_ink = new(0xFF0D1716);

    readonly SpriteRecipe m_recipe;
    readonly SKCanvas m_canvas;
    readonly SKRect m_box;

    SpritePainter(SpriteRecipe recipe, SKCanvas canvas)
    {
        m_recipe = recipe;
        m_canvas = canvas;
        m_box = new SKRect(0, 0, recipe.Width, recipe.Height);
    }

    public static SpriteImage Draw(SpriteRecipe recipe)
    {
        const int Pixels = AtlasStep.PixelsPerUnit;
        var info = new SKImageInfo(Size(recipe.Width), Size(recipe.Height), SKColorType.Rgba8888, SKAlphaType.Premul);
        var bitmap = new SKBitmap(info);
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(SKColors.Transparent);
        // Scale comes before Translate so that the overhang is counted in units, not pixels. A
        // sprite 40 wide with an overhang of 4 gets a bitmap 48 units wide, and its box begins 4
        // units in.
        canvas.Scale(Pixels);
        canvas.Translate(recipe.Overhang, recipe.Overhang);
        var painter = new SpritePainter(recipe, canvas);
        foreach (Layer layer in recipe.Layers) painter.Draw(layer);
        return new SpriteImage(recipe, bitmap);

        int Size(float units) => (int)MathF.Ceiling((units + 2 * recipe.Overhang) * Pixels);
    }

    void Draw(Layer layer)
    {
        // The interface type matters: an index past the end of an array throws
        // ArgumentOutOfRangeException when read through IReadOnlyList, which the catch below turns
        // into a message, but IndexOutOfRangeException when read directly.
        IReadOnlyList<string> a = layer.Arguments;
        try
        {
            switch (layer.Kind)
            {
                case "shade": Shade(a[0], F(a, 1), F(a, 2), F(a, 3)); break;
                case "glow": Glow(a[0], F(a, 1), PaintOf(layer, 2), F(a, 3)); break;
                case "fill": Fill(Shape(a[0], F(a, 1)), PaintOf(layer, 2), F(a, 3, 1)); break;
                case "line": Line(Shape(a[0], F(a, 1)), F(a, 2), PaintOf(layer, 3), F(a, 4, 1)); break;
                case "ring": Ring(a[0], a[1], F(a, 2), PaintOf(layer, 3)); break;
                // The second value serves twice, as the inset of the outline and as the height
                // where the light begins.
                case "shine": Shine(Shape(a[0], F(a, 1)), F(a, 1), F(a, 2), F(a, 3)); break;
                case "lamp": Lamp(Shape(a[0], F(a, 1)), PaintOf(layer, 2), F(a, 3), F(a, 4), F(a, 5)); break;
                case "arc": Arc(F(a, 0), F(a, 1)); break;
                case "strip": Strip(F(a, 0)); break;
                case "gems": Gems(F(a, 0), PaintOf(layer, 1)); break;
                case "studs": Studs(F(a, 0), F(a, 1), layer, m_recipe.Height - F(a, 1), F(a, 1)); break;
                case "pins": Studs(F(a, 0), F(a, 1), layer, m_recipe.Height / 2); break;
                case "veil": Veil(PaintOf(layer, 0)); break;
                case "halo": Halo(PaintOf(layer, 0)); break;
                case "rule": Rule(PaintOf(layer, 0), F(a, 1), F(a, 2)); break;
                case "sign": new IconPainter(m_canvas, m_box).Sign(a[0], PaintOf(layer, 1), F(a, 2)); break;
                case "thing": new IconPainter(m_canvas, m_box).Thing(a[0], PaintOf(layer, 1), F(a, 2), F(a, 3)); break;
                default: throw m_recipe.Error($"no layer is named {layer.Kind}");
            }
        }
        catch (ArgumentOutOfRangeException)
        {
            throw m_recipe.Error($"{layer.Kind} needs more than {a.Count} values");
        }
    }

    /// <summary>
    /// Only an argument with a fallback may be missing: "fill R8 0 copper" gets alpha 1. Without a
    /// fallback the indexer throws, and Draw reports too few values.
    /// </summary>
    float F(IReadOnlyList<string> arguments, int index, float? otherwise = null)
    {
        if (index >= arguments.Count && otherwise is float value) return value;
        if (float.TryParse(arguments[index], CultureInfo.InvariantCulture, out value)) return value;
        throw m_recipe.Error($"{arguments[index]} is no number");
    }

    Gradient PaintOf(Layer layer, int index) =>
        Gradient.TryParse(layer.Arguments[index], layer.Paints, out Gradient gradient) ? gradient
            : throw m_recipe.Error($"{layer.Arguments[index]} is no colour: write RRGGBB, a gradient RRGGBB>RRGGBB, or a name defined above");

    /// <summary>
    /// A positive inset shrinks the box on all sides but not the corner radius: "R8" with inset 2
    /// turns 40x20 into 36x16 and still has corners of 8, the most that fits.
    /// </summary>
    SKPath Shape(string shape, float inset) => PlateShape.Of(shape, SKRect.Inflate(m_box, -inset, -inset));

    // The gradient covers only the part between the borders, so that it stays continuous when the sprite is stretched.
    SKPaint Brush(Gradient gradient, float alpha)
    {
        var brush = new SKPaint { IsAntialias = true, IsDither = true, Color = gradient.Colors[0].WithAlpha((byte)MathF.Round(alpha * 255)) };
        // With a height of 48 and a BorderY of 12 the colours change from 12 to 36; Clamp
        // continues the first and last colour into the borders.
        if (gradient.Colors.Length > 1)
            brush.Shader = SKShader.CreateLinearGradient(new SKPoint(0, m_recipe.BorderY), new SKPoint(0, m_recipe.Height - m_recipe.BorderY),
                gradient.Colors, gradient.Stops, SKShaderTileMode.Clamp);
        return brush;
    }

    void Fill(SKPath path, Gradient gradient, float alpha)
    {
        using SKPaint brush = Brush(gradient, alpha);
        m_canvas.DrawPath(path, brush);
    }

    /// <summary>
    /// A stroke is centred on its path, so half the width lies outside; an inset of half the width
    /// keeps the line within the box.
    /// </summary>
    void Line(SKPath path, float width, Gradient gradient, float alpha)
    {
        using SKPaint brush = Brush(gradient, alpha);
        brush.Style = SKPaintStyle.Stroke;
        brush.StrokeWidth = width;
        m_canvas.DrawPath(path, brush);
    }

    /// <summary>
    /// Clipping away the inner shape leaves only the frame between the two outlines; the inset
    /// applies to the inner one alone.
    /// </summary>
    void Ring(string outer, string inner, float inset, Gradient gradient)
    {
        using SKPath hole = Shape(inner, inset);
        m_canvas.Save();
        m_canvas.ClipPath(hole, SKClipOperation.Difference, true);
        Fill(Shape(outer, 0), gradient, 1);
        m_canvas.Restore();
    }

    void Shade(string shape, float down, float blur, float alpha)
    {
        using var brush = new SKPaint
        {
            IsAntialias = true, Color = SKColors.Black.WithAlpha((byte)(alpha * 255)), MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur),
        };
        m_canvas.Save();
        m_canvas.Translate(0, down);
        m_canvas.DrawPath(Shape(shape, 0), brush);
        m_canvas.Restore();
    }

    /// <summary>
    /// The blurred stroke spreads to both sides of the outline. A fill in a later layer hides the
    /// inner part, so the glow belongs before it.
    /// </summary>
    void Glow(string shape, float blur, Gradient gradient, float alpha)
    {
        using SKPaint brush = Brush(gradient, alpha);
        brush.Style = SKPaintStyle.Stroke;
        brush.StrokeWidth = 1.6f * blur;
        brush.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur);
        m_canvas.DrawPath(Shape(shape, 0), brush);
    }

    void Shine(SKPath path, float top, float depth, float alpha)
    {
        using var brush = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 1 };
        SKColor white = SKColors.White;
        brush.Shader = SKShader.CreateLinearGradient(new SKPoint(0, top), new SKPoint(0, top + depth),
            [white.WithAlpha((byte)(alpha * 255)), white.WithAlpha(0)], SKShaderTileMode.Clamp);
        m_canvas.DrawPath(path, brush);
    }

    /// <summary>
    /// The centre is in recipe units from the corner of the box. Clamp paints the path beyond the
    /// radius in the last colour, so with opaque paints this layer covers what lies under the path.
    /// </summary>
    void Lamp(SKPath path, Gradient gradient, float x, float y, float radius)
    {
        using var brush = new SKPaint { IsAntialias = true, IsDither = true };
        brush.Shader = SKShader.CreateRadialGradient(new SKPoint(x, y), radius, gradient.Colors, gradient.Stops, SKShaderTileMode.Clamp);
        m_canvas.DrawPath(path, brush);
    }

    void Arc(float inset, float alpha)
    {
        using var brush = new SKPaint
        {
            IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 1.5f, StrokeCap = SKStrokeCap.Round,
            Color = SKColors.White.WithAlpha((byte)(alpha * 255)),
        };
        // Skia measures angles clockwise from the right, so 210 to 330 degrees is an arc centred
        // on the top at 270.
        m_canvas.DrawArc(SKRect.Inflate(m_box, -inset, -inset), 210, 120, false, brush);
    }

    void Strip(float alpha)
    {
        float height = m_recipe.Height / 3;
        var strip = new SKRect(2, 1.5f, m_recipe.Width - 2, 1.5f + height);
        using var brush = new SKPaint { IsAntialias = true, Color = SKColors.White.WithAlpha((byte)(alpha * 255)) };
        m_canvas.DrawRoundRect(strip, height / 2, height / 2, brush);
    }

    void Gems(float count, Gradient gradient)
    {
        // Gems sit 9 units apart around the middle: three at -9, 0 and 9, two at -4.5 and 4.5.
        // Their centres are on the top edge, so the upper halves need overhang.
        for (int i = 0; i < count; i++) Gem(m_recipe.Width / 2 + (i - (count - 1) / 2) * 9, 0, 4.2f, gradient, 1.3f);
    }

    void Gem(float x, float y, float size, Gradient gradient, float line)
    {
        using var builder = new SKPathBuilder();
        builder.AddPoly([new SKPoint(x, y - size), new SKPoint(x + size, y), new SKPoint(x, y + size), new SKPoint(x - size, y)], true);
        using SKPath path = builder.Detach();
        // The stroke has twice the line width because the fill drawn next covers its inner half.
        using var brush = new SKPaint { IsAntialias = true, Color = s_ink, Style = SKPaintStyle.Stroke, StrokeWidth = line * 2 };
        m_canvas.DrawPath(path, brush);
        brush.Style = SKPaintStyle.Fill;
        brush.Color = gradient.Colors[gradient.Colors.Length / 2];
        m_canvas.DrawPath(path, brush);
    }

    /// <summary>
    /// Each height gets a stud at both sides. The paint is not an argument, so the book must define
    /// "copper".
    /// </summary>
    void Studs(float radius, float side, Layer layer, params float[] heights)
    {
        Gradient copper = layer.Paints["copper"];
        foreach (float y in heights)
            foreach (float x in new[] { side, m_recipe.Width - side })
                Stud(x, y, radius, copper);
    }

    void Stud(float x, float y, float radius, Gradient copper)
    {
        using var brush = new SKPaint { IsAntialias = true };
        brush.Shader = SKShader.CreateLinearGradient(new SKPoint(x, y - radius), new SKPoint(x, y + radius), copper.Colors, copper.Stops,
            SKShaderTileMode.Clamp);
        m_canvas.DrawCircle(x, y, radius, brush);
        using var line = new SKPaint { IsAntialias = true, Color = s_ink, Style = SKPaintStyle.Stroke, StrokeWidth = 1.2f };
        m_canvas.DrawCircle(x, y, radius, line);
        using var spot = new SKPaint { IsAntialias = true, Color = SKColors.White.WithAlpha(128) };
        m_canvas.DrawCircle(x - radius * .3f, y - radius * .3f, radius / 3, spot);
    }

    /// <summary>
    /// The curve falls from 1 at the top through .5 halfway to 0 at the bottom, flat at both ends
    /// so that no edge shows.
    /// </summary>
    void Veil(Gradient gradient) => Steps(gradient, t => 1 - t * t * (3 - 2 * t), (colors, stops) =>
        SKShader.CreateLinearGradient(default, new SKPoint(0, m_recipe.Height), colors, stops, SKShaderTileMode.Clamp));

    // Draws a glow. Its alpha falls quickly near the centre and slowly further out. If it fell evenly, the glow would look like a ball.
    void Halo(Gradient gradient) => Steps(gradient, t => t < .25f ? 1 - t * 2.2f : .45f * MathF.Pow((1 - t) / .75f, 1.8f), (colors, stops) =>
        SKShader.CreateRadialGradient(new SKPoint(m_box.MidX, m_box.MidY), m_recipe.Width / 2, colors, stops, SKShaderTileMode.Clamp));

    /// <summary>
    /// Skia blends linearly between stops, so a curved fade is approximated by 17 samples from 0 to
    /// 1. Halo at t = .25 gives .45, hence an alpha of 115. Only the first colour of the gradient
    /// counts.
    /// </summary>
    void Steps(Gradient gradient, Func<float, float> alpha, Func<SKColor[], float[], SKShader> shader)
    {
        float[] stops = [.. Enumerable.Range(0, 17).Select(i => i / 16f)];
        SKColor[] colors = [.. stops.Select(t => gradient.Colors[0].WithAlpha((byte)MathF.Round(Math.Clamp(alpha(t), 0, 1) * 255)))];
        using var brush = new SKPaint { IsDither = true, Shader = shader(colors, stops) };
        m_canvas.DrawRect(m_box, brush);
    }

    void Rule(Gradient gradient, float width, float gem)
    {
        SKColor middle = gradient.Colors[gradient.Colors.Length / 2];
        using var brush = new SKPaint { IsAntialias = true };
        brush.Shader = SKShader.CreateLinearGradient(default, new SKPoint(m_recipe.Width, 0), [middle.WithAlpha(0), middle, middle.WithAlpha(0)],
            SKShaderTileMode.Clamp);
        m_canvas.DrawRect(0, m_box.MidY - width / 2, m_recipe.Width, width, brush);
        // The outline adds 1 unit around the gem, so the body is made 1 smaller; a size of 0
        // leaves the gem out.
        if (gem > 0) Gem(m_box.MidX, m_box.MidY, gem - 1, gradient, 1);
    }
}
