namespace Ardo.Engine;

/// <summary>A walkable surface of triangles: found by a grid, searched by A*, corners pulled straight.</summary>
public sealed class NavMesh : INavMesh
{
    const float Reach = 4;

    readonly List<Vector3> _corners = [];
    NavSurface? _surface;
    NavSearch? _search;

    public bool Load(byte[] mesh)
    {
        if (NavSurface.Read(mesh) is not { } surface)
            return false;
        (_surface, _search) = (surface, new(surface));
        return true;
    }

    public bool Nearest(Vector3 p, ref Vector3 onMesh) => _surface != null && _surface.Nearest(p, Reach, ref onMesh) >= 0;

    public int Path(Vector3 from, Vector3 to, Span<Vector3> points)
    {
        if (_surface == null || _search == null)
            return 0;
        int start = _surface.Nearest(from, Reach, ref from), goal = _surface.Nearest(to, Reach, ref to);
        if (start < 0 || goal < 0)
            return 0;
        _corners.Clear();
        if (Corners.IsStraight(_surface, start, from, to))
            _corners.AddRange(from, to);
        else if (_search.Find(start, goal, from, to) is { } way)
        {
            Corners.Pull(_surface, way, from, to, _corners);
            Corners.Skip(_surface, _corners);
        }
        if (_corners.Count > points.Length)
            return 0;
        for (int i = 0; i < _corners.Count; i++)
            points[i] = _corners[i];
        return _corners.Count;
    }

    public bool Cast(Vector3 from, Vector3 to, ref Vector3 stop)
    {
        if (_surface == null)
            return false;
        Vector3 start = from;
        int triangle = _surface.Nearest(from, Reach, ref start);
        if (triangle < 0)
            return false;
        if (_surface.Walk(triangle, start, to, out Vector3 end))
            return false;
        stop = end;
        return true;
    }
}
