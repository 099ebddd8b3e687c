/*
 * Builds the vertex, normal, texture and index arrays of simple shapes without keeping state. Disc
 * and Sector compute rim points with At and pass them to Fan, Cube and Ball pass four-sided faces
 * to Solid, and Doughnut and Quad list their arrays directly. Drape takes a finished flat mesh,
 * subdivides it and sets new heights. In each mesh, vertex, normal and texture coordinate with the
 * same index belong together.
 */
namespace Ardo.Combat;

/// <summary>Creates the flat meshes of warning areas on the ground. Texture coordinates are 1 at the edge and 0 inside.</summary>
public static class SkillGuideMeshes
{
    const float SECTOR_STEP = 5;

    public static Mesh Disc(float radius, int numOfPoints)
    {
        // The extra point at 360 degrees repeats the first, so the ring closes without wrapping
        // indices: 4 points give 0, 90, 180, 270 and 360 degrees.
        Vector3[] rim = [.. Enumerable.Range(0, numOfPoints + 1).Select(i => At(360f * i / numOfPoints) * radius)];
        return Fan(rim, [Vector3.Zero, .. rim.Select(Vector3.Normalize)], turned: false);
    }

    public static Mesh Doughnut(int numOfPoints, float minDist, float maxDist)
    {
        Vector3[] directions = [.. Enumerable.Range(0, numOfPoints + 1).Select(i => At(360f * i / numOfPoints))];
        // Direction i has its inner vertex at 2i and its outer one at 2i + 1. The first segment
        // thus uses the triangles 1, 2, 0 and 3, 2, 1.
        return new()
        {
            Vertices = [.. directions.SelectMany(direction => new[] { direction * minDist, direction * maxDist })],
            Normals = [.. directions.SelectMany(direction => new[] { -direction, direction })],
            Uv = [.. directions.SelectMany(_ => new[] { Vector2.Zero, Vector2.One })],
            Triangles = [.. Enumerable.Range(0, numOfPoints).Select(i => i * 2)
                .SelectMany(i => new[] { i + 1, i + 2, i, i + 3, i + 2, i + 1 })],
        };
    }

    /// <summary>Creates a rectangle around the origin. Its depth lies along the Z axis.</summary>
    public static Mesh Quad(float width, float depth)
    {
        Vector3 right = Vector3.UnitX * width / 2, front = Vector3.UnitZ * depth / 2;
        // Here the texture coordinate doesn't mark the whole edge: it runs from 0 at the front
        // (+Z) to 1 at the back (-Z).
        return new()
        {
            Vertices = [front - right, front + right, -front - right, -front + right],
            Normals =
            [
                (Vector3.UnitZ - Vector3.UnitX) / 2, (Vector3.UnitZ + Vector3.UnitX) / 2,
                (-Vector3.UnitZ - Vector3.UnitX) / 2, (-Vector3.UnitZ + Vector3.UnitX) / 2
            ],
            Uv = [Vector2.Zero, Vector2.Zero, Vector2.One, Vector2.One],
            Triangles = [0, 1, 2, 1, 3, 2],
        };
    }

    /// <summary>Creates a sector of a disc. Angles are in degrees, clockwise from the front.</summary>
    public static Mesh Sector(float fStartAngle, float fEndAngle, float fDistance)
    {
        // Lets a sector cross the front: 330 to 30 becomes -30 to 30, a span of 60.
        if (fStartAngle > fEndAngle) fStartAngle -= 360;
        // Negative only if the start exceeded the end by more than 360: 400 and 10 become 40 and
        // 10. The rim then runs backwards, and Fan has to swap corners to keep the triangles
        // facing the same way.
        float direction = fEndAngle < fStartAngle ? -1 : 1;
        float span = MathF.Abs(fEndAngle - fStartAngle);
        List<float> angles =
            [.. Enumerable.Range(0, (int)(span / SECTOR_STEP) + 1).Select(i => fStartAngle + (direction * SECTOR_STEP * i))];
        // Adds the exact end when the steps miss it: -30 to 33 gives 13 angles up to 30, and then
        // 33.
        if (span % SECTOR_STEP != 0) angles.Add(fEndAngle);
        Vector3[] rim = [.. angles.Select(angle => At(angle) * fDistance)];
        // Normals point away from the mean of the rim points, so the tip at the origin gets a
        // direction too.
        Vector3 middle = rim.Aggregate(Vector3.Add) / rim.Length;
        return Fan(rim, [.. rim.Prepend(Vector3.Zero).Select(vertex => Vector3.Normalize(vertex - middle))], turned: direction < 0);
    }

    /// <summary>Creates a cube of size 1 around the origin.</summary>
    public static Mesh Cube() => Solid(
        [.. Enumerable.Range(0, 8).Select(corner => new Vector3(corner & 1, (corner >> 1) & 1, corner >> 2) - new Vector3(0.5f))],
        [(0, 2, 3, 1), (5, 7, 6, 4), (4, 6, 2, 0), (1, 3, 7, 5), (2, 6, 7, 3), (4, 0, 1, 5)]);

    /// <summary>Creates a sphere of diameter 1 around the origin.</summary>
    public static Mesh Ball()
    {
        // Each ring from top to bottom repeats its first point at the end, hence 25 vertices for
        // 24 faces; corner + ROW is the point below.
        const int RINGS = 12, AROUND = 24, ROW = AROUND + 1;
        return Solid(
            [
                .. from ring in Enumerable.Range(0, RINGS + 1)
                   let tilt = At(180f * ring / RINGS)
                   from step in Enumerable.Range(0, ROW)
                   select ((At(360f * step / AROUND) * tilt.X) + (Vector3.UnitY * tilt.Z)) / 2,
            ],
            [
                .. from ring in Enumerable.Range(0, RINGS)
                   from corner in Enumerable.Range(ring * ROW, AROUND)
                   select (corner, corner + ROW, corner + ROW + 1, corner + 1),
            ]);
    }

    /// <summary>Fits a flat mesh to uneven ground. Each step divides every triangle into four.</summary>
    public static Mesh Drape(Mesh flat, int steps, Func<Vector3, float> height)
    {
        List<Vector3> vertices = [.. flat.Vertices], normals = [.. flat.Normals];
        List<Vector2> uv = [.. flat.Uv];
        int[] triangles = flat.Triangles;
        for (int step = 0; step < steps; step++)
        {
            // Neighbouring triangles look up the middle of a shared edge here and use the same
            // vertex, so the surface doesn't tear when heights differ.
            Dictionary<(int, int), int> middles = [];
            triangles = [.. triangles.Chunk(3).SelectMany(corner =>
            {
                (int a, int b, int c) = (Middle(corner[0], corner[1]), Middle(corner[1], corner[2]), Middle(corner[2], corner[0]));
                // Three corner triangles and the central one, all in the winding of the source
                // triangle. Two steps make 16 out of one.
                return new[] { corner[0], a, c, a, corner[1], b, c, b, corner[2], a, b, c };
            })];

            // Appends the middle of an edge and returns its index; existing indices stay valid.
            // The key is sorted because neighbours may name the same edge in opposite directions.
            int Middle(int from, int to)
            {
                (int, int) edge = (Math.Min(from, to), Math.Max(from, to));
                if (middles.TryGetValue(edge, out int known)) return known;
                vertices.Add((vertices[from] + vertices[to]) / 2);
                normals.Add((normals[from] + normals[to]) / 2);
                uv.Add((uv[from] + uv[to]) / 2);
                return middles[edge] = vertices.Count - 1;
            }
        }
        // The callback gets each vertex in mesh space, and its result replaces Y. Normals stay as
        // interpolated and don't follow the slope.
        return new()
        {
            Vertices = [.. vertices.Select(vertex => vertex with { Y = height(vertex) })],
            Normals = [.. normals], Uv = [.. uv], Triangles = triangles
        };
    }

    /// <summary>
    /// Corners must be listed in order around a face, which is split along A to C. Normals point
    /// from the origin through the vertex, so the shape has to surround the origin.
    /// </summary>
    static Mesh Solid(Vector3[] vertices, (int A, int B, int C, int D)[] faces) => new()
    {
        Vertices = vertices,
        Normals = [.. vertices.Select(Vector3.Normalize)],
        Uv = new Vector2[vertices.Length],
        Triangles = [.. faces.SelectMany(face => new[] { face.A, face.B, face.C, face.A, face.C, face.D })],
    };

    /// <summary>
    /// The origin becomes vertex 0, so normals needs one entry more than rim, with the origin's
    /// first. A rim of n points gives n - 1 triangles.
    /// </summary>
    static Mesh Fan(Vector3[] rim, Vector3[] normals, bool turned) => new()
    {
        Vertices = [Vector3.Zero, .. rim],
        Normals = normals,
        Uv = [Vector2.Zero, .. rim.Select(_ => Vector2.One)],
        Triangles = [.. Enumerable.Range(1, rim.Length - 1).SelectMany(i => turned ? new[] { 0, i + 1, i } : [0, i, i + 1])],
    };

    /// <summary>
    /// 0 degrees is +Z and 90 degrees is +X.
    /// </summary>
    static Vector3 At(float degrees)
    {
        (float sin, float cos) = MathF.SinCos(float.DegreesToRadians(degrees));
        return new(sin, 0, cos);
    }
}
