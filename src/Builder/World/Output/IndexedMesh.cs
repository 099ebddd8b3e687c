namespace Ardo.Builder.World;

/// <summary>A mesh with an index buffer, in which equal vertices are stored once.</summary>
public sealed class IndexedMesh
{
    readonly Dictionary<(int, int, int, int, uint, BoneWeights, int), ushort> known = [];

    public List<Vertex> Vertices { get; } = [];
    public List<ushort> Indices { get; } = [];

    /// <summary>
    /// Converts a list of triangles to as many meshes as the limit of 65,535 vertices requires. "asIs" keeps duplicate vertices and degenerate triangles.
    /// </summary>
    public static List<IndexedMesh> Pack(List<Vertex> corners, bool asIs = false)
    {
        var result = new List<IndexedMesh> { new() };
        for (int i = 0; i < corners.Count; i += 3)
        {
            if (!asIs && IsFlat(corners[i].Position, corners[i + 1].Position, corners[i + 2].Position))
                continue;
            if (result[^1].Vertices.Count > ushort.MaxValue - 3)
                result.Add(new());
            for (int k = 0; k < 3; k++)
                result[^1].Add(corners[i + k], asIs);
        }
        return result;
    }

    static bool IsFlat(Vector3 a, Vector3 b, Vector3 c) => Vector3.Cross(b - a, c - a).LengthSquared() < 1e-16f;

    void Add(in Vertex v, bool asIs)
    {
        if (asIs)
        {
            Indices.Add((ushort)Vertices.Count);
            Vertices.Add(v);
            return;
        }
        // Positions are compared after rounding to half a millimetre, and normals after rounding to a hundredth.
        static int Turn(float x) => (int)MathF.Round(x * 100 + 100);
        var (x, y, z) = MeshBuilder.Cell(v.Position, 2000);
        int normal = Turn(v.Normal.X) | Turn(v.Normal.Y) << 8 | Turn(v.Normal.Z) << 16;
        int rest = (int)(v.Glow * 63) | (int)v.Mark << 6 | (int)(v.Sway * 63) << 8;
        var key = (x, y, z, normal, WorldColors.Pack(v.Color, v.Shade), v.Bind, rest);
        if (!known.TryGetValue(key, out ushort index))
        {
            known[key] = index = (ushort)Vertices.Count;
            Vertices.Add(v.Normal == Vector3.Zero ? v with { Normal = Vector3.UnitY } : v);
        }
        Indices.Add(index);
    }
}
