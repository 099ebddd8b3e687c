namespace Ardo.Builder.World;

/// <summary>Builds the model of a place: its ground, water, grass and glows, and the objects that exist only there.</summary>
public static class GroundModel
{
    public const string BridgesName = "bridges";

    const int SkirtCell = 8;

    public static Model Build(Place place, ContentLine text)
    {
        var terrain = place.Land;
        var model = new Model("ground");
        GroundDecorations.Add(model, place, text);
        AddPieces(model, place);
        model.Meshes.Add(new("horizon", Skirt(terrain)) { Surface = "ground" });
        if (text.Children.Find(l => l.Word(0) == "mosaic") is { } mosaic)
            model.Meshes.AddRange(Mosaic.Lay(terrain, mosaic).Zip(Mosaic.Surfaces, (mesh, name) => new ModelMesh(name, mesh) { Surface = "ground" }));
        if (terrain.HasWater)
            model.Meshes.Add(new("water", Water(terrain)) { Surface = "water" });
        for (int i = 0; i < place.Own.Count; i++)
            model.Meshes.Add(new($"own_{i + 1}", place.Own[i]) { Surface = place.Own[i][0].Vertices.Exists(v => v.Sway > 0) ? "leaves" : "prop" });
        if (place.Bridges.Vertices.Count > 0)
            model.Meshes.Add(new(BridgesName, place.Bridges));
        for (int i = 0; i < place.Planks.Count; i++)
            model.Meshes.Add(new($"planks_{i + 1}", place.Planks[i]));
        foreach (var line in text.Children.Where(l => l.Word(0) == "meadow"))
        {
            foreach (var ((x, z), versions) in GrassBuilder.Build(terrain, line))
                model.Meshes.Add(new($"grass_{x}_{z}", versions) { Surface = "grass" });
        }
        int flies = (int)text.Number("fireflies", 0);
        var glows = Glows(place, flies, [.. text.Children.Where(l => l.Word(0) == "flies")]);
        if (glows.Vertices.Count > 0)
            model.Meshes.Add(new("glows", glows) { Surface = "glow" });
        return model;
    }

    public static string PieceName(int number) => $"ground_{number:D3}";

    /// <summary>
    /// Adds the pieces of the ground, row by row. The game expects the nodes NAME_001, NAME_002 and so on, each with a child that holds the ground's mesh.
    /// </summary>
    static void AddPieces(Model model, Place place)
    {
        int size = place.Land.Size / place.Pieces;
        var cloth = new GroundMesh(place.Land, size);
        for (int i = 0; i < place.Pieces * place.Pieces; i++)
        {
            int x = i % place.Pieces * size - place.Land.Size / 2;
            int z = i / place.Pieces * size - place.Land.Size / 2;
            model.Nodes.Add(new($"{place.Name}_{i + 1:D3}", -1, Vector3.Zero));
            model.Nodes.Add(new($"piece_{i + 1:D3}", model.Nodes.Count - 1, new(x + size / 2, 0, z + size / 2)));
            model.Meshes.Add(new(PieceName(i + 1), cloth.Piece(x, z)) { Surface = "ground", Node = model.Nodes.Count - 1 });
        }
    }

    /// <summary>
    /// Returns the land around the place, in cells that get larger with the distance. Its inner edge lies below the place's own ground, so that no gap is
    /// visible.
    /// </summary>
    static MeshBuilder Skirt(Terrain terrain)
    {
        const int Cells = 80;
        const float Sunk = 2;
        float inside = terrain.Size / 2f;
        Vector3 At(int point)
        {
            var p = new Vector3(point % (Cells + 1) - Cells / 2, 0, point / (Cells + 1) - Cells / 2) * SkirtCell;
            return p with { Y = terrain.Height(p.X, p.Z) - (Farther(p) < inside ? Sunk : 0) };
        }
        static float Farther(Vector3 p) => MathF.Max(MathF.Abs(p.X), MathF.Abs(p.Z));
        bool IsOutside(int[] corners) => corners.Any(c => Farther(At(c)) >= inside);
        bool IsFar(GridPatch patch, int[] corners) => corners.Min(c => (At(c) with { Y = 0 }).Length()) > inside + patch.Size * SkirtCell * 2.5f;
        var adaptiveGrid = new AdaptiveGrid(Cells, 8, 0, IsFar, IsOutside);
        var mesh = new MeshBuilder();
        foreach (var (a, b, c) in adaptiveGrid.Patches.SelectMany(adaptiveGrid.Triangles))
        {
            Vector3 Paint(int point) => terrain.Paint(At(point).X, At(point).Z);
            mesh.Triangle(At(a), At(c), At(b), Paint(a), Paint(c), Paint(b));
        }
        mesh.Smooth(0, 70);
        return mesh;
    }

    /// <summary>Returns the water surface. Its vertex colours hold the depth and the direction of the current.</summary>
    static MeshBuilder Water(Terrain terrain)
    {
        var mesh = new MeshBuilder();
        int reach = terrain.Size + 24;
        for (int z = -reach; z < reach; z += 2)
        {
            for (int x = -reach; x < reach; x += 2)
            {
                Vector3 At(int dx, int dz) => new(x + dx, terrain.Water, z + dz);
                Vector3 Paint(int dx, int dz) => new(MathF.Max(0, terrain.Depth(x + dx, z + dz)), .95f, .48f);
                if (terrain.Depth(x + 1, z + 1) >= 0 || terrain.Depth(x, z) >= 0 || terrain.Depth(x + 2, z + 2) >= 0)
                    mesh.Quad(At(0, 0), At(0, 2), At(2, 2), At(2, 0), Paint(0, 0), Paint(0, 2), Paint(2, 2), Paint(2, 0));
            }
        }
        mesh.Smooth(0, 60);
        return mesh;
    }

    /// <summary>
    /// Returns the glows of lanterns and fireflies: discs with additive blending, two for each lantern. All vertices of a disc share one position, and the
    /// shader moves them apart. Their normals hold the disc's radius, and the distance and phase of a firefly's flight; alpha is the brightness.
    /// </summary>
    static MeshBuilder Glows(Place place, int flies, ContentLine[] swarms)
    {
        var mesh = new MeshBuilder();
        void Disc(Vector3 at, float size, Vector3 color, float strength, float flight = 0, float phase = 0)
        {
            (float X, float Y)[] corners = [(-1, -1), (-1, 1), (1, 1), (-1, -1), (1, 1), (1, -1)];
            int part = mesh.VertexCount;
            mesh.Quad(at, at, at, at, color);
            int i = 0;
            mesh.Each(part, (ref Vertex v) =>
            {
                v.Normal = new(size, flight, phase);
                (v.Glow, v.Sway) = corners[i++];
                v.Shade = strength;
            });
        }
        // Lamps at or below the water get no disc, since the water would cut it along a straight line.
        foreach (var (position, size) in place.Lamps.Where(lamp => !place.Land.HasWater || lamp.Position.Y > place.Land.Water + .5f))
        {
            Disc(position - new Vector3(0, .03f, 0), .95f * size, Hex(0xFF7420), .62f);
            Disc(position - new Vector3(0, .03f, 0), .34f * size, Hex(0xFF9A3A), .55f);
            // A beacon gets a larger glow, which is visible from afar, unless its light is near the ground.
            if (size > 4 && position.Y > place.Land.Height(position.X, position.Z) + 10)
                Disc(position, 2.2f * size, Hex(0xFFC070), 1);
        }
        var seededRandom = new SeededRandom(8);
        for (int i = 0; i < flies; i++)
        {
            var p = Direction(seededRandom.Range(0, 360), 0) * place.Land.Size * .3f * MathF.Sqrt(seededRandom.Next());
            Disc(p with { Y = MathF.Max(place.Land.Height(p.X, p.Z), place.Land.HasWater ? place.Land.Water : -99) + seededRandom.Range(.4f, 3) }, .085f,
                Hex(0xFFE27A),
                1, 1.1f, seededRandom.Next());
        }
        foreach (var swarm in swarms)
        {
            for (int i = 0; i < swarm.Number("count"); i++)
            {
                var p = Direction(seededRandom.Range(0, 360), 0) * swarm.Number("radius") * MathF.Sqrt(seededRandom.Next())
                    + new Vector3(swarm.Number(1), 0, swarm.Number(2));
                float floor = MathF.Max(place.Land.Height(p.X, p.Z), place.Land.Water);
                Disc(p with { Y = floor + .25f + swarm.Number("high", 2.2f) * MathF.Pow(seededRandom.Next(), 1.6f) }, seededRandom.Range(.08f, .17f),
                    Hex(i % 3 == 0 ? 0xC8F07Au : 0xFFE27Au), 1, .8f, seededRandom.Next());
            }
        }
        return mesh;
    }
}
