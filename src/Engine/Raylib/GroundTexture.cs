namespace Ardo.Engine;

/// <summary>
/// Generates the tiling texture for ground and water. Channels: red is soft noise, green brush strokes, blue stone shades, alpha the joints between stones.
/// </summary>
static class GroundTexture
{
    const int Size = 512; // In pixels; covers 4 m of ground.
    const int Stones = 9; // Number of stones per side.
    const int DabsAcross = 68;
    const int DabsUp = 24;

    static readonly Lazy<Texture> s_texture = new(Paint);

    public static Texture Texture => s_texture.Value;

    static Texture Paint()
    {
        var pixels = new byte[Size * Size * 4];
        var centers = Enumerable.Range(0, Stones * Stones).Select(Center).ToArray();
        Parallel.For(0, Size, y =>
        {
            for (int x = 0; x < Size; x++)
            {
                float u = x / (float)Size;
                float v = y / (float)Size;
                float soft = Math.Clamp((Clouds(u * 6, v * 6, 6) - .5f) * 1.9f + .5f, 0, 1);
                var (stone, border) = Stone(centers, u * Stones, v * Stones);
                var p = pixels.AsSpan((y * Size + x) * 4, 4);
                p[0] = (byte)(soft * 255);
                p[1] = (byte)(Dab(u * DabsAcross, v * DabsUp) * 255);
                p[2] = (byte)((Chance(stone, 7, 7) * .8f + .2f * soft) * 255);
                p[3] = (byte)(Smooth(.03f, .20f, border) * 255);
            }
        });
        return new Texture(Size, Size, pixels) { Name = "ground paint", Repeats = true, Mipmaps = true };
    }

    static Vector2 Center(int i)
    {
        var (x, y) = (i % Stones, i / Stones);
        return new Vector2(x + .2f + .6f * Chance(x, y, 11) + y % 2 * .5f, y + .28f + .44f * Chance(x, y, 12));
    }

    /// <summary>
    /// Returns the brightness of the strongest brush stroke at a point. Strokes are thin, lean in different directions and fade towards their lower end.
    /// </summary>
    static float Dab(float u, float v)
    {
        float best = 0;
        for (int y = (int)v - 1; y <= (int)v + 1; y++)
        {
            for (int x = (int)u - 1; x <= (int)u + 1; x++)
            {
                int wx = (x + DabsAcross) % DabsAcross;
                int wy = (y + DabsUp) % DabsUp;
                float dy = v - y - Chance(wx, wy, 2);
                float dx = u - x - Chance(wx, wy, 1) - dy * (Chance(wx, wy, 3) - .5f) * 1.6f;
                float d = MathF.Sqrt(dx * dx * 1.3f + dy * dy * .9f);
                best = MathF.Max(best, Smooth(.95f, .3f, d) * (.35f + .65f * Chance(wx, wy, 4)) * Smooth(-1, .5f, dy));
            }
        }
        return best;
    }

    /// <summary>Returns the stone with the nearest centre, and the point's distance to the stone's border.</summary>
    static (int Stone, float Border) Stone(Vector2[] centers, float u, float v)
    {
        float nearest = 9;
        float second = 9;
        int stone = 0;
        for (int y = (int)v - 2; y <= (int)v + 2; y++)
        {
            for (int x = (int)u - 2; x <= (int)u + 2; x++)
            {
                int wx = (x + Stones) % Stones;
                int wy = (y + Stones) % Stones;
                float d = Vector2.Distance(centers[wy * Stones + wx] + new Vector2(x - wx, y - wy), new(u, v));
                if (d < nearest)
                    (nearest, second, stone) = (d, nearest, wy * Stones + wx);
                else
                    second = MathF.Min(second, d);
            }
        }
        return (stone, second - nearest);
    }

    /// <summary>Returns the sum of four octaves of noise. The pattern repeats after wrap cells.</summary>
    static float Clouds(float x, float y, int wrap)
    {
        float sum = 0;
        float strength = 8 / 15f;
        for (int i = 0; i < 4; i++, strength /= 2, x *= 2, y *= 2, wrap *= 2)
            sum += strength * Noise(x, y, wrap, 3 + i * 17);
        return sum;
    }

    static float Noise(float x, float y, int wrap, int seed)
    {
        int left = (int)x;
        int top = (int)y;
        float u = Smooth(0, 1, x - left);
        float v = Smooth(0, 1, y - top);
        float At(int dx, int dy) => Chance((left + dx) % wrap, (top + dy) % wrap, seed);
        return float.Lerp(float.Lerp(At(0, 0), At(1, 0), u), float.Lerp(At(0, 1), At(1, 1), u), v);
    }

    /// <summary>Returns a pseudo-random number from 0 to 1 that is always the same for a cell.</summary>
    static float Chance(int x, int y, int seed)
    {
        uint h = (uint)(x * 374761393 + y * 668265263 + seed * 1274126177);
        h = (h ^ h >> 13) * 1274126177u;
        return ((h ^ h >> 16) & 0xFFFFFF) / 16777216f;
    }

    static float Smooth(float from, float to, float x) => SpaceMath.SmoothStep(Math.Clamp((x - from) / (to - from), 0, 1));
}
