namespace Ardo.Builder.World;

/// <summary>Spreads grass and flowers along paths and walls and in patches. The rest of a meadow stays mostly empty.</summary>
public static class GrassBuilder
{
    const int CellSize = 12;

    static readonly Vector3[] FlowerColors = [Hex(0xFFF8E6), Hex(0xF9C846), Hex(0xFFF8E6), Hex(0xA68CE6)];

    /// <summary>
    /// Blades for each tuft in each level of detail, from near to far. Levels with fewer blades have wider ones, and the farthest level has only every third
    /// tuft.
    /// </summary>
    static readonly (int Blades, float Wide, int Every)[] Versions = [(4, .11f, 1), (2, .17f, 1), (1, .26f, 3)];

    /// <summary>Returns a mesh in several levels of detail for each square of the ground on which grass grows.</summary>
    public static Dictionary<(int X, int Z), MeshBuilder[]> Build(Terrain terrain, ContentLine line)
    {
        var seededRandom = new SeededRandom((int)line.Number("seed", 5));
        var cells = new Dictionary<(int, int), MeshBuilder[]>();
        for (int i = 0; i < line.Number("tries"); i++)
        {
            var p = Direction(seededRandom.Range(0, 360), 0) * line.Number("radius") * MathF.Sqrt(seededRandom.Next())
                + new Vector3(line.Number(1), 0, line.Number(2));
            var ground = terrain.Weights(p.X, p.Z);
            float patch = Noise.At(p.X * .21f, p.Z * .21f, 40);
            float chance = MathF.Max(IsEdge(terrain, p) ? .85f : 0, SmoothStep(.50f, .72f, patch)) + line.Number("everywhere", .05f);
            if (seededRandom.Next() > chance || ground.X >= .25f || ground.Z >= .2f || terrain.Height(p.X, p.Z) < terrain.Water + .2f)
                continue;
            var key = ((int)MathF.Floor(p.X / CellSize), (int)MathF.Floor(p.Z / CellSize));
            if (!cells.TryGetValue(key, out var versions))
                cells[key] = versions = [new(), new(), new()];
            for (int version = 0; version < Versions.Length; version++)
            {
                if (i % Versions[version].Every == 0)
                    Grow(versions[version], version, terrain, new SeededRandom(i), p, ground.Y, patch, line.Number("high", 1));
            }
        }
        return cells;
    }

    static bool IsEdge(Terrain terrain, Vector3 p) =>
        new[] { (1, 0), (-1, 0), (0, 1), (0, -1) }.Any(d => terrain.Weights(p.X + d.Item1, p.Z + d.Item2) is var w && MathF.Max(w.X, w.Z) > .3f);

    static void Grow(MeshBuilder mesh, int version, Terrain terrain, SeededRandom seededRandom, Vector3 p, float tone, float patch, float high)
    {
        Vector3 On(float x, float z, float lift) => new(x, terrain.Height(x, z) + lift, z);
        var low = Mix(Hex(0x6FA04A), Hex(0xA0B955), SmoothStep(.35f, .65f, tone)) * .95f;
        float size = seededRandom.Range(.22f, .50f) * (.8f + .5f * patch) * high;
        bool blooms = patch > .58f && seededRandom.Next() < .55f;
        Vector3[] flowers = [.. Enumerable.Range(0, blooms ? 2 : 0)
            .Select(_ => On(p.X + seededRandom.Range(-.4f, .4f), p.Z + seededRandom.Range(-.4f, .4f), seededRandom.Range(.16f, .34f)))];
        // Flowers that are close together have the same colour.
        var color = FlowerColors[(int)(Noise.At(p.X * .06f, p.Z * .06f, 41) * 3.99f)];
        int part = mesh.VertexCount;
        foreach (var place in flowers)
        {
            var outwards = Unit(new(seededRandom.Range(-1, 1), .9f, seededRandom.Range(-1, 1)));
            if (version == 0)
                Greenery.Flower(mesh, place, outwards, .105f, color);
            else
                Blossom(mesh, place, outwards, .09f * (1 + .4f * version), color);
        }
        // Upward normals make the flowers as bright as the grass from all sides.
        mesh.Each(part, (ref Vertex v) => v.Normal = Vector3.UnitY);
        Greenery.Blades(mesh, seededRandom, On(p.X, p.Z, -.02f), size, low, Mix(low, Hex(0xD6DE74), .65f), Versions[version].Blades, Versions[version].Wide);
    }

    /// <summary>
    /// Adds the simplified flower of the lower levels of detail. It has five pointed petals, since a square would look like a piece of paper.
    /// </summary>
    static void Blossom(MeshBuilder mesh, Vector3 place, Vector3 outwards, float size, Vector3 color)
    {
        var side = Unit(Vector3.Cross(outwards, Vector3.UnitX)) * size;
        var other = Vector3.Cross(outwards, side);
        for (int i = 0; i < 5; i++)
        {
            Vector3 Edge(float turn) => place + side * MathF.Cos((i + turn) * MathF.Tau / 5) + other * MathF.Sin((i + turn) * MathF.Tau / 5);
            mesh.Triangle(place, Edge(.36f), Edge(-.36f), Mix(color, Gold, .5f), color, color);
        }
    }
}
