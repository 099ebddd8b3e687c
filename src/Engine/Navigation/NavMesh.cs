/*
 * Answers questions about the surface that Load has put in place; before that, each of them fails.
 * Path moves both ends onto the surface, tries the straight line, and only otherwise searches for
 * triangles, pulls the corners tight and passes them through Skip. The search and the corner list
 * are reused, so calls of Path on one instance must not overlap.
 */
namespace Ardo.Engine;

/// <summary>A walkable surface of triangles: found by a grid, searched by A*, corners pulled straight.</summary>
public sealed class NavMesh : INavMesh
{
    const float Reach = 4;

    readonly List<Vector3> m_corners = [];
    NavSurface? m_surface;
    NavSearch? m_search;

    public bool Load(byte[] mesh)
    {
        // Surface and search are replaced together, because the search's arrays are sized for its
        // surface.
        if (NavSurface.Read(mesh) is not { } surface)
            return false;
        (m_surface, m_search) = (surface, new(surface));
        return true;
    }

    public bool Nearest(Vector3 p, ref Vector3 onMesh) => m_surface != null && m_surface.Nearest(p, Reach, ref onMesh) >= 0;

    public int Path(Vector3 from, Vector3 to, Span<Vector3> points)
    {
        if (m_surface == null || m_search == null)
            return 0;
        int start = m_surface.Nearest(from, Reach, ref from), goal = m_surface.Nearest(to, Reach, ref to);
        if (start < 0 || goal < 0)
            return 0;
        // Stays empty when Find returns null, so that the count returned below is 0.
        m_corners.Clear();
        if (Corners.IsStraight(m_surface, start, from, to))
            m_corners.AddRange(from, to);
        else if (m_search.Find(start, goal, from, to) is { } way)
        {
            Corners.Pull(m_surface, way, from, to, m_corners);
            Corners.Skip(m_surface, m_corners);
        }
        if (m_corners.Count > points.Length)
            return 0;
        for (int i = 0; i < m_corners.Count; i++)
            points[i] = m_corners[i];
        return m_corners.Count;
    }

    public bool Cast(Vector3 from, Vector3 to, ref Vector3 stop)
    {
        if (m_surface == null)
            return false;
        // Nearest writes to this copy, so stop changes only when Walk ends early.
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
