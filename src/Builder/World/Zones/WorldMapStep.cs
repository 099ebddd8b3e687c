/*
 * Computes the map's ground pixel by pixel from noise, draws firs and mountains over it and writes
 * the result as a PNG file. Make reads the zones' positions from the world table, fills the pixels
 * in parallel with Color, and then lets Growth draw on the same bitmap. Color and Growth both ask
 * Land where the coast is and use the same noise for woods, so the drawn trees match the painted
 * ground.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using Ardo.Builder.Look;
using SkiaSharp;

namespace Ardo.Builder.World;

/// <summary>Paints the background of the world map: sea, coast, hills, forests and mountains. The area around each zone stays free.</summary>
public sealed partial class WorldMapStep : BuildStep
{
    /// <summary>
    /// Land, Color and Growth use fixed pixel positions, so another size would crop or extend the
    /// picture instead of scaling it.
    /// </summary>
    const int Width = 1280, Height = 720;

    static readonly Vector3 DeepSea = Hex(0x1C3539), NearSea = Hex(0x3F6F70), Foam = Hex(0xA9CFC6);
    static readonly Vector3 Sand = Hex(0xDCCB97), Field = Hex(0xC2C283), Grove = Hex(0x7E9A5E), Ink = Hex(0x5A3A26);

    public override string Name => "coast";
    public override IReadOnlyList<string> Sources => ["tables/world.txt"];

    public override void Make(StepFiles files)
    {
        // The table counts from the middle of the picture with y upwards: (100, 50) becomes pixel
        // (740, 310). Entries that the pattern doesn't match are skipped silently.
        List<Vector2> places = [.. Position().Matches(File.ReadAllText(files.Source("tables/world.txt")))
            .Select(m => new Vector2(Width / 2f + Number(m, 1), Height / 2f - Number(m, 2)))];
        using var bitmap = new SKBitmap(new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        var colors = new SKColor[Width * Height];
        Parallel.For(0, Height, y =>
        {
            for (int x = 0; x < Width; x++)
            {
                // The clamp is needed because light can raise the brightness to 1.28 times the
                // ground colour, which is too much for a byte with bright sand.
                var c = Vector3.Clamp(Color(x, y), Vector3.Zero, Vector3.One) * 255;
                colors[y * Width + x] = new SKColor((byte)c.X, (byte)c.Y, (byte)c.Z);
            }
        });
        bitmap.Pixels = colors;
        using (var canvas = new SKCanvas(bitmap))
            Growth(canvas, places);
        files.Write("bundle/ui/texture/worldmap/coast.png", PngFile.Encode(StraightAlpha.Of(bitmap), Width, Height));
    }

    [GeneratedRegex(@"ui_pos_x=(-?\d+) ui_pos_y=(-?\d+)")]
    private static partial Regex Position();

    static float Number(Match match, int group) => float.Parse(match.Groups[group].Value, CultureInfo.InvariantCulture);

    /// <summary>Returns a value that is positive on land and grows with the distance from the coast.</summary>
    static float Land(float x, float y)
    {
        // An ellipse around (470, 375) with noise on its edge. Where the noise is .5, the coast
        // lies about 342 pixels to the sides of the middle and 204 above and below it.
        float u = (x - 470) / 420, v = (y - 375) / 250;
        return .72f - MathF.Pow(u * u + v * v, .8f) + (Noise.Clouds(x / 120, y / 120, 5, 4) - .5f) * 1.5f;
    }

    static float Relief(float x, float y) => Noise.Clouds(x / 70, y / 70, 4, 31) * 1.3f + Noise.Clouds(x / 16, y / 16, 2, 8) * .16f;

    static Vector3 Color(int x, int y)
    {
        float land = Land(x, y);
        // The change of Land per pixel. Dividing by it turns a height into a distance in pixels:
        // -.05 at a slope of .01 is 5 pixels off the coast. The lower limit prevents division by
        // zero on flat stretches.
        float slope = MathF.Max(.0012f, new Vector2(Land(x + 1, y) - Land(x - 1, y), Land(x, y + 1) - Land(x, y - 1)).Length() / 2);
        if (land < 0)
        {
            // The picture can begin in the middle of the screen, so its left edge has the colour of the sea around it.
            var sea = Mix(NearSea, DeepSea, MathF.Max(SmoothStep(0, .5f, -land), 1 - SmoothStep(0, 90, x)));
            // Lines along the coast, which get fainter towards the sea.
            foreach (float line in (ReadOnlySpan<float>)[.05f, .13f, .24f])
                sea = Mix(sea, Foam, Clamp01(1.3f - MathF.Abs(-land - line) / slope) * (.5f - line * 1.5f));
            // The ink is full up to 1.4 pixels from the coast and gone at 2.4; on land it ends at
            // 1.6.
            return Mix(sea, Ink, Clamp01(2.4f + land / slope));
        }
        float light = (Relief(x + 2, y + 2) - Relief(x - 2, y - 2)) * 3.4f;
        var ground = Mix(Field, Grove, SmoothStep(.4f, .62f, Noise.Clouds(x / 110f, y / 110f, 3, 21)));
        ground = Mix(Sand, ground, SmoothStep(.01f, .07f, land)) * (1 - Math.Clamp(light, -.28f, .3f));
        return Mix(ground, Ink, Clamp01(1.6f - land / slope));
    }

    static void Growth(SKCanvas canvas, List<Vector2> places)
    {
        var seededRandom = new SeededRandom(12);
        // Positions are feet, and the symbols rise above them, so the free circle is centred 16
        // pixels below the place: it reaches 46 pixels up and 78 down. Sorting by y lets nearer
        // symbols cover those behind. It also draws all positions from the generator before the
        // first size.
        var spots = Enumerable.Range(0, 1500).Select(_ => new Vector2(seededRandom.Range(40, 930), seededRandom.Range(70, 690)))
            .Where(p => Land(p.X, p.Y) > .1f && !places.Exists(place => Vector2.Distance(place - new Vector2(0, -16), p) < 62))
            .Select(p => (At: p, Wood: Noise.Clouds(p.X / 110, p.Y / 110, 3, 21), Peak: Noise.Clouds(p.X / 150, p.Y / 150, 2, 77)))
            .OrderBy(spot => spot.At.Y);
        int number = 0;
        foreach (var (at, wood, peak) in spots)
        {
            // Counts spots that stay empty too, so about a fifth of those in peak areas get a
            // mountain and the others there stay bare.
            number++;
            if (peak > .66f && number % 5 == 0) Mountain(canvas, at, seededRandom.Range(15, 24));
            else if (wood > .5f && peak <= .66f) Fir(canvas, at, seededRandom.Range(5.5f, 8.5f));
        }
    }

    static void Fir(SKCanvas canvas, Vector2 at, float size)
    {
        // The dark triangle is slightly larger than the green one above it, which leaves an
        // outline.
        Triangle(canvas, at, size + 1.2f, size * 2 + 2, 0xFF2C4630);
        Triangle(canvas, at + new Vector2(0, -1), size, size * 2, 0xFF557F4E);
        Triangle(canvas, at + new Vector2(size * .28f, -1), size * .45f, size * 1.4f, 0xFF456C45);
    }

    static void Mountain(SKCanvas canvas, Vector2 at, float size)
    {
        float lean = MathF.Sin(at.X) * .14f; // varies the shape of the mountains
        // Takes x and height in units of the size, with the foot at 0 and the peak at 1. With size
        // 20 and lean .1, the peak lands 2 pixels to the right and 31 up, while the foot stays in
        // place.
        Vector2[] Points(params ReadOnlySpan<(float X, float Y)> points) =>
            [.. points.ToArray().Select(p => at + new Vector2((p.X + lean * p.Y) * size, -p.Y * size * 1.55f))];
        // The order of the points matters for joining the outlines: left climbs to the peak, ridge
        // descends from it, and right climbs from its foot to just below the peak.
        Vector2[] left = Points((-1.05f, 0), (-.74f, .26f), (-.56f, .34f), (-.24f, .80f), (-.08f, .88f), (0, 1));
        Vector2[] ridge = Points((0, 1), (.11f, .72f), (-.02f, .5f), (.14f, .28f), (.06f, 0), (.24f, -.08f));
        Vector2[] right = Points((1.05f, 0), (.70f, .30f), (.60f, .46f), (.38f, .58f), (.14f, .90f));
        Shape(canvas, 0xFF5A4636, [.. left, .. right.Reverse(), ridge[^1]], rim: 1.5f);
        // The light comes from the left, as on the hills.
        Shape(canvas, 0xFFCDB48E, [.. left, .. ridge]);
        Shape(canvas, 0xFF8C7059, [.. ridge, .. right]);
        // The facets and the snow repeat points of left, ridge and right, so they must be changed
        // together.
        Shape(canvas, 0xFFB59A77, Points((-.56f, .34f), (-.42f, .30f), (-.5f, 0), (-1.05f, 0), (-.74f, .26f)));
        Shape(canvas, 0xFF765C49, Points((.38f, .58f), (.46f, .34f), (.36f, .18f), (.62f, 0), (1.05f, 0), (.70f, .30f), (.60f, .46f)));
        Shape(canvas, 0xFFFBF3DF, Points((0, 1), (.11f, .72f), (.03f, .62f), (-.07f, .73f), (-.17f, .6f), (-.3f, .71f), (-.24f, .8f), (-.08f, .88f)));
        Shape(canvas, 0xFFC9C3B8, Points((0, 1), (.11f, .72f), (.17f, .66f), (.22f, .75f), (.32f, .66f), (.14f, .90f)));
    }

    static void Triangle(SKCanvas canvas, Vector2 foot, float half, float height, uint color) =>
        Shape(canvas, color, [foot + new Vector2(-half, 0), foot + new Vector2(0, -height), foot + new Vector2(half, 0)]);

    static void Shape(SKCanvas canvas, uint color, ReadOnlySpan<Vector2> corners, float rim = 0)
    {
        using var brush = new SKPaint { IsAntialias = true, Color = new SKColor(color) };
        // A stroke lies half inside the shape, so twice the width leaves a visible edge as wide as
        // rim.
        if (rim > 0) (brush.Style, brush.StrokeWidth) = (SKPaintStyle.StrokeAndFill, 2 * rim);
        using var line = new SKPathBuilder();
        line.MoveTo(corners[0].X, corners[0].Y);
        foreach (Vector2 corner in corners[1..]) line.LineTo(corner.X, corner.Y);
        line.Close();
        using SKPath path = line.Detach();
        canvas.DrawPath(path, brush);
    }
}
