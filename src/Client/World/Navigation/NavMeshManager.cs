using Ardo.Assets;
using Ardo.Data;
using Ardo.Wire;

namespace Ardo.World;

/// <summary>The navigation mesh of the current zone. If a query fails, its <c>ref</c> parameter keeps its value.</summary>
public static class NavMeshManager
{
    const int MOST_POINTS = 256;

    static readonly Vector3[] m_path = new Vector3[MOST_POINTS];
    static NavMesh m_mesh = new();
    static float m_yOffset;

    static NavMeshManager() => App.Reset.Add(static () => (m_mesh, m_yOffset) = (new(), 0));

    /// <summary>Loads a navigation mesh. If that fails, all queries fail, and the mesh of the previous zone isn't used any more.</summary>
    public static bool LoadNavMesh(string world_name)
    {
        m_mesh = new();
        string path = $"bundle/navmesh/{world_name}";
        if (RuntimeObjectManager.Instance?.Load<DataAsset>(path) is not { } asset || !m_mesh.Load(asset.Bytes))
        {
            Debug.LogWarningFormat("{0} is not valid navmesh_data", path);
            return false;
        }
        InitYOffset();
        return true;
    }

    /// <summary>Reads from the zone's data how far its navigation mesh lies above the ground.</summary>
    public static void InitYOffset() => m_yOffset = (float)(DataManager.Instance.Access<Data.World>().ZoneMetaData?.Nav_mesh_y_offset ?? 0);

    public static bool getNearestPoint(Vector3 position, ref Vector3 nearest)
    {
        if (!m_mesh.Nearest(position, ref nearest)) return false;
        nearest.Y -= m_yOffset;
        return true;
    }

    /// <summary>Whether a straight move leaves the navigation mesh before its end. If it does, <paramref name="hit"/> is set to that point.</summary>
    public static bool GetRaycast(Vector3 start, Vector3 end, ref Vector3 hit) =>
        !SpaceMath.IsNear(start, end) && m_mesh.Cast(start, end, ref hit);

    /// <summary>Returns where a straight move ends: at the point on the ground nearest to its destination, or where it leaves the ground before that.</summary>
    public static Vector3 GetReachablePoint(Vector3 start, Vector3 dest, bool checkNearestPoint = true, bool checkRayCast = true)
    {
        if (checkNearestPoint) getNearestPoint(dest, ref dest);
        // A height of 0 means that the height isn't known.
        if (checkRayCast && GetRaycast(start, dest, ref dest) && dest.Y == 0) dest.Y = start.Y;
        return dest;
    }

    /// <summary>Returns the corners of the shortest path, with the start; null if there is no path.</summary>
    public static Vector3[]? findPath(Vector3 start, Vector3 end)
    {
        int count = m_mesh.Path(start, end, m_path);
        if (count == 0) return null;
        Vector3[] path = m_path[..count];
        foreach (ref Vector3 point in path.AsSpan()) point.Y -= m_yOffset;
        return path;
    }
}
