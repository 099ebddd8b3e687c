namespace Ardo.Builder.World;

/// <summary>Divides the ground into triangles: cells of one metre where the ground bends or its colour changes, larger ones elsewhere.</summary>
public sealed class GroundMesh
{
    /// <summary>
    /// For each level of detail: the size of the largest cell in metres, and the differences in height (in metres) and colour up to which a cell isn't divided.
    /// </summary>
    static readonly (int Largest, float Unevenness, float Blur)[] Versions = [(4, .025f, .045f), (4, .06f, .12f), (8, .14f, .25f)];

    readonly Terrain terrain;
    readonly int side;
    readonly Vector3[] weights;
    readonly int piece;
    readonly AdaptiveGrid[] adaptiveGrids;

    /// <param name="terrain">The ground.</param>
    /// <param name="piece">The size of the square pieces, a multiple of the size of the largest cells.</param>
    public GroundMesh(Terrain terrain, int piece)
    {
        (this.terrain, this.piece) = (terrain, piece);
        side = terrain.Size + 1;
        weights = new Vector3[side * side];
        Parallel.For(0, weights.Length, i => weights[i] = terrain.Paint(Place(i).X, Place(i).Z));
        adaptiveGrids =
            [.. Versions.Select((version, i) =>
                new AdaptiveGrid(terrain.Size, version.Largest, 0, (patch, corners) => IsEven(patch, corners, AtEdge(patch) ? 0 : i)))];
    }

    /// <summary>Returns the levels of detail of the piece that begins at x and z, from finest to coarsest.</summary>
    public MeshBuilder[] Piece(int x, int z) => [.. adaptiveGrids.Select(adaptiveGrid => Piece(adaptiveGrid, x + terrain.Size / 2, z + terrain.Size / 2))];

    MeshBuilder Piece(AdaptiveGrid adaptiveGrid, int column, int row)
    {
        var mesh = new MeshBuilder();
        foreach (var patch in adaptiveGrid.Patches.Where(p => p.Column >= column && p.Row >= row && p.Column < column + piece && p.Row < row + piece))
        {
            foreach (var (a, b, c) in adaptiveGrid.Triangles(patch))
                mesh.Triangle(Place(a), Place(c), Place(b), weights[a], weights[c], weights[b]);
        }
        mesh.Each(0, (ref Vertex v) => v.Normal = terrain.Normal(v.Position));
        return mesh;
    }

    Vector3 Place(int point)
    {
        var (x, z) = (point % side - terrain.Size / 2, point / side - terrain.Size / 2);
        return new(x, terrain.Height(x, z), z);
    }

    /// <summary>
    /// Whether a cell lies at the edge of a piece. Such cells are the same in all levels of detail, so that no gap opens between neighbouring pieces of
    /// different levels.
    /// </summary>
    bool AtEdge(GridPatch patch) =>
        patch.Column % piece == 0 || patch.Row % piece == 0 || (patch.Column + patch.Size) % piece == 0 || (patch.Row + patch.Size) % piece == 0;

    bool IsEven(GridPatch patch, int[] c, int version)
    {
        var (largest, unevenness, blur) = Versions[version];
        if (patch.Size > largest)
            return false;
        for (int z = 0; z <= patch.Size; z++)
        {
            for (int x = 0; x <= patch.Size; x++)
            {
                int here = c[0] + z * side + x;
                var (u, v) = (x / (float)patch.Size, z / (float)patch.Size);
                float height = Lerp(Lerp(Place(c[0]).Y, Place(c[1]).Y, u), Lerp(Place(c[3]).Y, Place(c[2]).Y, u), v);
                var between = Mix(Mix(weights[c[0]], weights[c[1]], u), Mix(weights[c[3]], weights[c[2]], u), v);
                var paint = Vector3.Abs(Terrain.Crisp(weights[here]) - Terrain.Crisp(between));
                if (MathF.Abs(Place(here).Y - height) > unevenness || MathF.Max(paint.X, MathF.Max(paint.Y, paint.Z)) > blur)
                    return false;
            }
        }
        return true;
    }
}
