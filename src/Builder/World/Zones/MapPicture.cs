namespace Ardo.Builder.World;

/// <summary>A place as seen from above, for the small map and the world map: x to the right, z upwards, exactly its bounds.</summary>
public sealed class MapPicture
{
    public const int Size = 512;

    static readonly Vector3 Paper = Hex(0xE9DCC0);
    static readonly Vector3 Shallow = Hex(0x86C7C4);
    static readonly Vector3 Deep = Hex(0x4A9AA8);
    static readonly Vector3 Ink = Hex(0x4A3A44);
    static readonly Vector3 Light = Unit(new(-.45f, .75f, .45f));

    readonly Land land;
    readonly Vector3 meadow, grove, path, cobbles;
    readonly Vector3[] colors = new Vector3[Size * Size];
    readonly float[] heights = new float[Size * Size];
    readonly float[] rises = new float[Size * Size]; // how far things stand above the ground

    /// <summary>Ground in colours of its own is also drawn in them, a little paler.</summary>
    MapPicture(Land land, RecipeLine? tint)
    {
        this.land = land;
        Vector3 Ink(string property, uint usual) => tint?.Has(property) == true ? Mix(new Palette().Color(tint.Setting(property)), Paper, .22f) : Hex(usual);
        (meadow, grove) = (Ink("_Meadow1", 0xA9BC74), Ink("_Meadow0", 0x8CA765));
        (path, cobbles) = (Ink("_Path1", 0xE6CFA0), Ink("_Cobbles1", 0xD2C3B4));
    }

    public static byte[] Paint(Place place, RecipeLine text)
    {
        var picture = new MapPicture(place.Land, text.Below.FirstOrDefault(l => l.Word(0) == "tint" && l.Word(1) == "ground"));
        Parallel.For(0, Size * Size, picture.Ground);
        var solid = place.Solid();
        for (int i = 0; i < solid.Count; i += 3)
            picture.Triangle(solid[i], solid[i + 1], solid[i + 2]);
        var pixels = new byte[Size * Size * 4];
        Parallel.For(0, Size * Size, i => BitConverter.TryWriteBytes(pixels.AsSpan(i * 4), Pack(picture.Outlined(i), 1)));
        return pixels;
    }

    Vector2 Place(int i) => new((i % Size + .5f) / Size * land.Size - land.Size / 2, land.Size / 2 - (i / Size + .5f) / Size * land.Size);

    void Ground(int i)
    {
        var p = Place(i);
        var weights = land.Weights(p.X, p.Y);
        var color = Mix(grove, meadow, SmoothStep(.38f, .62f, weights.Y));
        color = Mix(Mix(color, path, weights.X), cobbles, weights.Z);
        heights[i] = land.Height(p.X, p.Y);
        float lit = Vector3.Dot(land.Normal(new(p.X, 0, p.Y)), Light);
        color *= .62f + .52f * Clamp01(lit) + .012f * Math.Clamp(heights[i], 0, 12);
        if (land.HasWater && heights[i] < land.Water)
            color = Mix(Shallow, Deep, SmoothStep(0, .8f, land.Water - heights[i]));
        colors[i] = color;
    }

    void Triangle(in Vertex a, in Vertex b, in Vertex c)
    {
        var (pa, pb, pc) = (Pixel(a.Position), Pixel(b.Position), Pixel(c.Position));
        float area = Cross(pb - pa, pc - pa);
        var normal = Vector3.Cross(b.Position - a.Position, c.Position - a.Position);
        if (MathF.Abs(area) < 1e-4f)
            return;
        var color = (a.Color + b.Color + c.Color) / 3 * (a.Shade + b.Shade + c.Shade) / 3;
        color = Mix(color, Mix(color, meadow, .3f), .6f) * (.66f + .5f * MathF.Abs(Vector3.Dot(Unit(normal), Light)));
        var (min, max) = (Vector2.Min(Vector2.Min(pa, pb), pc), Vector2.Max(Vector2.Max(pa, pb), pc));
        for (int y = Math.Max(0, (int)min.Y); y <= Math.Min(Size - 1, (int)max.Y); y++)
        {
            for (int x = Math.Max(0, (int)min.X); x <= Math.Min(Size - 1, (int)max.X); x++)
            {
                var p = new Vector2(x + .5f, y + .5f);
                float u = Cross(p - pa, pc - pa) / area, v = Cross(pb - pa, p - pa) / area;
                float height = a.Position.Y + (b.Position.Y - a.Position.Y) * u + (c.Position.Y - a.Position.Y) * v;
                int i = y * Size + x;
                if (u < 0 || v < 0 || u + v > 1 || height <= heights[i])
                    continue;
                rises[i] += height - heights[i];
                (heights[i], colors[i]) = (height, color);
            }
        }
    }

    Vector2 Pixel(Vector3 p) => new((p.X / land.Size + .5f) * Size, (.5f - p.Z / land.Size) * Size);

    static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;

    /// <summary>An inked edge where something high begins, and its short shadow.</summary>
    Vector3 Outlined(int i)
    {
        var (x, y) = (i % Size, i / Size);
        float Rise(int dx, int dy) => rises[Math.Clamp(y + dy, 0, Size - 1) * Size + Math.Clamp(x + dx, 0, Size - 1)];
        var color = colors[i];
        if (rises[i] < .8f && Enumerable.Range(1, 3).Any(k => Rise(-k, -k) > 1 + k))
            color *= .80f;
        float around = MathF.Max(MathF.Max(Rise(1, 0), Rise(-1, 0)), MathF.Max(Rise(0, 1), Rise(0, -1)));
        return around > 1.6f && rises[i] < .8f ? Mix(color, Ink, .45f) : color;
    }
}
