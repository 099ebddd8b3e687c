using System.Buffers.Binary;
using Ardo.Wire;

namespace Ardo.Builder.World;

/// <summary>
/// The navigation mesh: triangles on which players can walk. They are large on even, free ground and small around obstacles, and include only what can be
/// reached from the start.
/// </summary>
public sealed class WalkMesh
{
    /// <summary>Radius of a character in metres, with a small margin.</summary>
    public const float Body = .32f;

    const int PerMetre = 2;
    const int LargestPatch = 8;
    const float Unevenness = .07f;

    readonly Terrain terrain;
    readonly int side; // number of grid points along each side
    readonly float[] free; // positive where a character fits
    readonly float[] heights;
    readonly AdaptiveGrid adaptiveGrid;
    readonly Dictionary<(int Point, int Kind), int> known = [];
    readonly List<Vector3> points = [];
    readonly NavMesh surface = new();
    List<int> triangles = [];

    public WalkMesh(Terrain terrain, WalkClearance walkClearance, Vector3 start)
    {
        this.terrain = terrain;
        side = terrain.Size * PerMetre + 1;
        free = new float[side * side];
        heights = new float[side * side];
        Parallel.For(0, free.Length, i =>
        {
            var p = Place(i);
            free[i] = walkClearance.Clear(p.X, p.Y) - Body;
            heights[i] = terrain.FeetHeight(p.X, p.Y);
        });
        // The outermost patches are left out, since they are the edge of the place.
        adaptiveGrid = new(side - 1, LargestPatch, LargestPatch, IsEven, corners => corners.Any(c => free[c] > 0));
        foreach (var patch in adaptiveGrid.Patches)
            Fill(patch);
        KeepReached(start);
        surface.Load(ToBytes());
    }

    public int Triangles => triangles.Count / 3;

    /// <summary>Returns the height of the navigation mesh at a position, or null if players can't walk there.</summary>
    public float? HeightAt(float x, float z) => (float?)surface.HeightAt(x, z, 0);

    /// <summary>
    /// Returns the mesh in the game's format: "NAV1", the numbers of points and triangles, the points, and three point indices for each triangle.
    /// </summary>
    public byte[] ToBytes()
    {
        var bytes = new byte[12 + 12 * points.Count + 4 * triangles.Count];
        "NAV1"u8.CopyTo(bytes);
        int at = 4;
        void Int(int value) => BinaryPrimitives.WriteInt32LittleEndian(bytes.AsSpan((at += 4) - 4), value);
        void Float(float value) => BinaryPrimitives.WriteSingleLittleEndian(bytes.AsSpan((at += 4) - 4), value);
        Int(points.Count);
        Int(Triangles);
        foreach (var p in points)
        {
            Float(p.X);
            Float(p.Y);
            Float(p.Z);
        }
        triangles.ForEach(Int);
        return bytes;
    }

    Vector2 Place(int point) => new Vector2(point % side, point / side) / PerMetre - new Vector2(terrain.Size / 2);

    bool IsEven(GridPatch patch, int[] c)
    {
        for (int z = 0; z <= patch.Size; z++)
        {
            for (int x = 0; x <= patch.Size; x++)
            {
                int here = c[0] + z * side + x;
                var (u, v) = (x / (float)patch.Size, z / (float)patch.Size);
                float plain = Lerp(Lerp(heights[c[0]], heights[c[1]], u), Lerp(heights[c[3]], heights[c[2]], u), v);
                if (free[here] <= 0 || MathF.Abs(heights[here] - plain) > Unevenness)
                    return false;
            }
        }
        return true;
    }

    void Fill(GridPatch patch)
    {
        if (patch.Size == 1)
        {
            var around = Cut(adaptiveGrid.Corners(patch));
            for (int i = 1; i + 1 < around.Count; i++)
                triangles.AddRange([around[0], around[i], around[i + 1]]);
            return;
        }
        foreach (var (a, b, c) in adaptiveGrid.Triangles(patch))
            triangles.AddRange([Corner(a), Corner(b), Corner(c)]);
    }

    /// <summary>Returns the walkable part of a small patch, cut off where a character no longer fits.</summary>
    List<int> Cut(int[] corners)
    {
        var around = new List<int>();
        for (int k = 0; k < 4; k++)
        {
            var (a, b) = (corners[k], corners[(k + 1) % 4]);
            if (free[a] > 0)
                around.Add(Corner(a));
            if (free[a] > 0 != free[b] > 0)
                around.Add(Between(Math.Min(a, b), Math.Max(a, b)));
        }
        return around;
    }

    int Corner(int point) => Point((point, 0), Place(point));

    int Between(int a, int b) =>
        Point((a, b - a), Vector2.Lerp(Place(a), Place(b), Math.Clamp(free[a] / (free[a] - free[b]), .05f, .95f)));

    int Point((int, int) key, Vector2 place)
    {
        if (!known.TryGetValue(key, out int number))
        {
            known[key] = number = points.Count;
            points.Add(new(place.X, terrain.FeetHeight(place.X, place.Y), place.Y));
        }
        return number;
    }

    /// <summary>Removes the triangles that can't be reached from the start.</summary>
    void KeepReached(Vector3 start)
    {
        var sides = new Dictionary<(int, int), List<int>>();
        IEnumerable<(int, int)> SidesOf(int t) =>
            Enumerable.Range(0, 3).Select(k => (triangles[t * 3 + k], triangles[t * 3 + (k + 1) % 3]))
                .Select(s => s.Item1 < s.Item2 ? s : (s.Item2, s.Item1));
        for (int t = 0; t < Triangles; t++)
        {
            foreach (var s in SidesOf(t))
            {
                if (!sides.TryGetValue(s, out var both))
                    sides[s] = both = [];
                both.Add(t);
            }
        }
        Vector3 Center(int t) => (points[triangles[t * 3]] + points[triangles[t * 3 + 1]] + points[triangles[t * 3 + 2]]) / 3;
        int first = Enumerable.Range(0, Triangles).MinBy(t => Vector3.DistanceSquared(start, Center(t)));
        var reached = new HashSet<int> { first };
        var open = new Stack<int>([first]);
        while (open.TryPop(out int t))
        {
            foreach (int next in SidesOf(t).SelectMany(s => sides[s]).Where(reached.Add))
                open.Push(next);
        }

        Vector3[] all = [.. points];
        var numbers = new Dictionary<int, int>();
        points.Clear();
        triangles = [.. reached.Order().SelectMany(t => triangles.GetRange(t * 3, 3)).Select(old =>
        {
            if (!numbers.TryGetValue(old, out int number))
            {
                numbers[old] = number = points.Count;
                points.Add(all[old]);
            }
            return number;
        })];
    }
}
