using SkiaSharp;

namespace Ardo.Builder.Look;

/// <summary>Draws icons of the icon set, either as a flat symbol or as the picture of an object.</summary>
public sealed class IconPainter(SKCanvas canvas, SKRect box)
{
    const float IconSize = 24;
    static readonly SKColor s_contour = new(0xFF1A120D);

    /// <summary>Draws the icon as a flat symbol with a hard shadow. "share" is its size relative to the sprite.</summary>
    public void Sign(string icon, Gradient gradient, float share)
    {
        using SKPath path = Begin(icon, share, 0);
        using var brush = new SKPaint { IsAntialias = true, Color = SKColors.Black.WithAlpha(115) };
        canvas.Save();
        canvas.Translate(0, 1.3f);
        canvas.DrawPath(path, brush);
        canvas.Restore();
        brush.Color = SKColors.Black;
        SetBands(brush, gradient, 90);
        canvas.DrawPath(path, brush);
        canvas.Restore();
    }

    /// <summary>Draws the icon as the picture of an object: bands of colour along an angle, a dark outline, and light from above.</summary>
    public void Thing(string icon, Gradient gradient, float angle, float share)
    {
        using SKPath path = Begin(icon, share, -.3f);
        using var brush = new SKPaint { IsAntialias = true, StrokeJoin = SKStrokeJoin.Round, Style = SKPaintStyle.StrokeAndFill };
        canvas.Save();
        canvas.Translate(0, 1.1f);
        brush.Color = SKColors.Black.WithAlpha(102);
        brush.StrokeWidth = 1.9f;
        canvas.DrawPath(path, brush);
        canvas.Restore();
        brush.Color = s_contour;
        brush.StrokeWidth = 1.7f;
        canvas.DrawPath(path, brush);

        canvas.ClipPath(path, SKClipOperation.Intersect, true);
        brush.Style = SKPaintStyle.Fill;
        SetBands(brush, gradient, angle);
        canvas.DrawPath(path, brush);
        SKRect bounds = path.Bounds;
        brush.Shader = SKShader.CreateLinearGradient(new SKPoint(0, bounds.Top), new SKPoint(0, bounds.Bottom),
            [SKColors.White.WithAlpha(71), SKColors.White.WithAlpha(0), SKColors.Black.WithAlpha(0), SKColors.Black.WithAlpha(82)],
            [0, .5f, .5f, 1], SKShaderTileMode.Clamp);
        canvas.DrawPath(path, brush);
        brush.Shader = null;
        brush.Style = SKPaintStyle.Stroke;
        brush.StrokeWidth = .8f;
        brush.Color = SKColors.White.WithAlpha(140);
        canvas.Translate(.45f, .55f);
        canvas.DrawPath(path, brush);
        canvas.Restore();
    }

    // Returns the icon's path and sets the canvas up for it. The path is centred by its real bounds, because many icons are off-centre in their square of 24
    // units.
    SKPath Begin(string icon, float share, float lift)
    {
        SKPath path = SKPath.ParseSvgPathData(IconShapes.Find(icon));
        SKRect bounds = path.Bounds;
        float scale = Math.Min(box.Width, box.Height) * share / IconSize;
        canvas.Save();
        canvas.Translate(box.MidX, box.MidY);
        canvas.Scale(scale);
        canvas.Translate(-bounds.MidX, -bounds.MidY + lift);
        return path;
    }

    // Makes the brush paint hard-edged bands: each colour reaches up to its stop, without a transition.
    static void SetBands(SKPaint brush, Gradient gradient, float angle)
    {
        brush.Color = gradient.Colors[0];
        if (gradient.Colors.Length == 1) return;
        var colors = new List<SKColor>();
        var stops = new List<float>();
        float from = 0;
        for (int i = 0; i < gradient.Colors.Length; i++)
        {
            float to = i == gradient.Colors.Length - 1 ? 1 : gradient.Stops[i];
            colors.AddRange([gradient.Colors[i], gradient.Colors[i]]);
            stops.AddRange([from, to]);
            from = to;
        }
        var half = new SKPoint(MathF.Cos(angle * MathF.PI / 180) * IconSize / 2, MathF.Sin(angle * MathF.PI / 180) * IconSize / 2);
        brush.Color = SKColors.Black;
        brush.Shader = SKShader.CreateLinearGradient(new SKPoint(12 - half.X, 12 - half.Y), new SKPoint(12 + half.X, 12 + half.Y),
            [.. colors], [.. stops], SKShaderTileMode.Clamp);
    }
}
