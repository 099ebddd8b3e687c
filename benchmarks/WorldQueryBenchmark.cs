/*
 * Builds a ground with holes and 400 units from one seeded random generator, so each run gets the
 * same scene as long as the order of the draws stays the same. The first part moves the units and
 * queries the physics around them. The second part hands the same points and triangles to a
 * NavMesh as a file in memory, and times a long and a short path on it.
 */
using Ardo.Wire;

namespace Ardo.Benchmarks;

/// <summary>Measures ray casts, overlap tests and path-finding in a zone of 100 × 100 squares with 400 moving units.</summary>
sealed class WorldQueryBenchmark : Benchmark
{
    const int Side = 100;
    const float Step = 4;

    public override void Run()
    {
        App.Forget();
        Random random = new(1);
        (Vector3[] points, int[] triangles) = Ground(random);
        new Node("ground") { Layer = Layers.Index("Background_Terrain") }.Add<MeshCollider>().Mesh = new() { Vertices = points, Triangles = triangles };
        Node[] units = new Node[400];
        for (int i = 0; i < units.Length; i++)
        {
            units[i] = new($"unit {i}") { Layer = Layers.Index("Monster"), LocalPosition = Place(random) };
            units[i].Add<CapsuleCollider>();
        }
        int ground = Layers.Mask("Background_Terrain"), monsters = Layers.Mask("Monster");
        Tell("400 units move and each looks around itself and at its ground", Median(() =>
        {
            // All units move before the first one looks around, so that each query sees the whole
            // crowd in its new place.
            foreach (Node unit in units)
                unit.LocalPosition += new Vector3(0.05f, 0, 0.02f);
            foreach (Node unit in units)
            {
                Physics.InSphere(unit.Position, 3, monsters);
                // The ray starts 50 above the unit and is 100 long. It therefore reaches the
                // ground, whose height is between 0 and 1, for units at height 1, unless there is
                // a hole.
                Physics.Cast(new(unit.Position + new Vector3(0, 50, 0), -Vector3.UnitY), 100, ground, out _);
            }
        }, 100), "ms", 4);

        NavMesh mesh = new();
        mesh.Load(File(points, triangles));
        Vector3[] way = new Vector3[256];
        int corners = 0;
        Tell("a path from corner to corner", Median(() => corners = mesh.Path(new(1, 0, 1), new(Side * Step - 1, 0, Side * Step - 1), way), 100), "ms", 5);
        Tell("its corners", corners, "points");
        // The ends are 30 and 25 apart along the two axes, which is about 39 in a straight line.
        Tell("a path of 40 m", Median(() => mesh.Path(new(100, 0, 100), new(130, 0, 125), way)), "ms", 0.5);
        App.Loop.End();
    }

    static Vector3 Place(Random random) => new(random.NextSingle() * Side * Step, 1, random.NextSingle() * Side * Step);

    // Returns a mesh of the ground with holes: about one square in six is missing, as if a rock or a house stood there.
    static (Vector3[] Points, int[] Triangles) Ground(Random random)
    {
        Vector3[] points = new Vector3[(Side + 1) * (Side + 1)];
        // Points lie row by row with 101 in each: index 102 is x = 1, z = 1, and so stands at (4,
        // height, 4).
        for (int i = 0; i < points.Length; i++)
            points[i] = new(i % (Side + 1) * Step, random.NextSingle(), i / (Side + 1) * Step);
        List<int> triangles = [];
        for (int z = 0; z < Side; z++)
            for (int x = 0; x < Side; x++)
            {
                // Corner a is the square's own point and b the one in the next row. Square x = 1,
                // z = 0 has a = 1 and b = 102, and gives the triangles 1, 102, 103 and 1, 103, 2.
                int a = z * (Side + 1) + x, b = a + Side + 1;
                // The first and the last square, with the sums 0 and 198, are always kept, because
                // the long path starts and ends on them.
                if (random.Next(6) > 0 || x + z is 0 or (Side * 2) - 2)
                    triangles.AddRange([a, b, b + 1, a, b + 1, a + 1]);
            }
        return (points, [.. triangles]);
    }

    /// <summary>
    /// The layout is a mark of four bytes, the number of points, the number of triangles (not of
    /// indices), then the raw points and indices in the machine's byte order.
    /// </summary>
    static byte[] File(Vector3[] points, int[] triangles) =>
    [
        .. "NAV1"u8, .. BitConverter.GetBytes(points.Length), .. BitConverter.GetBytes(triangles.Length / 3),
        .. System.Runtime.InteropServices.MemoryMarshal.AsBytes(points.AsSpan()), .. System.Runtime.InteropServices.MemoryMarshal.AsBytes(triangles.AsSpan()),
    ];
}
