using System.Buffers;
using Ardo.Builder.Look;

namespace Ardo.Builder.World;

/// <summary>
/// Paints the sky for a time of day. It first paints a panorama with colours, clouds and mountains, then projects it onto the six faces of a cube.
/// </summary>
public sealed class Sky
{
    // The panorama has ten pixels for each degree, from 6 degrees below the horizon to the zenith.
    const int Width = 3600;
    const int Height = 960;
    const int Face = 1024;

    /// <summary>Broad brush strokes and high streaks of cloud, which are the same in every sky.</summary>
    static readonly Lazy<Vector2[]> strokes = new(() =>
    {
        var all = new Vector2[Width * Height];
        Parallel.For(0, Height, row =>
        {
            float height = HeightOf(row);
            for (int x = 0; x < Width; x++)
            {
                float streak = Closed(a => Noise.Clouds(a * .045f + height * .06f, height * .42f - a * .02f, 5, 31), x * .1f);
                all[row * Width + x] = new(
                    Closed(a => Noise.Clouds(a * .05f + height * .02f, height * .16f, 4, 91), x * .1f),
                    SmoothStep(.53f, .80f, streak) * SmoothStep(10, 26, height) * SmoothStep(80, 45, height));
            }
        });
        return all;
    });

    readonly TimeOfDay timeOfDay;
    readonly float turn;
    readonly Vector3[] panorama = ArrayPool<Vector3>.Shared.Rent(Width * Height);

    Sky(TimeOfDay timeOfDay, float turn) => (this.timeOfDay, this.turn) = (timeOfDay, turn);

    /// <summary>
    /// Returns a PNG of 1,024 pixels width with the six faces below each other: right, left, up, down, front, back. "turn" rotates the clouds and mountains.
    /// </summary>
    public static byte[] Paint(TimeOfDay timeOfDay, float turn)
    {
        var sky = new Sky(timeOfDay, turn);
        sky.Colors();
        sky.Clouds();
        Parallel.For(0, Width, sky.Mountains);
        byte[] pixels = ArrayPool<byte>.Shared.Rent(Face * Face * 6 * 4);
        sky.ToCube(pixels);
        ArrayPool<Vector3>.Shared.Return(sky.panorama);
        byte[] picture = PngFile.Encode(pixels, Face, Face * 6);
        ArrayPool<byte>.Shared.Return(pixels);
        return picture;
    }

    static float HeightOf(int row) => row * .1f - 6;

    /// <summary>Returns the angle between a compass direction and the sun, from -180 to 180 degrees.</summary>
    float SideOfSun(float yaw) => (timeOfDay.SunYaw - yaw + 900) % 360 - 180;

    /// <summary>Blends the end of a noise function into its beginning, so that there is no seam after 360 degrees.</summary>
    static float Closed(Func<float, float> noise, float yaw) => yaw < 320 ? noise(yaw) : Lerp(noise(yaw), noise(yaw - 360), (yaw - 320) / 40);

    Vector3 Clear(float height) => Mix(timeOfDay.Horizon, timeOfDay.Middle, SmoothStep(0, 17, MathF.Max(height, 0)));

    void Colors()
    {
        var same = strokes.Value;
        Parallel.For(0, Height, row =>
        {
            for (int i = row * Width; i < (row + 1) * Width; i++)
                panorama[i] = ColorAt(i % Width * .1f, HeightOf(row), same[i]);
        });
    }

    Vector3 ColorAt(float yaw, float height, Vector2 strokes)
    {
        var c = Mix(Clear(height), timeOfDay.Top, SmoothStep(9, 62, MathF.Max(height, 0)));
        float toSun = MathF.Acos(Math.Clamp(Vector3.Dot(Direction(yaw, height), timeOfDay.SunDirection), -1, 1)) / Degree;
        float glow = MathF.Exp(-toSun / 16) * .62f + MathF.Exp(-toSun / 4) * .4f;
        c = Mix(c, timeOfDay.Glow, Clamp01(glow * (timeOfDay.Stars ? .35f : 1)));
        c *= .95f + .10f * strokes.X;
        c = Mix(c, timeOfDay.CloudLit, strokes.Y * .45f);
        if (!timeOfDay.Stars)
            return Mix(c, Hex(0xFFFBE8), SmoothStep(2.4f, 1.9f, toSun));
        c += new Vector3(.85f, .9f, 1) * Star(yaw * 2.2f, height * 2.2f) * SmoothStep(3, 20, height);
        return Mix(c, Hex(0xF3F0DC) * (1 - .10f * Noise.At(yaw * 1.1f, height * 1.3f)), SmoothStep(2.3f, 2, toSun));
    }

    static float Star(float x, float y)
    {
        var (cellX, cellY) = ((int)x, (int)y);
        float chance = Noise.Cell(cellX, cellY, 5);
        if (chance <= .972f)
            return 0;
        float dx = x - (cellX + .2f + .6f * Noise.Cell(cellX, cellY, 6));
        float dy = y - (cellY + .2f + .6f * Noise.Cell(cellX, cellY, 7));
        float radius = .16f + .22f * (chance - .972f) / .028f;
        return SmoothStep(radius, 0, MathF.Sqrt(dx * dx + dy * dy)) * (.4f + .6f * Noise.Cell(cellX, cellY, 8));
    }

    /// <summary>Paints small, hazy clouds near the horizon, nine large ones above them, and a few small ones high up.</summary>
    void Clouds()
    {
        var seededRandom = new SeededRandom(23);
        for (int i = 0; i < 26; i++)
            Cloud(seededRandom, i * 360f / 26 + seededRandom.Range(-6, 6), seededRandom.Range(2.5f, 4.5f), seededRandom.Range(12, 26),
                seededRandom.Range(2.2f, 4.5f), .55f);
        for (int i = 0; i < 9; i++)
            Cloud(seededRandom, i * 40 + seededRandom.Range(-9, 9), seededRandom.Range(6, 8.5f), seededRandom.Range(18, 32), seededRandom.Range(6.5f, 12),
                .16f);
        for (int i = 0; i < 11; i++)
            Cloud(seededRandom, i * 33 + seededRandom.Range(-12, 12), seededRandom.Range(17, 32), seededRandom.Range(8, 17), seededRandom.Range(2.2f, 4.2f),
                .05f);
    }

    /// <summary>Paints a cloud: overlapping discs on a flat base, drawn from top to bottom and shaded like spheres.</summary>
    void Cloud(SeededRandom seededRandom, float yaw, float foot, float width, float height, float haze)
    {
        yaw += turn;
        var discs = new List<(float X, float Y, float Radius)>();
        for (int i = 0; i < (int)(16 + width * 2.2f); i++)
        {
            float u = seededRandom.Range(-1, 1);
            float outline = MathF.Pow(MathF.Max(0, 1 - u * u), .7f) * (.62f + .38f * MathF.Sin(u * 5 + yaw));
            float v = seededRandom.Next();
            discs.Add((yaw + u * width * .5f, foot + v * height * outline * .80f, height * Lerp(.34f, .15f, v) * (.55f + .6f * outline)));
        }
        var light = Unit(new(Math.Clamp(SideOfSun(yaw) / 50, -1, 1) * .8f, .85f, .35f));
        foreach (var disc in discs.OrderByDescending(d => d.Y))
        {
            int bottom = Math.Max(0, (int)((disc.Y - disc.Radius * 1.2f + 6) * 10));
            int top = Math.Min(Height - 1, (int)((disc.Y + disc.Radius * 1.2f + 6) * 10));
            for (int row = bottom; row <= top; row++)
            {
                for (int x = (int)((disc.X - disc.Radius * 1.2f) * 10); x <= (int)((disc.X + disc.Radius * 1.2f) * 10); x++)
                    CloudPixel(x, row, disc, foot, height, haze, light);
            }
        }
    }

    void CloudPixel(int x, int row, (float X, float Y, float Radius) disc, float foot, float height, float haze, Vector3 light)
    {
        var (px, py) = (x * .1f, HeightOf(row));
        var (nx, ny) = ((px - disc.X) / disc.Radius, (py - disc.Y) / disc.Radius);
        float grain = 1.1f / MathF.Max(.6f, disc.Radius * .35f);
        float d = MathF.Sqrt(nx * nx + ny * ny) + (Noise.Clouds(px * grain, py * grain, 3, 77) - .5f) * .42f;
        if (d > 1)
            return;
        float edge = py + (Noise.At(px * .8f, 3) - .5f) * height * .10f;
        float cover = SmoothStep(1, .86f, d) * SmoothStep(foot - height * .10f, foot + height * .10f, edge);
        float lit = SmoothStep(-.15f, .75f, Vector3.Dot(new(nx, ny, MathF.Sqrt(MathF.Max(0, 1 - d * d))), light));
        lit = lit * .75f + .25f * SmoothStep(foot, foot + height * .8f, py);
        ref var pixel = ref panorama[row * Width + (x % Width + Width) % Width];
        pixel = Mix(pixel, Mix(Mix(timeOfDay.CloudShaded, timeOfDay.CloudLit, lit), Clear(py), haze), cover * .96f);
    }

    /// <summary>Paints three mountain ridges, from back to front. Each ridge is lower than the one behind it.</summary>
    void Mountains(int x)
    {
        float sunSide = SideOfSun(x * .1f) > 0 ? -1 : 1;
        float yaw = (x * .1f - turn + 720) % 360;
        for (int ridge = 0; ridge < 3; ridge++)
        {
            float top = RidgeTop(ridge, yaw);
            float slope = RidgeTop(ridge, yaw + .5f) - RidgeTop(ridge, yaw - .5f);
            for (int row = 0; row < Height && HeightOf(row) <= top + .05f; row++)
            {
                // Facets along the slopes, lit on the side of the sun.
                float down = top - HeightOf(row);
                float facet = Noise.Clouds(yaw * .9f + down * .55f * (slope > 0 ? 1 : -1), down * .35f + ridge * 9, 3, 300 + ridge);
                float lit = SmoothStep(.40f, .62f, facet - slope * .10f * sunSide);
                ref var pixel = ref panorama[row * Width + x];
                pixel = Mix(pixel, Mountain(ridge, HeightOf(row), down, facet, lit), SmoothStep(-.05f, .12f, down));
            }
        }
    }

    static float RidgeTop(int ridge, float yaw)
    {
        float[] peaks = [10.5f, 6.6f, 3.9f];
        float[] feet = [1.2f, 1.3f, 1.1f];
        float v = Closed(a => Noise.Clouds(a * (.055f + .018f * ridge) + ridge * 31, ridge * 7.7f, 5, 200 + ridge * 13), yaw);
        return peaks[ridge] * MathF.Pow(Clamp01((v - .25f) * 1.7f), 1.35f) + feet[ridge];
    }

    /// <summary>Returns the colour of a ridge: snow on the highest one, forest on the lowest one, and haze at the foot.</summary>
    Vector3 Mountain(int ridge, float height, float down, float facet, float lit)
    {
        float[] hazeTo = [8, 5.5f, 3.6f];
        var rock = Mix(timeOfDay.CloudShaded, timeOfDay.Middle, .30f + .12f * ridge);
        rock = Mix(rock, timeOfDay.CloudLit, lit * (ridge == 0 ? .50f : .26f));
        if (ridge == 0 && !timeOfDay.Stars)
            rock = Mix(rock, timeOfDay.CloudLit, SmoothStep(6.2f, 8.6f, height + facet * 2.2f) * .75f);
        if (ridge == 2)
            rock = Mix(rock, Hex(0x5E8F78) * (timeOfDay.Stars ? .35f : 1), .35f);
        return Mix(rock, timeOfDay.Horizon, Clamp01(SmoothStep(0, hazeTo[ridge], down) * .80f + .06f * (2 - ridge)));
    }

    void ToCube(byte[] pixels)
    {
        Parallel.For(0, 6 * Face, row =>
        {
            float t = (row % Face + .5f) / Face * 2 - 1;
            for (int i = 0; i < Face; i++)
            {
                float s = (i + .5f) / Face * 2 - 1;
                uint color = Pack(Towards(Unit((row / Face) switch
                {
                    0 => new(1, -t, -s),
                    1 => new(-1, -t, s),
                    2 => new(s, 1, t),
                    3 => new(s, -1, -t),
                    4 => new(s, -t, 1),
                    _ => new(-s, -t, -1),
                })), 1);
                BitConverter.TryWriteBytes(pixels.AsSpan((row * Face + i) * 4), color);
            }
        });
    }

    Vector3 Towards(Vector3 d)
    {
        float x = (MathF.Atan2(d.X, d.Z) / Degree + 360) % 360 * 10;
        float y = Math.Clamp((MathF.Asin(d.Y) / Degree + 6) * 10, 0, Height - 1.001f);
        Vector3 At(int dx, int dy) => panorama[Math.Min((int)y + dy, Height - 1) * Width + ((int)x + dx) % Width];
        var (u, v) = (x - (int)x, y - (int)y);
        return Mix(Mix(At(0, 0), At(1, 0), u), Mix(At(0, 1), At(1, 1), u), v);
    }
}
