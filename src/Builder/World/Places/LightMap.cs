namespace Ardo.Builder.World;

/// <summary>Bakes a place's light from above, 8 texels a metre with z upwards: red and blue sun, green open sky, alpha lamps.</summary>
public sealed class LightMap
{
    const int TexelsPerMetre = 8;
    const int SunRays = 9;
    const int SkyRays = 14;

    readonly Land land;
    readonly RayTree tree;
    readonly (Vector3 Position, float Size)[] lamps;
    readonly Vector3[] sunRays;
    readonly Vector3[] skyRays;

    LightMap(Place place, Vector3 sun)
    {
        land = place.Land;
        tree = new RayTree(place.Solid());
        lamps = [.. place.Lamps];
        var side = Unit(Vector3.Cross(sun, Vector3.UnitY));
        var up = Vector3.Cross(sun, side);
        // a cone of 1.1 degrees makes soft edges
        sunRays = [.. Enumerable.Range(0, SunRays * 8).Select(i =>
        {
            float a = i * 2.399963f;
            float r = .020f * MathF.Sqrt((i % SunRays + .5f) / SunRays);
            return Unit(sun + side * MathF.Cos(a) * r + up * MathF.Sin(a) * r);
        })];
        skyRays = [.. Enumerable.Range(0, SkyRays).Select(i =>
        {
            float y = MathF.Sqrt((i + .5f) / SkyRays);
            float a = i * 2.399963f;
            return new Vector3(MathF.Sqrt(1 - y * y) * MathF.Cos(a), y, MathF.Sqrt(1 - y * y) * MathF.Sin(a));
        })];
    }

    public static (byte[] Pixels, int Size) Bake(Place place, Vector3 sun)
    {
        int size = place.Land.Size * TexelsPerMetre;
        var map = new LightMap(place, sun);
        var pixels = new byte[size * size * 4];
        // shadows have edges; all else is soft enough for four texels at once
        Parallel.For(0, size / 2, pair =>
        {
            for (int column = 0; column < size; column += 2)
            {
                var (sky, lamp) = map.Soft(map.Point(column + .5f, pair * 2 + .5f));
                for (int i = 0; i < 4; i++)
                {
                    var (x, y) = (column + i % 2, pair * 2 + i / 2);
                    // the outermost texels stay white, or shadows smear to the horizon
                    bool border = x < 3 || y < 3 || x >= size - 3 || y >= size - 3;
                    var pixel = pixels.AsSpan((y * size + x) * 4, 4);
                    pixel[0] = pixel[2] = (byte)((border ? 1 : map.Sun(map.Point(x, y), (x * 7 + y * 3) % 8)) * 255);
                    pixel[1] = (byte)((border ? 1 : sky) * 255);
                    pixel[3] = (byte)((border ? 0 : lamp) * 255);
                }
            }
        });
        return (pixels, size);
    }

    Vector3 Point(float column, float row)
    {
        float x = (column + .5f) / TexelsPerMetre - land.Size / 2;
        float z = land.Size / 2 - (row + .5f) / TexelsPerMetre;
        return new(x, land.Floor(x, z) + .06f, z);
    }

    float Sun(Vector3 p, int turn)
    {
        float free = 0;
        for (int i = 0; i < SunRays; i++)
        {
            if (tree.Hit(p, sunRays[turn * SunRays + i], 90) < 0)
                free++;
        }
        return free / SunRays;
    }

    (float Sky, float Lamp) Soft(Vector3 p)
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
        return (sky * sky, 1 - MathF.Exp(-light * .95f));
    }

    /// <summary>A quarter of the light is left where the lamp is hidden.</summary>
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
