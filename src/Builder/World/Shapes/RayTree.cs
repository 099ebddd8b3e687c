/*
 * Finds where a ray meets the triangles of a mesh without testing all of them. The constructor
 * copies the triangles that cast shade into arrays, and Build sorts the index list "order" in
 * place and stores a tree of bounding boxes with its root at index 0. Hit walks this tree with a
 * stack of its own, lets Meets discard boxes and passes the triangles of the remaining leaves to
 * HitTriangle. After construction the fields are only read, so Shading can call Hit from parallel
 * loops.
 */
namespace Ardo.Builder.World;

/// <summary>A bounding volume hierarchy of triangles for ray tests, with which shade, shadows and lamplight are baked.</summary>
public sealed class RayTree
{
    struct Branch
    {
        public Vector3 Min;
        public Vector3 Max;
        public int Left;
        public int Right;
        /// <summary>
        /// Start and Count give a range in "order", through which a leaf finds its triangles in the
        /// arrays.
        /// </summary>
        public int Start;
        public int Count; // number of triangles in a leaf; 0 for an inner node
    }

    readonly Vector3[] corners;
    readonly Vector3[] edges1;
    readonly Vector3[] edges2;
    readonly int[] order;
    readonly List<Branch> building = [];
    readonly Branch[] branches;

    public RayTree(IReadOnlyList<Vertex> vertices)
    {
        var solid = new List<int>();
        for (int i = 0; i < vertices.Count; i += 3)
        {
            if (!vertices[i].CastsNoShade)
                solid.Add(i);
        }
        int count = solid.Count;
        corners = new Vector3[count];
        edges1 = new Vector3[count];
        edges2 = new Vector3[count];
        order = [.. Enumerable.Range(0, count)];
        var centers = new Vector3[count];
        for (int i = 0; i < count; i++)
        {
            corners[i] = vertices[solid[i]].Position;
            edges1[i] = vertices[solid[i] + 1].Position - corners[i];
            edges2[i] = vertices[solid[i] + 2].Position - corners[i];
            centers[i] = corners[i] + (edges1[i] + edges2[i]) / 3;
        }
        if (count > 0)
            Build(0, count, centers);
        branches = [.. building];
    }

    /// <summary>Builds a node: splits the triangles along the longest side of their bounding box until at most four are left.</summary>
    int Build(int start, int count, Vector3[] centers)
    {
        var branch = new Branch { Min = new(1e9f), Max = new(-1e9f), Start = start, Count = count };
        for (int i = start; i < start + count; i++)
        {
            int k = order[i];
            var (a, b, c) = (corners[k], corners[k] + edges1[k], corners[k] + edges2[k]);
            branch.Min = Vector3.Min(Vector3.Min(branch.Min, a), Vector3.Min(b, c));
            branch.Max = Vector3.Max(Vector3.Max(branch.Max, a), Vector3.Max(b, c));
        }
        int index = building.Count;
        // The node takes its index before its children do, which puts the root at 0, where Hit
        // starts.
        building.Add(branch);
        if (count <= 4)
            return index;
        var size = branch.Max - branch.Min;
        int axis = size.X > size.Y && size.X > size.Z ? 0 : size.Y > size.Z ? 1 : 2;
        // Sorting only this node's range leaves those of other branches intact. Halving by count
        // gives both children triangles even if all centres coincide: 5 become 2 and 3.
        Array.Sort(order, start, count, Comparer<int>.Create((x, y) => centers[x][axis].CompareTo(centers[y][axis])));
        int half = count / 2;
        branch.Left = Build(start, half, centers);
        branch.Right = Build(start + half, count - half, centers);
        branch.Count = 0;
        // Branch is a struct, so the list still holds the copy without children until it is
        // replaced here.
        building[index] = branch;
        return index;
    }

    /// <summary>Returns the distance to the nearest triangle, or with "any" to the first one that is found; -1 if the ray hits none.</summary>
    public float Hit(Vector3 from, Vector3 direction, float max, bool any = true)
    {
        if (branches.Length == 0)
            return -1;
        // Replaces components near zero, because an infinite inverse times a distance of 0 would
        // be NaN in the box test.
        static float Inverse(float x) => 1 / (MathF.Abs(x) < 1e-9f ? 1e-9f : x);
        var inverse = new Vector3(Inverse(direction.X), Inverse(direction.Y), Inverse(direction.Z));
        // Each level leaves at most one sibling waiting, and halving an int count ends after about
        // 30 levels, so 64 entries suffice.
        Span<int> stack = stackalloc int[64];
        int depth = 0;
        stack[depth++] = 0;
        float best = max;
        while (depth > 0)
        {
            ref readonly var branch = ref branches[stack[--depth]];
            if (!Meets(branch, from, inverse, best))
                continue;
            if (branch.Count == 0)
            {
                stack[depth++] = branch.Left;
                stack[depth++] = branch.Right;
                continue;
            }
            for (int i = branch.Start; i < branch.Start + branch.Count; i++)
            {
                float t = HitTriangle(order[i], from, direction);
                // The lower limit also rejects the -1 of a miss, and the surface on which a ray
                // starts.
                if (t <= 1e-4f || t >= best)
                    continue;
                best = t;
                if (any)
                    return t;
            }
        }
        return best < max ? best : -1;
    }

    /// <summary>
    /// Intersects the spans in which the ray lies between the box's planes on each axis. The box is
    /// met if the last entry comes no later than the first exit, or than the best hit so far.
    /// </summary>
    static bool Meets(in Branch box, Vector3 from, Vector3 inverse, float best)
    {
        var t0 = (box.Min - from) * inverse;
        var t1 = (box.Max - from) * inverse;
        var enter = Vector3.Min(t0, t1);
        var leave = Vector3.Max(t0, t1);
        return MathF.Max(MathF.Max(enter.X, enter.Y), MathF.Max(enter.Z, 0)) <= MathF.Min(MathF.Min(leave.X, leave.Y), MathF.Min(leave.Z, best));
    }

    /// <summary>
    /// Solves for the position (u, v) in the triangle and the distance along the ray. The distance
    /// is in lengths of "direction", so callers pass unit vectors. Triangles are hit from both
    /// sides, since only the size of "det" is checked.
    /// </summary>
    float HitTriangle(int k, Vector3 from, Vector3 direction)
    {
        var p = Vector3.Cross(direction, edges2[k]);
        float det = Vector3.Dot(edges1[k], p);
        if (MathF.Abs(det) < 1e-9f)
            return -1;
        var s = from - corners[k];
        float u = Vector3.Dot(s, p) / det;
        if (u < 0 || u > 1)
            return -1;
        var q = Vector3.Cross(s, edges1[k]);
        float v = Vector3.Dot(direction, q) / det;
        return v < 0 || u + v > 1 ? -1 : Vector3.Dot(edges2[k], q) / det;
    }

    /// <summary>Returns directions that are evenly distributed over a sphere.</summary>
    public static Vector3[] Directions(int count)
    {
        var directions = new Vector3[count];
        for (int i = 0; i < count; i++)
        {
            // Equal steps in height cut a sphere into bands of equal area. Four directions get the
            // heights .75, .25, -.25 and -.75.
            float z = 1 - 2 * (i + .5f) / count;
            float a = i * 2.399963f;
            float r = MathF.Sqrt(1 - z * z);
            directions[i] = new(r * MathF.Cos(a), z, r * MathF.Sin(a));
        }
        return directions;
    }
}
