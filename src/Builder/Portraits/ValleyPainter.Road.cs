/*
 * Adds the foreground that Paint requests with its road flag, after the sky and two rows of hills
 * are on the canvas. Road draws the lanterns, covers their feet with the hill, paints the road
 * clipped to that hill, and finishes with grass and a warm light. Crest gives the hill's outline
 * and RoadAt the road's course; lanterns, road and grass take their places from these two, so a
 * change there moves them along.
 */
using SkiaSharp;

namespace Ardo.Builder.Portraits;

// Paints the foreground for the pictures of the classes: a hill with a road on which the character stands, and lanterns beside the road.
public sealed partial class ValleyPainter
{
    /// <summary>Vertical position of the character's feet, as a share of the height.</summary>
    const float Feet = .617f;

    static readonly SKColor s_grass = new(0xFF35574C), s_road = new(0xFF94916B);

    /// <summary>
    /// Y grows downwards, so the hill is highest in the middle, at .595 of the height, and falls by
    /// nearly .21 towards both sides. At the edge aside is .5 and the exponential is about .007.
    /// The sines add ripples of at most 8 units.
    /// </summary>
    static float Crest(float x)
    {
        float aside = x / Width - .5f;
        return Height * (Feet - .022f + .21f * (1 - MathF.Exp(-aside * aside / .05f))) - 5 * MathF.Sin(x / 61) - 3 * MathF.Sin(x / 23);
    }

    /// <summary>Returns the middle and half the width of the road at a vertical position in the picture.</summary>
    static (float Middle, float Half) RoadAt(float y)
    {
        // This is 0 at the feet and 1 at the bottom edge, where half the width grows from 72 to
        // 328 units. Slightly above the feet it is negative, which narrows the road further.
        float near = (y / Height - Feet) / (1 - Feet);
        return (Width * (.5f - .10f * near + .035f * MathF.Sin(near * 5)), Width * (.045f + .16f * near));
    }

    void Road()
    {
        // The lanterns behind the hilltop are drawn first, smaller with their distance.
        foreach (var (x, size) in new[] { (.765f, 130f), (.715f, 195f), (.645f, 300f), (.315f, 520f) })
            Lantern(Width * x, Crest(Width * x) + 8, size);
        using var brush = new SKPaint { IsAntialias = true, IsDither = true };
        using (var hill = new SKPathBuilder())
        {
            hill.MoveTo(0, Height);
            for (float x = 0; x <= Width; x += 4) hill.LineTo(x, Crest(x));
            hill.LineTo(Width, Height);
            hill.Close();
            brush.Shader = SKShader.CreateLinearGradient(new(0, Height * (Feet - .03f)), new(0, Height), [s_grass, Mix(s_grass, s_near, .75f), s_near],
                [0, .35f, 1], SKShaderTileMode.Clamp);
            using SKPath path = hill.Detach();
            m_canvas.DrawPath(path, brush);
            // The clip cuts the road off at the hilltop, since Way starts above it. Restore has to
            // follow before Grass, whose blades stick out over the crest.
            m_canvas.Save();
            m_canvas.ClipPath(path, antialias: true);
        }
        // The wider, darker strip goes first and remains visible as a border on both sides of the
        // road.
        Way(brush, 1.16f, Mix(s_road, s_near, .72f));
        Way(brush, 1, s_road);
        m_canvas.Restore();
        Grass();
        // The light of the lanterns on the hill.
        Light(Width * .5f, Height * (Feet + .01f), 420, 60, new SKColor(0xFFFFC878), .30f);
    }

    void Way(SKPaint brush, float wide, SKColor color)
    {
        using var road = new SKPathBuilder();
        float top = Height * (Feet - .05f);
        List<SKPoint> left = [], right = [];
        for (float y = top; y < Height + 6; y += 6)
        {
            var (middle, half) = RoadAt(y);
            // The right edge uses 2 - rough, so when the left bulges out the right moves in: 1.03
            // on one side meets .97 on the other, and the width stays the same while the road
            // wavers.
            float rough = 1 + .035f * MathF.Sin(y / 14) + .012f * MathF.Sin(y / 5.1f);
            left.Add(new(middle - half * wide * rough, y));
            right.Add(new(middle + half * wide * (2 - rough), y));
        }
        // The outline runs down the left edge and back up the right one; without the reversal it
        // would cross itself.
        right.Reverse();
        road.AddPoly([.. left, .. right], true);
        brush.Shader = SKShader.CreateLinearGradient(new(0, top), new(0, Height), [color, Mix(color, s_near, .62f), Mix(color, s_near, .9f)], [0, .45f, 1],
            SKShaderTileMode.Clamp);
        using SKPath path = road.Detach();
        m_canvas.DrawPath(path, brush);
    }

    /// <summary>Draws tufts of grass along the hilltop and beside the road.</summary>
    void Grass()
    {
        using var blade = new SKPaint { IsAntialias = true };
        for (int i = 0; i < 420; i++)
        {
            // Squaring down gathers the tufts near the crest: half of them lie within the upper
            // quarter of the 180 units.
            float x = m_chance.NextSingle() * Width, down = m_chance.NextSingle(), y = Crest(x) + 3 + down * down * Height * .2f;
            var (middle, half) = RoadAt(y);
            // Leaves the road and a narrow margin free of grass.
            if (MathF.Abs(x - middle) < half * 1.12f) continue;
            float size = 9 + 16 * down + 6 * m_chance.NextSingle();
            blade.Color = Mix(Mix(s_grass, s_far, .5f), s_near, down * .8f + .1f);
            for (int k = -1; k <= 1; k++)
                Shape(blade, (x + k * 2.5f - 1.4f, y + 2), (x + k * size * .34f, y - size * (k == 0 ? 1 : .75f)), (x + k * 2.5f + 1.4f, y + 2));
        }
    }

    /// <summary>
    /// Sizes are shares of the lantern's total size, measured upwards from its foot. The wide glow
    /// comes before the post so that the post stands dark against it, and the small one comes last
    /// to outshine the lit glass.
    /// </summary>
    void Lantern(float x, float foot, float size)
    {
        float thick = size * .022f, lamp = foot - size * .86f;
        Light(x, lamp, size * .95f, size * .85f, s_flame, .5f);
        using var brush = new SKPaint { IsAntialias = true, Color = Mix(s_near, SKColors.Black, .12f) };
        Shape(brush, (x - thick * 1.7f, foot), (x - thick, foot - size * .74f), (x + thick, foot - size * .74f), (x + thick * 1.7f, foot));
        Shape(brush, (x - size * .075f, foot - size * .93f), (x, foot - size * 1.03f), (x + size * .075f, foot - size * .93f));
        Shape(brush, (x - size * .045f, foot - size * .74f), (x - size * .03f, foot - size * .78f), (x + size * .03f, foot - size * .78f),
            (x + size * .045f, foot - size * .74f));
        brush.Color = new(0xFFFFE3A6);
        Shape(brush, (x - size * .034f, foot - size * .78f), (x - size * .055f, foot - size * .87f), (x - size * .042f, foot - size * .93f),
            (x + size * .042f, foot - size * .93f), (x + size * .055f, foot - size * .87f), (x + size * .034f, foot - size * .78f));
        Light(x, lamp, size * .22f, size * .22f, new SKColor(0xFFFFD98A), .9f);
    }
}
