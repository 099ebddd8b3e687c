namespace Ardo.Builder.World;

/// <summary>Noise functions with results from 0 to 1. The same position always gives the same result.</summary>
public static class Noise
{
    public static float Cell(int x, int y, int seed = 0)
    {
        uint h = (uint)(x * 374761393 + y * 668265263 + seed * 1274126177);
        h = (h ^ (h >> 13)) * 1274126177u;
        h ^= h >> 16;
        return (h & 0xffffff) / 16777216f;
    }

    public static float At(float x, float y, int seed = 0)
    {
        int xi = (int)MathF.Floor(x);
        int yi = (int)MathF.Floor(y);
        float u = SmoothStep(0, 1, x - xi);
        float v = SmoothStep(0, 1, y - yi);
        return Lerp(
            Lerp(Cell(xi, yi, seed), Cell(xi + 1, yi, seed), u), Lerp(Cell(xi, yi + 1, seed), Cell(xi + 1, yi + 1, seed), u), v);
    }

    public static float At(Vector3 p) =>
        (At(p.X + p.Z * .7f, p.Y - p.Z * .3f) + At(p.Y * 1.1f + 7, p.Z + p.X * .4f, 5) + At(p.Z + 3, p.X * .9f + p.Y * .5f, 9)) / 3;

    /// <summary>Returns the sum of several noises, each with half the size and half the strength of the previous one.</summary>
    public static float Clouds(float x, float y, int octaves = 4, int seed = 0)
    {
        float sum = 0;
        float strength = .5f;
        float total = 0;
        for (int i = 0; i < octaves; i++)
        {
            sum += strength * At(x, y, seed + i * 17);
            total += strength;
            x *= 2.03f;
            y *= 2.03f;
            strength *= .5f;
        }
        return sum / total;
    }
}
