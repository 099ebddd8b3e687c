namespace Ardo.Builder.World;

/// <summary>
/// Bakes the light of a place into a texture with 8 texels a metre, seen from above with +z upwards. Red is sunlight, green is the light of the open sky, blue
/// is the light of the low sun, and alpha is the light of lamps.
/// </summary>
public sealed class LightMap
{
    const int TexelsPerMetre = 8;
    const int SunRays = 9;
    const int SkyRays = 14;

    /// <summary>
    /// Minimum of the sky's light. From afar, the ground below an object is visible although the object itself isn't shown, so that ground must not be black.
    /// </summary>
    const float LeastSky = .3f;

    readonly Terrain terrain;
    readonly RayTree tree;
    readonly float carries;
    readonly RayTree tops;
    readonly (Vector3 Position, float Size)[] lamps;
    readonly Vector3[] skyRays;

    LightMap(Place place)
    {
        terrain = place.Land;
        tree = new RayTree(place.Solid());
        carries = place.Props.Select(s => s.Thing.Carries).DefaultIfEmpty().Max();
        tops = new RayTree(place.Solid(prop => prop.Carries > 0));
        lamps = [.. place.Lamps];
        skyRays = [.. Enumerable.Range(0, SkyRays).Select(i =>
        {
            float y = MathF.Sqrt((i + .5f) / SkyRays);
            float a = i * 2.399963f;
            return new Vector3(MathF.Sqrt(1 - y * y) * MathF.Cos(a), y, MathF.Sqrt(1 - y * y) * MathF.Sin(a));
        })];
    }

    /// <param name="lowSun">The direction of the sun at the time of day when it is lowest; null if that is the direction in "sun".</param>
    public static (byte[] Pixels, int Size) Bake(Place place, Vector3 sun, Vector3? lowSun)
    {
        int size = place.Land.Size * TexelsPerMetre;
        var map = new LightMap(place);
        var (rays, lowRays) = (Cone(sun), lowSun is { } low ? Cone(low) : null);
        var pixels = new byte[size * size * 4];
        // Only the shadows of the high sun have sharp edges. Everything else is calculated with half the resolution.
        int half = size / 2;
        var soft = new Vector3[half * half];
        Parallel.For(0, half, row =>
        {
            for (int column = 0; column < half; column++)
            {
                var p = map.Point(column * 2 + .5f, row * 2 + .5f);
                soft[row * half + column] = new(map.Soft(p), lowRays == null ? 0 : map.Sun(p, lowRays, column, row));
            }
        });
        Parallel.For(0, size, row =>
        {
            for (int column = 0; column < size; column++)
            {
                // The outermost texels stay white, since they are repeated up to the horizon.
                bool border = column < 3 || row < 3 || column >= size - 3 || row >= size - 3;
                float sun = border ? 1 : map.Sun(map.Point(column, row), rays, column, row);
                var rest = border ? new(1, 0, 1) : Between(soft, half, column / 2f - .25f, row / 2f - .25f);
                var pixel = pixels.AsSpan((row * size + column) * 4, 4);
                pixel[0] = (byte)(sun * 255);
                pixel[1] = (byte)(rest.X * 255);
                pixel[2] = (byte)((lowRays == null ? sun : rest.Z) * 255);
                pixel[3] = (byte)(rest.Y * 255);
            }
        });
        return (pixels, size);
    }

    /// <summary>Returns eight sets of rays within a cone of 1.1 degrees, which give shadows soft edges.</summary>
    static Vector3[] Cone(Vector3 sun)
    {
        var side = Unit(Vector3.Cross(sun, Vector3.UnitY));
        var up = Vector3.Cross(sun, side);
        return [.. Enumerable.Range(0, SunRays * 8).Select(i =>
        {
            float a = i * 2.399963f;
            float r = .020f * MathF.Sqrt((i % SunRays + .5f) / SunRays);
            return Unit(sun + side * MathF.Cos(a) * r + up * MathF.Sin(a) * r);
        })];
    }

    static Vector3 Between(Vector3[] values, int side, float column, float row)
    {
        var (c, r) = ((int)column, (int)row);
        var (u, v) = (column - c, row - r);
        return Vector3.Lerp(
            Vector3.Lerp(values[r * side + c], values[r * side + c + 1], u),
            Vector3.Lerp(values[(r + 1) * side + c], values[(r + 1) * side + c + 1], u),
            v);
    }

    Vector3 Point(float column, float row)
    {
        float x = (column + .5f) / TexelsPerMetre - terrain.Size / 2;
        float z = terrain.Size / 2 - (row + .5f) / TexelsPerMetre;
        return new(x, Top(x, terrain.Surface(x, z), z) + .06f, z);
    }

    /// <summary>Returns the height of the surface that receives the light: the ground, or a seat or step above it.</summary>
    float Top(float x, float ground, float z)
    {
        float hit = carries > 0 ? tops.Hit(new(x, ground + carries, z), -Vector3.UnitY, carries, false) : -1;
        return hit < 0 ? ground : ground + carries - hit;
    }

    float Sun(Vector3 p, Vector3[] rays, int column, int row)
    {
        int turn = (column * 7 + row * 3) % 8;
        float free = 0;
        for (int i = 0; i < SunRays; i++)
        {
            if (tree.Hit(p, rays[turn * SunRays + i], 90) < 0)
                free++;
        }
        return free / SunRays;
    }

    /// <summary>Returns the light of the open sky and that of the lamps.</summary>
    Vector2 Soft(Vector3 p)
    {
        float sky = 0;
        foreach (var ray in skyRays)
        {
            float hit = tree.Hit(p, ray, 5, false);
            sky += hit < 0 ? 1 : hit / 5 * .9f;
        }
        sky /= SkyRays;
        float light = 0;
        foreach (var (position, size) in lamps)
            light += LampAt(p, position, size);
        return new(MathF.Max(sky * sky, LeastSky), 1 - MathF.Exp(-light * .95f));
    }

    /// <summary>Returns the light of a lamp at a point. A quarter of it is left where the lamp is hidden.</summary>
    float LampAt(Vector3 p, Vector3 lamp, float size)
    {
        var to = lamp - p;
        float distance = to.Length();
        if (distance > 7.5f * size)
            return 0;
        float share = 1 / (1 + distance * distance / (2.2f * size * size)) * SmoothStep(7.5f * size, 3.2f * size, distance);
        bool hidden = share > .01f && tree.Hit(p + new Vector3(0, .2f, 0), to / distance, distance - .55f * size) >= 0;
        return hidden ? share * .25f : share;
    }
}
