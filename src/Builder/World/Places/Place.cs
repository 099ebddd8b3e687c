namespace Ardo.Builder.World;

/// <summary>An object at a position in a place.</summary>
public sealed record PlacedProp(Prop Thing, Vector3 Position, float Yaw, float Scale)
{
    public Matrix4x4 Transform => Placed(Position, Yaw, Scale);
}

/// <summary>
/// A zone or another place: its terrain and the objects on it, read from a text in world/places. The file world/place_words.txt lists all settings.
/// </summary>
public sealed class Place
{
    readonly Func<string, ContentLine, Prop> props;

    public string Name { get; }
    public Terrain Land { get; }

    /// <summary>Number of pieces into which the ground is divided along each axis.</summary>
    public int Pieces { get; }
    public List<PlacedProp> Props { get; } = [];

    /// <summary>Meshes that exist only in this place, such as fences, kerbs and rows of pennants, each in several levels of detail.</summary>
    public List<MeshBuilder[]> Own { get; } = [];

    /// <summary>All bridges as one mesh. The game doesn't hide them when they are between the camera and the player.</summary>
    public MeshBuilder Bridges { get; } = new();

    /// <summary>Wooden walkways and decks over water in short pieces, each in several levels of detail.</summary>
    public List<MeshBuilder[]> Planks { get; } = [];

    public Place(ContentLine text, Func<string, ContentLine, Prop> props)
    {
        this.props = props;
        Name = text.Word(1);
        Land = new Terrain(text);
        Pieces = (int)text.Number("pieces", 2);
        foreach (var line in text.Children)
            Add(line);
        foreach (var bridge in Land.Bridges)
            Bridges.Append(bridge.Build());
        foreach (var elevatedRoad in Land.Runways)
            Planks.AddRange(
                elevatedRoad.Build(Land, at =>
                    Props.All(s => !s.Thing.HidesView || Vector2.Distance(new(s.Position.X, s.Position.Z), new(at.X, at.Z)) > 4.2f)));
        foreach (var boardwalk in Land.Planks)
            Planks.AddRange(boardwalk.Build(Land, at => Land.Planks.All(other => other == boardwalk || other.Floor(at.X, at.Y) == null)));
    }

    /// <summary>All lanterns with their sizes.</summary>
    public IEnumerable<(Vector3 Position, float Size)> Lamps =>
        Props.SelectMany(s => s.Thing.Lamps.Select(l => (Vector3.Transform(l.Position, s.Transform), l.Size * s.Scale)))
            .Concat(Own.Concat(Planks).SelectMany(p => p[0].Lamps));

    /// <summary>Returns the simplified triangles of everything that casts shadows, or only of the selected objects.</summary>
    public List<Vertex> Solid(Func<Prop, bool>? only = null)
    {
        var all = new MeshBuilder();
        foreach (var placedProp in Props.Where(s => only?.Invoke(s.Thing) ?? true))
            all.Append(placedProp.Thing.Middle, placedProp.Transform);
        if (only == null)
        {
            all.Append(Bridges);
            foreach (var piece in Own.Concat(Planks))
                all.Append(piece[0]);
        }
        return all.Vertices;
    }

    void Add(ContentLine line)
    {
        switch (line.Word(0))
        {
            case "put": Put(line); break;
            case "wood": Wood(line); break;
            case "way" when line.Has("kerbs"): Own.Add(
                MeshBuilder.Versions(mesh => ElevatedRoad.KerbBends(mesh, new(line.Points("line", 3)), line.Number("kerbs"), Land.Height))); break;
            case "fence": Own.Add(MeshBuilder.Versions(mesh => FencesAndPennants.Fence(mesh, Point(line, 1), Point(line, 3), Land.Height))); break;
            case "pennants":
                float[] n = line.Points("line", 3);
                Own.Add(MeshBuilder.Versions(mesh => FencesAndPennants.Pennants(mesh, new(n[0], n[1], n[2]), new(n[3], n[4], n[5]), line.Number("sag", 1.1f))));
                break;
            case "shallows": Shallows(line); break;
        }
    }

    static Vector3 Point(ContentLine line, int word) => new(line.Number(word), 0, line.Number(word + 1));

    void Put(ContentLine line)
    {
        var p = Point(line, 2);
        float yaw = line.Has("to") ? Facing(p, line.Numbers("to", 2)) + line.Number("turn", 0) : line.Number("turn", 0);
        float afloat = line.Has("afloat") ? Land.Water - Land.Height(p.X, p.Z) : 0;
        float level = line.Has("level") ? line.Number("level") - Land.Height(p.X, p.Z) : 0;
        Stand(props(line.Word(1), line), p.X, p.Z, yaw, line.Number("scale", 1), line.Number("lift", 0) + afloat + level);
    }

    static float Facing(Vector3 from, float[] to) => MathF.Atan2(to[0] - from.X, to[1] - from.Z) / Degree;

    void Stand(Prop prop, float x, float z, float yaw, float scale, float lift) =>
        Props.Add(new(prop, new(x, Land.Height(x, z) + lift, z), yaw, scale));

    /// <summary>Places water plants where no walkway is above and the water's depth lies between the two values of "deep=a,b" (in metres).</summary>
    void Shallows(ContentLine line)
    {
        var seededRandom = new SeededRandom((int)line.Number("seed", 5));
        Prop[] kinds = [.. line.Setting("of").Split(',').Select(name => props(name, line))];
        float[] deep = line.Numbers("deep", 2);
        float apart = line.Number("apart", 2);
        int left = (int)line.Number("count");
        for (int tries = 0; tries < 6000 && left > 0; tries++)
        {
            var p = Direction(seededRandom.Range(0, 360), 0) * line.Number("radius") * MathF.Sqrt(seededRandom.Next());
            var (kind, yaw, scale) = (seededRandom.Pick(kinds), seededRandom.Range(0, 360), seededRandom.Range(.8f, 1.25f));
            float under = Land.Water - Land.Height(p.X, p.Z);
            // Noise makes the plants stand in groups.
            bool free = under > deep[0] && under < deep[1] && Noise.At(p.X * .13f + deep[0] * 9, p.Z * .13f, 33) > .46f
                && Enumerable.Range(0, 9)
                    .All(i => Land.Floor(p.X + (i % 3 - 1) * 1.3f, p.Z + (i / 3 - 1) * 1.3f) <= Land.Height(p.X + (i % 3 - 1) * 1.3f, p.Z + (i / 3 - 1) * 1.3f))
                && Props.All(s => Vector2.Distance(new(p.X, p.Z), new(s.Position.X, s.Position.Z)) > (s.Thing.HidesView ? 4.6f : apart));
            if (!free)
                continue;
            Stand(kind, p.X, p.Z, yaw, scale, under);
            left--;
        }
    }

    /// <summary>Places trees in a ring around the place. "open" lists areas without trees as x, z and radius.</summary>
    void Wood(ContentLine line)
    {
        var seededRandom = new SeededRandom((int)line.Number("seed", 5));
        Prop[] kinds = [.. line.Setting("of").Split(',').Select(name => props(name, line))];
        float[] ring = line.Numbers("ring", 2);
        float[][] open = line.Has("open") ? [.. line.Numbers("open").Chunk(3)] : [];
        float apart = line.Number("apart", 2.2f);
        for (int i = 0; i < line.Number("count"); i++)
        {
            var p = Direction(seededRandom.Range(0, 360), 0) * seededRandom.Range(ring[0], ring[1]);
            var (kind, yaw, scale) = (seededRandom.Pick(kinds), seededRandom.Range(0, 360), seededRandom.Range(.9f, 1.5f));
            bool free = Land.Depth(p.X, p.Z) < 0 && Land.DistanceToPath(p.X, p.Z) > 4.5f
                && open.All(o => Vector2.Distance(new(p.X, p.Z), new(o[0], o[1])) > o[2])
                && Props.All(s => Vector2.Distance(new(p.X, p.Z), new(s.Position.X, s.Position.Z)) > apart);
            if (free)
                Stand(kind, p.X, p.Z, yaw, scale, 0);
        }
    }
}
