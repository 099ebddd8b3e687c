using System.Runtime.CompilerServices;

namespace Ardo.Engine;

/// <summary>A bounding volume hierarchy of a mesh's triangles, so that queries only check a few of them.</summary>
sealed class TriangleTree
{
    const int MostInLeaf = 4;

    static readonly ConditionalWeakTable<Mesh, TriangleTree> s_known = new();

    readonly int m_version;
    readonly Vector3[] m_corners; // Three corners per triangle. Build sorts the triangles by their position in the tree.
    readonly List<Branch> m_branches = [];

    TriangleTree(Mesh mesh)
    {
        m_version = mesh.Version;
        Vector3[] vertices = mesh.Vertices;
        m_corners = Array.ConvertAll(mesh.Triangles, corner => vertices[corner]);
        int[] order = [.. Enumerable.Range(0, m_corners.Length / 3)];
        Vector3[] centers = Array.ConvertAll(order, i => (Corner(i, 0) + Corner(i, 1) + Corner(i, 2)) / 3);
        if (order.Length > 0)
            Build(0, order.Length, order, centers);
        Vector3[] sorted = new Vector3[order.Length * 3];
        for (int i = 0; i < sorted.Length; i++)
            sorted[i] = Corner(order[i / 3], i % 3);
        m_corners = sorted;
    }

    public static TriangleTree Of(Mesh mesh)
    {
        if (!s_known.TryGetValue(mesh, out TriangleTree? tree) || tree.m_version != mesh.Version)
            s_known.AddOrUpdate(mesh, tree = new(mesh));
        return tree;
    }

    /// <summary>
    /// Whether a ray hits a front face nearer than <paramref name="distance"/>, which is then set to the hit's distance. Distances are multiples of the
    /// direction's length.
    /// </summary>
    public bool Meets(Vector3 origin, Vector3 direction, ref float distance)
    {
        if (m_branches.Count == 0)
            return false;
        Vector3 inverse = Vector3.One / direction;
        Span<int> stack = stackalloc int[64];
        int depth = 0;
        stack[depth++] = 0;
        bool found = false;
        while (depth > 0)
        {
            Branch branch = m_branches[stack[--depth]];
            if (!ShapeMath.Crosses(branch.Box, origin, inverse, distance))
                continue;
            if (branch.Count == 0)
            {
                stack[depth++] = branch.First;
                stack[depth++] = branch.Second;
                continue;
            }
            for (int i = branch.First; i < branch.First + branch.Count; i++)
                found |= MeetsTriangle(i, origin, direction, ref distance);
        }
        return found;
    }

    public Vector3 Closest(Vector3 point)
    {
        Vector3 best = new(float.PositiveInfinity);
        float bestSquare = float.PositiveInfinity;
        if (m_branches.Count == 0)
            return best;
        Span<int> stack = stackalloc int[64];
        int depth = 0;
        stack[depth++] = 0;
        while (depth > 0)
        {
            Branch branch = m_branches[stack[--depth]];
            if (Vector3.DistanceSquared(branch.Box.Closest(point), point) >= bestSquare)
                continue;
            if (branch.Count == 0)
            {
                bool firstNearer = Vector3.DistanceSquared(m_branches[branch.First].Box.Closest(point), point)
                    < Vector3.DistanceSquared(m_branches[branch.Second].Box.Closest(point), point);
                stack[depth++] = firstNearer ? branch.Second : branch.First;
                stack[depth++] = firstNearer ? branch.First : branch.Second;
                continue;
            }
            for (int i = branch.First; i < branch.First + branch.Count; i++)
            {
                Vector3 near = Triangle.Closest(m_corners[i * 3], m_corners[i * 3 + 1], m_corners[i * 3 + 2], point);
                float square = Vector3.DistanceSquared(near, point);
                if (square < bestSquare)
                    (best, bestSquare) = (near, square);
            }
        }
        return best;
    }

    bool MeetsTriangle(int i, Vector3 origin, Vector3 direction, ref float distance)
    {
        Vector3 a = m_corners[i * 3], ab = m_corners[i * 3 + 1] - a, ac = m_corners[i * 3 + 2] - a;
        Vector3 normal = Vector3.Cross(ab, ac);
        float facing = -Vector3.Dot(direction, normal);
        if (facing <= 1e-12f) // The ray hits the back of the triangle or runs along its plane.
            return false;
        Vector3 from = origin - a;
        float t = Vector3.Dot(from, normal) / facing;
        if (t < 0 || t > distance)
            return false;
        Vector3 turned = Vector3.Cross(direction, from);
        float u = -Vector3.Dot(ac, turned) / facing, v = Vector3.Dot(ab, turned) / facing;
        if (u < -1e-5f || v < -1e-5f || u + v > 1 + 1e-5f) // The tolerance makes neighbouring triangles overlap, so that no ray passes between them.
            return false;
        distance = t;
        return true;
    }

    Vector3 Corner(int triangle, int corner) => m_corners[triangle * 3 + corner];

    int Build(int first, int count, int[] order, Vector3[] centers)
    {
        Bounds box = Bounds.Empty, middle = Bounds.Empty;
        for (int i = first; i < first + count; i++)
        {
            for (int corner = 0; corner < 3; corner++)
                box.Include(Corner(order[i], corner));
            middle.Include(centers[order[i]]);
        }
        int place = m_branches.Count;
        m_branches.Add(new(box, first, 0, count));
        if (count <= MostInLeaf)
            return place;
        Vector3 size = middle.Size;
        int axis = size.X >= size.Y && size.X >= size.Z ? 0 : size.Y >= size.Z ? 1 : 2;
        Array.Sort(order, first, count, Comparer<int>.Create((a, b) => centers[a][axis].CompareTo(centers[b][axis])));
        int left = Build(first, count / 2, order, centers), right = Build(first + count / 2, count - count / 2, order, centers);
        m_branches[place] = new(box, left, right, 0);
        return place;
    }

    /// <summary>A node of the tree. If Count is above 0 it is a leaf with triangles from First on, otherwise First and Second are its child nodes.</summary>
    readonly record struct Branch(Bounds Box, int First, int Second, int Count);
}
