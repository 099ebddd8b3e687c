namespace Ardo.Builder.World;

/// <summary>
/// Paints a place as seen from above, for the minimap and the world map. It covers exactly the bounds of the place, with +x to the right and +z upwards.
/// </summary>
public sealed class MapPicture
{
    public const int Size = 512;

    /// <summary>Height in metres above the floor at which the walls of indoor maps are cut open.</summary>
    const float Cut = 2.6f;

    const float Gap = 1;

    static readonly Vector3 Paper = Hex(0xE9DCC0);
    static readonly Vector3 Shallow = Hex(0x86C7C4);
    static readonly Vector3 Deep = Hex(0x4A9AA8);
    static readonly Vector3 Ink = Hex(0x4A3A44);
    static readonly Vector3 Light = Unit(new(-.45f, .75f, .45f));

    readonly Terrain terrain;
    float most = float.MaxValue; // height above the floor up to which objects are drawn
    readonly Vector3 meadow, grove, path, cobbles;
    readonly Vector3[] colors = new Vector3[Size * Size];
    readonly float[] heights = new float[Size * Size];
    readonly float[] floors = new float[Size * Size];
    readonly float[] rises = new float[Size * Size]; // height of the objects above the ground

    /// <summary>Uses the ground colours of the place, a little lighter, if the place defines any.</summary>
    MapPicture(Terrain terrain, ContentLine? tint)
    {
        this.terrain = terrain;
        Vector3 Ink(string property, uint usual) => tint?.Has(property) == true ? Mix(new Palette().Color(tint, property), Paper, .22f) : Hex(usual);
        (meadow, grove) = (Ink("_Meadow1", 0xA9BC74), Ink("_Meadow0", 0x8CA765));
        (path, cobbles) = (Ink("_Path1", 0xE6CFA0), Ink("_Cobbles1", 0xD2C3B4));
    }

    public static byte[] Paint(Place place, ContentLine text)
    {
        var picture = new MapPicture(place.Land, text.Children.FirstOrDefault(l => l.Word(0) == "tint" && l.Word(1) == "ground"));
        var solid = place.Solid();
        picture.Draw(solid);
        // A map counts as indoors if all its entrances and exits are below a roof.
        int[] ways = [.. text.Children.Where(l => l.Word(0) == "zone").SelectMany(l => l.Children).Where(l => l.Word(0) is "start" or "entry" or "exit")
            .Select(l => picture.Index(new(l.Number(1), 0, l.Number(2))))];
        if (ways.All(way => picture.rises[way] > Cut))
            picture.Open(solid, ways);
        var pixels = new byte[Size * Size * 4];
        Parallel.For(0, Size * Size, i => BitConverter.TryWriteBytes(pixels.AsSpan(i * 4), Pack(picture.Outlined(i), 1)));
        return pixels;
    }

    void Draw(List<Vertex> solid)
    {
        Parallel.For(0, Size * Size, Ground);
        for (int i = 0; i < solid.Count; i += 3)
            Triangle(solid[i], solid[i + 1], solid[i + 2]);
    }

    /// <summary>Paints an indoor map without its roof: the floor, the objects on it, and the cut walls.</summary>
    void Open(List<Vertex> solid, int[] ways)
    {
        var edge = Enumerable.Range(0, Size).SelectMany(i => (int[])[i, i * Size, (i + 1) * Size - 1, Size * Size - 1 - i]);
        // Closes small gaps between roofs, which would otherwise count as open sky.
        int gap = (int)(Gap / terrain.Size * Size);
        int[] steps = [0, gap, -gap, gap * Size, -gap * Size];
        bool Near(int i, Func<int, bool> what) => steps.Any(step => what(Math.Clamp(i + step, 0, rises.Length - 1)));
        var sky = Flood(edge, [.. rises.Select((_, i) => Near(i, k => rises[k] > Cut))]);
        bool[] closed = [.. rises.Select((rise, i) => rise <= Cut && Near(i, k => sky[k]))];
        Array.Clear(rises);
        most = Cut;
        Draw(solid);
        for (int i = 0; i < solid.Count; i += 3)
            Wall(closed, solid[i].Position, solid[i + 1].Position, solid[i + 2].Position);
        var inside = Flood(ways, closed);
        for (int i = 0; i < inside.Length; i++)
        {
            if (!inside[i])
                (colors[i], rises[i]) = (Mix(cobbles, Ink, .8f), 0);
        }
    }

    /// <summary>Returns all points that can be reached from the given ones without crossing closed points.</summary>
    static bool[] Flood(IEnumerable<int> from, bool[] closed)
    {
        var reached = new bool[closed.Length];
        var open = new Stack<int>(from);
        while (open.TryPop(out int i))
        {
            if (i < 0 || i >= closed.Length || closed[i] || reached[i])
                continue;
            reached[i] = true;
            foreach (int next in (ReadOnlySpan<int>)[i - 1, i + 1, i - Size, i + Size])
                open.Push(next);
        }
        return reached;
    }

    /// <summary>Marks as closed the line where a triangle crosses the height of the cut.</summary>
    void Wall(bool[] closed, Vector3 a, Vector3 b, Vector3 c)
    {
        float cut = terrain.Floor((a.X + b.X + c.X) / 3, (a.Z + b.Z + c.Z) / 3) + Cut;
        Vector3[] ends = [.. new[] { (a, b), (b, c), (c, a) }.Where(edge => edge.Item1.Y > cut != edge.Item2.Y > cut)
            .Select(edge => Vector3.Lerp(edge.Item1, edge.Item2, (cut - edge.Item1.Y) / (edge.Item2.Y - edge.Item1.Y)))];
        if (ends is not [var from, var to])
            return;
        int steps = (int)(Vector3.Distance(from, to) / terrain.Size * Size * 2) + 1;
        for (int i = 0; i <= steps; i++)
            closed[Index(Vector3.Lerp(from, to, i / (float)steps))] = true;
    }

    int Index(Vector3 p) => Pixel(p) is var at ? Math.Clamp((int)at.Y, 0, Size - 1) * Size + Math.Clamp((int)at.X, 0, Size - 1) : 0;

    Vector2 Place(int i) => new((i % Size + .5f) / Size * terrain.Size - terrain.Size / 2, terrain.Size / 2 - (i / Size + .5f) / Size * terrain.Size);

    void Ground(int i)
    {
        var p = Place(i);
        var weights = terrain.Weights(p.X, p.Y);
        var color = Mix(grove, meadow, SmoothStep(.38f, .62f, weights.Y));
        color = Mix(Mix(color, path, weights.X), cobbles, weights.Z);
        heights[i] = terrain.Height(p.X, p.Y);
        floors[i] = terrain.Floor(p.X, p.Y);
        float lit = Vector3.Dot(terrain.Normal(new(p.X, 0, p.Y)), Light);
        color *= .62f + .52f * Clamp01(lit) + .012f * Math.Clamp(heights[i], 0, 12);
        if (terrain.HasWater && heights[i] < terrain.Water)
            color = Mix(Shallow, Deep, SmoothStep(0, .8f, terrain.Water - heights[i]));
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
                if (u < 0 || v < 0 || u + v > 1 || height <= heights[i] || height > floors[i] + most)
                    continue;
                rises[i] += height - heights[i];
                (heights[i], colors[i]) = (height, color);
            }
        }
    }

    Vector2 Pixel(Vector3 p) => new((p.X / terrain.Size + .5f) * Size, (.5f - p.Z / terrain.Size) * Size);

    static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;

    /// <summary>Returns the colour of a pixel, with a dark outline around high objects and a short shadow beside them.</summary>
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
