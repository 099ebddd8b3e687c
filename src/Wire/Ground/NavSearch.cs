using System.Numerics;

namespace Ardo.Wire;

/// <summary>Finds the triangles through which a path leads from one point to another. The arrays are reused, so that a search allocates no memory.</summary>
sealed class NavSearch(NavSurface surface)
{
    /// <summary>
    /// Weight of the estimated remaining distance in the search. With this value instead of 1, the search visits a third fewer triangles, but the paths are
    /// about 1 % longer.
    /// </summary>
    const float Haste = 1.2f;

    readonly float[] m_cost = new float[surface.Count];
    readonly int[] m_from = new int[surface.Count], m_search = new int[surface.Count];
    readonly bool[] m_closed = new bool[surface.Count];
    readonly Vector3[] m_entry = new Vector3[surface.Count];
    readonly PriorityQueue<int, float> m_open = new();
    readonly List<int> m_way = [];
    int m_number;
    float m_longest;

    /// <summary>Returns the triangles from start to goal; null if there is no path, or if the path is much longer than <paramref name="longest"/>.</summary>
    public List<int>? Find(int start, int goal, Vector3 from, Vector3 to, float longest)
    {
        m_number++;
        m_longest = longest * Haste;
        m_open.Clear();
        Reach(start, -1, 0, from, to);
        while (m_open.TryDequeue(out int triangle, out _))
        {
            if (m_closed[triangle])
                continue;
            m_closed[triangle] = true;
            if (triangle == goal)
                return WayTo(goal);
            for (int side = 0; side < 3; side++)
            {
                int next = surface.Neighbors[triangle * 3 + side];
                if (next < 0 || (m_search[next] == m_number && m_closed[next]))
                    continue;
                Vector3 a = surface.Points[surface.Corners[triangle * 3 + side]], b = surface.Points[surface.Corners[triangle * 3 + (side + 1) % 3]];
                Vector3 entry = Crossing(a, b, m_entry[triangle], to);
                float cost = m_cost[triangle] + Vector3.Distance(m_entry[triangle], entry);
                if (m_search[next] != m_number || cost < m_cost[next])
                    Reach(next, triangle, cost, entry, to);
            }
        }
        return null;
    }

    /// <summary>Returns the point of an edge at which the shortest way between two points crosses it, seen from above.</summary>
    static Vector3 Crossing(Vector3 a, Vector3 b, Vector3 from, Vector3 to)
    {
        Vector2 side = NavSurface.Flat(b - a), start = NavSurface.Flat(from - a), goal = NavSurface.Flat(to - a);
        float near = MathF.Abs(NavSurface.Cross(side, start)), far = MathF.Abs(NavSurface.Cross(side, goal));
        float along = Vector2.Dot(side, Vector2.Lerp(start, goal, near / MathF.Max(near + far, 1e-9f)));
        return Vector3.Lerp(a, b, Math.Clamp(along / MathF.Max(side.LengthSquared(), 1e-9f), 0, 1));
    }

    void Reach(int triangle, int from, float cost, Vector3 entry, Vector3 to)
    {
        float ahead = Vector3.Distance(entry, to);
        if (cost + ahead > m_longest)
            return;
        (m_search[triangle], m_closed[triangle], m_from[triangle], m_cost[triangle], m_entry[triangle]) = (m_number, false, from, cost, entry);
        m_open.Enqueue(triangle, cost + ahead * Haste);
    }

    List<int> WayTo(int goal)
    {
        m_way.Clear();
        for (int triangle = goal; triangle >= 0; triangle = m_from[triangle])
            m_way.Add(triangle);
        m_way.Reverse();
        return m_way;
    }
}
