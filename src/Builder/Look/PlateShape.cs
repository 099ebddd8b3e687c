using System.Globalization;
using SkiaSharp;

namespace Ardo.Builder.Look;

/// <summary>
/// Makes the outline of a rectangular plate: "R8" has rounded corners with a radius of 8, "C8" concave ones, and "R" alone the largest possible radius.
/// </summary>
public static class PlateShape
{
    public static SKPath Of(string shape, SKRect box)
    {
        float most = Math.Min(box.Width, box.Height) / 2;
        float radius = shape.Length == 1 ? most : Math.Clamp(float.Parse(shape.AsSpan(1), CultureInfo.InvariantCulture), 0, most);
        using var path = new SKPathBuilder();
        if (shape[0] == 'R' || radius <= 0) path.AddRoundRect(new SKRoundRect(box, radius));
        else AddBitten(path, box, radius);
        return path.Detach();
    }

    static void AddBitten(SKPathBuilder path, SKRect box, float r)
    {
        path.MoveTo(box.Left + r, box.Top);
        path.LineTo(box.Right - r, box.Top);
        path.ArcTo(Around(box.Right, box.Top, r), 180, -90, false);
        path.LineTo(box.Right, box.Bottom - r);
        path.ArcTo(Around(box.Right, box.Bottom, r), 270, -90, false);
        path.LineTo(box.Left + r, box.Bottom);
        path.ArcTo(Around(box.Left, box.Bottom, r), 0, -90, false);
        path.LineTo(box.Left, box.Top + r);
        path.ArcTo(Around(box.Left, box.Top, r), 90, -90, false);
        path.Close();
    }

    static SKRect Around(float x, float y, float r) => new(x - r, y - r, x + r, y + r);
}
