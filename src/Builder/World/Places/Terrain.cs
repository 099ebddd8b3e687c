namespace Ardo.Builder.World;

/// <summary>The ground of a place, built from lines of its text. All objects on it get their height from here.</summary>
public sealed class Terrain
{
    readonly List<Func<float, float, float, float>> shapes = []; // arguments: x, z, and the height so far
    readonly List<Func<float, float, Vector3, Vector3>> paints = []; // arguments: x, z, and the weights so far
    const float Belly = .16f;

    /// <summary>Softness: metres over which the colour of a path fades. Crispness: factor by which the shader sharpens that edge.</summary>
    const float Softness = 3, Crispness = 3.6f;

    readonly List<(Curve Line, float Width)> rivers = [];
    readonly bool swims;
    readonly List<Curve> paths = [];
    readonly List<Lake> lakes = [];
    readonly float[] heights;

    /// <summary>Width and length in metres. The ground continues beyond with less detail.</summary>
    public int Size { get; }

    /// <summary>Height of the water surface.</summary>
    public float Water { get; private set; } = -.85f;

    /// <summary>Stone bridges, on which players walk above the ground.</summary>
    public List<Bridge> Bridges { get; } = [];

    /// <summary>Wooden walkways over water.</summary>
    public List<Boardwalk> Planks { get; } = [];

    /// <summary>Raised wooden roads.</summary>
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

    /// <summary>
    /// Adds a round pit with a ramp around its inside. From the direction "turn" on, the ramp consists of twelve equal parts: a landing, nine that lead down,
    /// and two at the bottom.
    /// </summary>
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

    /// <summary>Raises the ground towards the back, so that houses further away are visible above those in front.</summary>
    void Rise(float from, float to, float high, float bend) =>
        shapes.Add((x, z, h) => h + SmoothStep(from, to, z + MathF.Abs(x) * bend) * high);

    /// <summary>Adds the hills that surround the place.</summary>
    void Hills(float from, float to, float high, float rough, int seed) =>
        shapes.Add((x, z, h) => h + SmoothStep(from, to, MathF.Sqrt(x * x + z * z)) * (high + rough * Noise.Clouds(x * .012f + 3, z * .012f, 4, seed)));

    /// <summary>Flattens the ground along a curve. "keep" is the share of the original height that remains.</summary>
    void Flat(Curve line, float wide, float soft, float keep) =>
        shapes.Add((x, z, h) => Lerp(h, h * keep, SmoothStep(soft, wide, line.Distance(x, z, soft + 1))));

    /// <summary>Adjusts the ground to a road with given heights.</summary>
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

    /// <summary>Adds a shallow part of a river that can be waded through.</summary>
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

    /// <summary>Adds a grassy island in a lake.</summary>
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

    /// <summary>Returns the height of the ground, interpolated like its mesh between points one metre apart.</summary>
    public float Height(float x, float z)
    {
        float column = x + Size / 2;
        float row = z + Size / 2;
        if (column < 0 || row < 0 || column >= Size || row >= Size)
            return Shape(x, z);
        var (c, r) = ((int)column, (int)row);
        var (u, v) = (column - c, row - r);
        float At(int dx, int dz) => heights[(r + dz) * (Size + 1) + c + dx];
        // The diagonal of the cells alternates, as in the mesh.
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

    /// <summary>Returns the height on which players walk: that of the ground, or of a bridge, road or walkway above it.</summary>
    public float Floor(float x, float z)
    {
        float floor = Bridges.Aggregate(Height(x, z), (height, bridge) => MathF.Max(height, bridge.Floor(x, z) ?? height));
        floor = Runways.Aggregate(floor, (height, elevatedRoad) => MathF.Max(height, elevatedRoad.Floor(x, z) ?? height));
        return Planks.Aggregate(floor, (height, boardwalk) => MathF.Max(height, boardwalk.Floor(x, z) ?? height));
    }

    /// <summary>Returns the height of a unit's feet. If the place has the setting "swims", units float in water up to their bellies.</summary>
    public float FeetHeight(float x, float z) => swims ? MathF.Max(Floor(x, z), Water - Belly) : Floor(x, z);

    /// <summary>Returns the height of the surface that is lit: the floor, or the water of a lake above it.</summary>
    public float Surface(float x, float z) => lakes.Count > 0 ? MathF.Max(Floor(x, z), Water) : Floor(x, z);

    public Vector3 Normal(Vector3 p)
    {
        const float Step = .5f;
        float x = Height(p.X - Step, p.Z) - Height(p.X + Step, p.Z);
        float z = Height(p.X, p.Z - Step) - Height(p.X, p.Z + Step);
        return Unit(new(x, 2 * Step, z));
    }

    /// <summary>Returns the weight of a colour at a point, given the point's distance in metres from the colour's edge (positive inside).</summary>
    static float Soft(float inside) => Clamp01(.5f + inside / Softness);

    /// <summary>Returns the weights of the ground's colours: path (X), meadow tone (Y) and cobbles (Z).</summary>
    public Vector3 Weights(float x, float z) => Crisp(Paint(x, z));

    /// <summary>Sharpens the edges of the weights in the same way as the ground's shader.</summary>
    public static Vector3 Crisp(Vector3 paint) =>
        paint with { X = Clamp01((paint.X - .5f) * Crispness + .47f), Z = Clamp01((paint.Z - .5f) * Crispness + .45f) };

    /// <summary>Returns the weights with soft edges. The vertices are a metre apart, so sharp edges would become jagged.</summary>
    public Vector3 Paint(float x, float z)
    {
        var weights = new Vector3(0, Noise.Clouds(x * .05f, z * .05f, 3, 12), 0);
        foreach (var paint in paints)
            weights = paint(x, z, weights);
        return weights;
    }

    /// <summary>Returns the relative depth of a river or lake, from 0 at the shore to 1 in the middle; negative where there is no water.</summary>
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

    public IReadOnlyList<Curve> Paths => paths;

    public float DistanceToPath(float x, float z) => paths.Select(p => p.Distance(x, z, 20)).DefaultIfEmpty(20).Min();
}
