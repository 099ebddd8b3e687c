using System.Numerics;

namespace Ardo.Wire;

/// <summary>
/// The walkable surface of a zone. The client uses it for movement, and the server to check movement. It consists of triangles in a grid; paths are searched
/// with A* and then straightened. If a method fails, its output parameters stay unchanged.
/// </summary>
public sealed class NavMesh
{
    const float Reach = 4;

    readonly List<Vector3> m_corners = [];
    NavSurface? m_surface;
    NavSearch? m_search;

    /// <summary>Loads another surface. Returns false and keeps the present one if the data is invalid.</summary>
    public bool Load(ReadOnlySpan<byte> mesh)
    {
        if (NavSurface.Read(mesh) is not { } surface)
            return false;
        (m_surface, m_search) = (surface, null);
        return true;
    }

    /// <summary>
    /// Returns the height of the ground; null where nobody can stand. If there are several floors, the one nearest to <paramref name="near"/> counts.
    /// </summary>
    public double? HeightAt(double x, double z, double near) => m_surface?.HeightAt(x, z, near);

    /// <summary>Finds the nearest walkable point. It can be up to 4 metres away horizontally, and at any height.</summary>
    public bool Nearest(Vector3 p, ref Vector3 onMesh) => m_surface != null && m_surface.Nearest(p, Reach, ref onMesh) >= 0;

    /// <summary>
    /// Finds the shortest path and writes its corners, both ends included. Returns their number; 0 if there is no path, or more corners than fit.
    /// </summary>
    public int Path(Vector3 from, Vector3 to, Span<Vector3> points, float longest = float.PositiveInfinity)
    {
        if (m_surface == null)
            return 0;
        int start = m_surface.Nearest(from, Reach, ref from), goal = m_surface.Nearest(to, Reach, ref to);
        if (start < 0 || goal < 0)
            return 0;
        m_corners.Clear();
        if (PathFunnel.IsStraight(m_surface, start, from, to))
            m_corners.AddRange(from, to);
        else if ((m_search ??= new(m_surface)).Find(start, goal, from, to, longest) is { } way)
        {
            PathFunnel.Pull(m_surface, way, from, to, m_corners);
            PathFunnel.Skip(m_surface, m_corners);
        }
        if (m_corners.Count > points.Length)
            return 0;
        for (int i = 0; i < m_corners.Count; i++)
            points[i] = m_corners[i];
        return m_corners.Count;
    }

    /// <summary>Whether a straight line leaves the surface before its end. If it does, <paramref name="stop"/> is the point at which it leaves.</summary>
    public bool Cast(Vector3 from, Vector3 to, ref Vector3 stop)
    {
        if (m_surface == null)
            return false;
        Vector3 start = from;
        int triangle = m_surface.Nearest(from, Reach, ref start);
        if (triangle < 0)
            return false;
        if (m_surface.Walk(triangle, start, to, out Vector3 end))
            return false;
        stop = end;
        return true;
    }
}
