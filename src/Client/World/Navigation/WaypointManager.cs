namespace Ardo.World;

/// <summary>Finds paths through the zone: over waypoints for long distances, directly over the ground for short ones.</summary>
public sealed class WaypointManager : Singleton<WaypointManager>, IDestroyable
{
    /// <summary>Distance in metres within which the path leads to the object itself instead of the nearest waypoint.</summary>
    const float NEAR = 15;

    MapWaypoints m_mapWaypoint = new();

    /// <summary>Returns the points of the path without the start; null if the destination can't be reached.</summary>
    public List<Vector3>? MakePath(Vector3 start, Vector3 dest) => m_mapWaypoint.MakePath(start, dest);

    public List<Vector3>? MakePath(Node obj, Vector3 dest) => MakePath(obj.Position, dest);

    public static List<Vector3> GetNavMeshPoint(Vector3 start, Vector3 end, bool bAddStart)
    {
        List<Vector3> path = [];
        MapWaypoints.MakeNavMeshPoint(start, end, bAddStart, path);
        return path;
    }

    /// <summary>Returns the position of the nearest waypoint; the zero vector if there are none.</summary>
    public Vector3 GetNearWayPoint(Vector3 position) => m_mapWaypoint.GetNearWayPoint(position)?.Pos ?? default;

    /// <summary>Returns the id of the nearest waypoint; −1 if there are none.</summary>
    public int GetNearWayPointIndex(Vector3 position) => m_mapWaypoint.GetNearWayPointId(position);

    /// <summary>Returns where to walk to reach an object of this radius: a place beside it if it is near, else the waypoint nearest to it.</summary>
    public Vector3 GetDestPosition(Vector3 src, Vector3 dest, float radius)
    {
        if (Vector3.DistanceSquared(src, dest) < NEAR * NEAR)
        {
            Vector3 place = (dest + SpaceMath.Normalize(src - dest) * (radius - 1)) with { Y = dest.Y };
            if (NavMeshManager.getNearestPoint(place, ref place)) return place;
        }
        return GetNearWayPoint(dest);
    }

    /// <summary>Loads the waypoints of the current map.</summary>
    public void ResetWayInfo()
    {
        m_mapWaypoint.Clear();
        m_mapWaypoint.InitWaypoint();
    }

    public void Destroy() => m_mapWaypoint = new();
}
