namespace Ardo.Builder.World;

/// <summary>
/// The ground of a place, from lines of its text. Everything that stands on it asks here for its height, so all stands on the
/// same floor.
/// </summary>
public sealed class Terrain
{
    readonly List<Func<float, float, float, float>> shapes = []; // x, z, height so far
    readonly List<Func<float, float, Vector3, Vector3>> paints = []; // x, z, weights so far
    const float Belly = .16f;

    /// <summary>Metres over which paint falls from all to nothing, and how much steeper the surface makes that.</summary>
    const float Softness = 3, Crispness = 3.6f;

    readonly List<(Curve Line, float Width)> rivers = [];
    readonly bool swims;
    readonly List<Curve> paths = [];
    readonly List<Lake> lakes = [];
    readonly float[] heights;

    /// <summary>Metres from side to side; the ground goes on beyond, coarser.</summary>
    public int Size { get; }

    /// <summary>The height of all water.</summary>
    public float Water { get; private set; } = -.85f;

    /// <summary>Places where people walk above the ground.</summary>
    public List<Bridge> Bridges { get; } = [];

    /// <summary>Boards on which they walk over water.</summary>
    public List<Boardwalk> Planks { get; } = [];

    /// <summary>Boards that climb and fall, over water or roofs.</summary>
    public List<ElevatedRoad> Runways { get; } = [];

    public Terrain(ContentLine place)
    {
        Size = (int)place.Number("size");
        Water = place.Number("water", Water);
        swims = place.Has("swims");
        foreach (var line in place.Children)
            Add(line);
        int side = Size + 1;
        heights = new float[side * side];
        Parallel.For(0, heights.Length, i => heights[i] = Shape(i % side - Size / 2, i / side - Size / 2));
    }

    void Add(ContentLine line)
    {
        switch (line.Word(0))
        {
            case "swell": Swell(line.Number("high"), line.Number("scale"), (int)line.Number("seed", 2), line.Number("from", 0), line.Number("to", .1f)); break;
            case "hill": Hill(line.Number(1), line.Number(2), line.Number("radius"), line.Number("high")); break;
            case "rise": Rise(line.Number("from"), line.Number("to"), line.Number("high"), line.Number("bend", 0)); break;
            case "hills": Hills(line.Number("from"), line.Number("to"), line.Number("high"), line.Number("rough"), (int)line.Number("seed", 4)); break;
            case "runway": Runways.Add(new(new(line.Points("line", 3)), line.Number("wide"), line.Has("bare"))); break;
            case "way": Road(new(line.Points("line", 3)), line.Number("wide"), line.Number("soft")); break;
            case "flat": Flat(new(line.Points("line", 2)), line.Number("wide"), line.Number("soft"), line.Number("keep", 0)); break;
            case "river": River(new(line.Points("line", 2)), line.Number("wide"), line.Number("deep")); break;
            case "ford": Ford(line.Number(1), line.Number(2), line.Number("wide"), line.Number("deep")); break;
            case "path": Path(new(line.Points("line", 2)), line.Number("wide"), line.Has("cobbles")); break;
            case "square": Square(line.Number(1), line.Number(2), line.Number("radius"), line.Has("cobbles"), line.Number("broken", 0)); break;
            case "bridge": Bridges.Add(new(line.Number(1), line.Number(2), line.Number("long"), line.Number("high"))); break;
            case "lake": Fill(new(line.Number(1), line.Number(2), line.Number("radius"), line.Number("deep"),
                line.Has("hole") ? line.Number("hole") : null)); break;
            case "islet": Islet(line.Number(1), line.Number(2), line.Number("radius"), line.Number("high")); break;
            case "walk": Planks.Add(World.Boardwalk.Walk(new(line.Points("line", 2)), line.Number("wide"), Water + line.Number("high", .5f))); break;
            case "well": Well(new(line.Number(1), line.Number(2)), line.Number("inner"), line.Number("outer"), line.Number("deep"),
                line.Number("turn", 0)); break;
            case "deck": Planks.Add(World.Boardwalk.Deck(line.Number(1), line.Number(2), line.Number("radius"), Water + line.Number("high", .5f))); break;
        }
    }

    /// <summary>A pit with a way round its inside, twelve twelfths from "turn" on: a landing, nine that go down, and two at the bottom.</summary>
    void Well(Vector2 middle, float inner, float outer, float deep, float turn) =>
        shapes.Add((x, z, h) =>
        {
            var p = new Vector2(x, z) - middle;
            if (p.Length() > outer)
                return h;
            float twelfth = (MathF.Atan2(p.X, p.Y) / Degree - turn + 720) % 360 / 30;
            return p.Length() < inner ? -deep : -deep * Clamp01((twelfth - 1) / 9);
        });

    void Swell(float high, float scale, int seed, float from, float to) =>
        shapes.Add((x, z, h) => h + (Noise.Clouds(x * scale, z * scale, 3, seed) - .5f) * high * SmoothStep(from, to, MathF.Sqrt(x * x + z * z)));

    void Hill(float atX, float atZ, float radius, float high) =>
        shapes.Add((x, z, h) => h + high * SmoothStep(radius, radius * .12f, Vector2.Distance(new(x, z), new(atX, atZ))));

    /// <summary>Higher towards the back, so that roofs stack.</summary>
    void Rise(float from, float to, float high, float bend) =>
        shapes.Add((x, z, h) => h + SmoothStep(from, to, z + MathF.Abs(x) * bend) * high);

    /// <summary>What surrounds the place.</summary>
    void Hills(float from, float to, float high, float rough, int seed) =>
        shapes.Add((x, z, h) => h + SmoothStep(from, to, MathF.Sqrt(x * x + z * z)) * (high + rough * Noise.Clouds(x * .012f + 3, z * .012f, 4, seed)));

    /// <summary>Level along a line; "keep" is the share of the height that stays.</summary>
    void Flat(Curve line, float wide, float soft, float keep) =>
        shapes.Add((x, z, h) => Lerp(h, h * keep, SmoothStep(soft, wide, line.Distance(x, z, soft + 1))));

    /// <summary>A road at heights of its own.</summary>
    void Road(RoadPath line, float wide, float soft) =>
        shapes.Add((x, z, h) => line.Nearest(x, z, soft + 1) is var (distance, height) && distance < soft
            ? Lerp(h, height, SmoothStep(soft, wide, distance)) : h);

    void River(Curve line, float wide, float deep)
    {
        rivers.Add((line, wide));
        shapes.Add((x, z, h) =>
        {
            float d = line.Distance(x, z, wide * 4);
            return Lerp(Lerp(h, MathF.Max(h * .25f, -.1f), SmoothStep(wide * 3.2f, wide * 1.2f, d)), -deep, SmoothStep(wide, wide * .4f, d));
        });
        paints.Add((x, z, w) => w with { X = MathF.Max(w.X, Soft(wide * .775f - line.Distance(x, z, wide + Softness))) });
    }

    /// <summary>Where a river is shallow enough to wade.</summary>
    void Ford(float atX, float atZ, float wide, float deep) =>
        shapes.Add((x, z, h) => MathF.Max(h, Lerp(h, -deep, SmoothStep(wide * 1.8f, wide, Vector2.Distance(new(x, z), new(atX, atZ))))));

    void Path(Curve line, float wide, bool cobbles)
    {
        paths.Add(line);
        paints.Add((x, z, w) =>
        {
            float share = Soft(wide * .736f - line.Distance(x, z, wide + Softness));
            return cobbles ? w with { Z = MathF.Max(w.Z, share) } : w with { X = MathF.Max(w.X, share) };
        });
    }

    void Square(float atX, float atZ, float radius, bool cobbles, float broken) =>
        paints.Add((x, z, w) =>
        {
            float d = Vector2.Distance(new(x, z), new(atX, atZ)) + (Noise.At(x * .3f, z * .3f) - .5f) * (1.2f + 3 * broken);
            float share = MathF.Min(Soft(radius - d), broken > 0 ? Soft((Noise.At(x * .35f, z * .35f, 7) + .046f - broken * .25f) * 4) : 1);
            return cobbles ? w with { Z = MathF.Max(w.Z, share) } : w with { X = MathF.Max(w.X, share) };
        });

    void Fill(Lake lake)
    {
        lakes.Add(lake);
        shapes.Add((x, z, h) => Lerp(h, -lake.Deep, SmoothStep(0, lake.Slope, lake.Inside(x, z))));
        paints.Add((x, z, w) => w with { X = MathF.Max(w.X, Soft(lake.Inside(x, z) - 1.75f)) });
    }

    /// <summary>Dry ground in a lake, with grass on it.</summary>
    void Islet(float atX, float atZ, float radius, float high)
    {
        float Share(float x, float z)
        {
            float d = Vector2.Distance(new(x, z), new(atX, atZ)) + (Noise.At(x * .35f + atX, z * .35f) - .5f) * radius * .5f;
            return SmoothStep(radius * 1.35f, radius * .6f, d);
        }
        shapes.Add((x, z, h) => MathF.Max(h, Lerp(h, high, Share(x, z))));
        paints.Add((x, z, w) => w with { X = MathF.Min(w.X, Soft((.65f - Share(x, z)) * 2.5f)) });
    }

    float Shape(float x, float z)
    {
        float height = 0;
        foreach (var shape in shapes)
            height = shape(x, z, height);
        return height;
    }

    /// <summary>The height of the ground as it is drawn, between points one metre apart.</summary>
    public float Height(float x, float z)
    {
        float column = x + Size / 2;
        float row = z + Size / 2;
        if (column < 0 || row < 0 || column >= Size || row >= Size)
            return Shape(x, z);
        var (c, r) = ((int)column, (int)row);
        var (u, v) = (column - c, row - r);
        float At(int dx, int dz) => heights[(r + dz) * (Size + 1) + c + dx];
        // the diagonal changes from cell to cell, as in the mesh
        if ((c + r) % 2 != 0)
        {
            return u + v <= 1
                ? At(0, 0) + (At(1, 0) - At(0, 0)) * u + (At(0, 1) - At(0, 0)) * v
                : At(1, 1) + (At(0, 1) - At(1, 1)) * (1 - u) + (At(1, 0) - At(1, 1)) * (1 - v);
        }
        return u <= v
            ? At(0, 0) + (At(1, 1) - At(0, 1)) * u + (At(0, 1) - At(0, 0)) * v
            : At(0, 0) + (At(1, 0) - At(0, 0)) * u + (At(1, 1) - At(1, 0)) * v;
    }

    /// <summary>The height on which people walk.</summary>
    public float Floor(float x, float z)
    {
        float floor = Bridges.Aggregate(Height(x, z), (height, bridge) => MathF.Max(height, bridge.Floor(x, z) ?? height));
        floor = Runways.Aggregate(floor, (height, elevatedRoad) => MathF.Max(height, elevatedRoad.Floor(x, z) ?? height));
        return Planks.Aggregate(floor, (height, boardwalk) => MathF.Max(height, boardwalk.Floor(x, z) ?? height));
    }

    /// <summary>Where feet are. Some waters carry whoever comes in, up to his belly.</summary>
    public float FeetHeight(float x, float z) => swims ? MathF.Max(Floor(x, z), Water - Belly) : Floor(x, z);

    /// <summary>What light falls on: the floor, or the water of a lake above it.</summary>
    public float Surface(float x, float z) => lakes.Count > 0 ? MathF.Max(Floor(x, z), Water) : Floor(x, z);

    public Vector3 Normal(Vector3 p)
    {
        const float Step = .5f;
        float x = Height(p.X - Step, p.Z) - Height(p.X + Step, p.Z);
        float z = Height(p.X, p.Z - Step) - Height(p.X, p.Z + Step);
        return Unit(new(x, 2 * Step, z));
    }

    /// <summary>How much of a paint there is so many metres inside its edge.</summary>
    static float Soft(float inside) => Clamp01(.5f + inside / Softness);

    /// <summary>Weights of path, tone of the meadow, and cobbles.</summary>
    public Vector3 Weights(float x, float z) => Crisp(Paint(x, z));

    /// <summary>As the ground's own surface draws them.</summary>
    public static Vector3 Crisp(Vector3 paint) =>
        paint with { X = Clamp01((paint.X - .5f) * Crispness + .47f), Z = Clamp01((paint.Z - .5f) * Crispness + .45f) };

    /// <summary>The same weights falling evenly over some metres: between corners a metre apart their edges stay smooth lines.</summary>
    public Vector3 Paint(float x, float z)
    {
        var weights = new Vector3(0, Noise.Clouds(x * .05f, z * .05f, 3, 12), 0);
        foreach (var paint in paints)
            weights = paint(x, z, weights);
        return weights;
    }

    /// <summary>0 at the shore to 1 in the middle of a river, or below 0 where there is none.</summary>
    public float Depth(float x, float z)
    {
        float deepest = -1;
        foreach (var (line, width) in rivers)
        {
            float d = line.Distance(x, z, width * 2);
            if (d < width * 1.1f)
                deepest = MathF.Max(deepest, SmoothStep(width * .85f, width * .25f, d));
        }
        foreach (var lake in lakes)
        {
            if (lake.Inside(x, z) > -2 && Water - Height(x, z) is > -.3f and var under)
                deepest = MathF.Max(deepest, SmoothStep(-.08f, .5f, under));
        }
        return deepest;
    }

    public bool HasWater => rivers.Count > 0 || lakes.Count > 0;

    public float DistanceToPath(float x, float z) => paths.Select(p => p.Distance(x, z, 20)).DefaultIfEmpty(20).Min();
}
