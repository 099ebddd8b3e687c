/*
 * Turns the land into triangle meshes, one square piece at a time. The constructor samples the
 * paint at each whole metre and gives the quilt IsEven as the test for whether a cell may stay
 * large. Piece then collects the quilt's patches inside a square. Points are numbered row by row,
 * with "side" points in a row, and Place turns such a number into a position.
 */
namespace Ardo.Builder.World;

/// <summary>The ground as triangles: cells of a metre where it bends or its paint changes, larger ones where nobody sees a difference.</summary>
public sealed class GroundCloth
{
    const int Largest = 4;
    const float Unevenness = .025f;
    const float Blur = .045f;

    readonly Land land;
    readonly int side;
    readonly Vector3[] weights;
    readonly Quilt quilt;

    public GroundCloth(Land land)
    {
        this.land = land;
        side = land.Size + 1;
        weights = new Vector3[side * side];
        // Each step writes only its own element, so the order doesn't matter. The quilt comes
        // afterwards because IsEven reads these weights.
        Parallel.For(0, weights.Length, i => weights[i] = land.Weights(Place(i).X, Place(i).Z));
        quilt = new(land.Size, Largest, 0, IsEven);
    }

    /// <summary>A square part that begins at x and z; its size is a multiple of the largest cells'.</summary>
    public MeshBuilder Piece(int x, int z, int size)
    {
        var mesh = new MeshBuilder();
        var (column, row) = (x + land.Size / 2, z + land.Size / 2);
        // A patch belongs to the piece that contains its first corner, so pieces side by side
        // never share one.
        foreach (var patch in quilt.Patches.Where(p => p.Column >= column && p.Row >= row && p.Column < column + size && p.Row < row + size))
        {
            // Swapping b and c reverses the winding, and the weights have to be swapped along with
            // the positions.
            foreach (var (a, b, c) in quilt.Triangles(patch))
                mesh.Triangle(Place(a), Place(c), Place(b), weights[a], weights[c], weights[b]);
        }
        // Normals come from the land and not from the triangles, so the shading matches where
        // pieces meet.
        mesh.Each(0, (ref Vertex v) => v.Normal = land.Normal(v.Position));
        return mesh;
    }

    Vector3 Place(int point)
    {
        var (x, z) = (point % side - land.Size / 2, point / side - land.Size / 2);
        return new(x, land.Height(x, z), z);
    }

    /// <summary>
    /// Compares each point of the patch with a blend of its four corners, numbered around the
    /// square. A single point that is .03 too high is enough to fail.
    /// </summary>
    bool IsEven(Patch patch, int[] c)
    {
        for (int z = 0; z <= patch.Size; z++)
        {
            for (int x = 0; x <= patch.Size; x++)
            {
                int here = c[0] + z * side + x;
                var (u, v) = (x / (float)patch.Size, z / (float)patch.Size);
                float height = Lerp(Lerp(Place(c[0]).Y, Place(c[1]).Y, u), Lerp(Place(c[3]).Y, Place(c[2]).Y, u), v);
                var paint = Vector3.Abs(weights[here] - Mix(Mix(weights[c[0]], weights[c[1]], u), Mix(weights[c[3]], weights[c[2]], u), v));
                if (MathF.Abs(Place(here).Y - height) > Unevenness || MathF.Max(paint.X, MathF.Max(paint.Y, paint.Z)) > Blur)
                    return false;
            }
        }
        return true;
    }
}
