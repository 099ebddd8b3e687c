namespace Ardo.Engine;

/// <summary>Finds the triangles between two places. What it needs stands ready, so that a search allocates nothing.</summary>
sealed class NavSearch(NavSurface surface)
{
    /// <summary>How much more the way ahead counts than that behind: a third less to look at, for ways a hundredth longer.</summary>
    const float Haste = 1.2f;

    readonly float[] _cost = new float[surface.Count];
    readonly int[] _from = new int[surface.Count], _search = new int[surface.Count];
    readonly bool[] _closed = new bool[surface.Count];
    readonly Vector3[] _entry = new Vector3[surface.Count];
    readonly PriorityQueue<int, float> _open = new();
    readonly List<int> _way = [];
    int _number;

    /// <summary>From the first triangle to the last, or null when they do not hang together.</summary>
    public List<int>? Find(int start, int goal, Vector3 from, Vector3 to)
    {
        _number++;
        _open.Clear();
        Reach(start, -1, 0, from, to);
        while (_open.TryDequeue(out int triangle, out _))
        {
            if (_closed[triangle])
                continue;
            _closed[triangle] = true;
            if (triangle == goal)
                return WayTo(goal);
            for (int side = 0; side < 3; side++)
            {
                int next = surface.Neighbors[triangle * 3 + side];
                if (next < 0 || (_search[next] == _number && _closed[next]))
                    continue;
                Vector3 a = surface.Points[surface.Corners[triangle * 3 + side]], b = surface.Points[surface.Corners[triangle * 3 + (side + 1) % 3]];
                Vector3 entry = Crossing(a, b, _entry[triangle], to);
                float cost = _cost[triangle] + Vector3.Distance(_entry[triangle], entry);
                if (_search[next] != _number || cost < _cost[next])
                    Reach(next, triangle, cost, entry, to);
            }
        }
        return null;
    }

    /// <summary>The point of a side over which the way between two places is shortest, seen from above.</summary>
    static Vector3 Crossing(Vector3 a, Vector3 b, Vector3 from, Vector3 to)
    {
        Vector2 side = NavSurface.Flat(b - a), start = NavSurface.Flat(from - a), goal = NavSurface.Flat(to - a);
        float near = MathF.Abs(NavSurface.Cross(side, start)), far = MathF.Abs(NavSurface.Cross(side, goal));
        float along = Vector2.Dot(side, Vector2.Lerp(start, goal, near / MathF.Max(near + far, 1e-9f)));
        return Vector3.Lerp(a, b, Math.Clamp(along / MathF.Max(side.LengthSquared(), 1e-9f), 0, 1));
    }

    void Reach(int triangle, int from, float cost, Vector3 entry, Vector3 to)
    {
        (_search[triangle], _closed[triangle], _from[triangle], _cost[triangle], _entry[triangle]) = (_number, false, from, cost, entry);
        _open.Enqueue(triangle, cost + Vector3.Distance(entry, to) * Haste);
    }

    List<int> WayTo(int goal)
    {
        _way.Clear();
        for (int triangle = goal; triangle >= 0; triangle = _from[triangle])
            _way.Add(triangle);
        _way.Reverse();
        return _way;
    }
}
