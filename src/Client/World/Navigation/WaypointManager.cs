namespace Ardo.World;

/// <summary>Finds ways through the zone: far ones along its waypoints, near ones straight over the ground.</summary>
public sealed class WaypointManager : Singleton<WaypointManager>, IDestroyable
{
    /// <summary>Metres within which one walks to something itself, and not to the waypoint near it.</summary>
    const float NEAR = 15;

    MapWaypoints m_mapWaypoint = new();

    /// <summary>The points to walk, without the start; none when the goal can't be reached.</summary>
    public List<Vector3>? MakePath(Vector3 start, Vector3 dest) => m_mapWaypoint.MakePath(start, dest);

    public List<Vector3>? MakePath(Node obj, Vector3 dest) => MakePath(obj.Position, dest);

    public static List<Vector3> GetNavMeshPoint(Vector3 start, Vector3 end, bool bAddStart)
    {
        List<Vector3> path = [];
        MapWaypoints.MakeNavMeshPoint(start, end, bAddStart, path);
        return path;
    }

    /// <summary>The zero vector where there are none.</summary>
    public Vector3 GetNearWayPoint(Vector3 position) => m_mapWaypoint.GetNearWayPoint(position)?.Pos ?? default;

    /// <summary>−1 where there are none.</summary>
    public int GetNearWayPointIndex(Vector3 position) => m_mapWaypoint.GetNearWayPointId(position);

    /// <summary>Where to stand to reach something of this radius.</summary>
    public Vector3 GetDestPosition(Vector3 src, Vector3 dest, float radius)
    {
        if (Vector3.DistanceSquared(src, dest) < NEAR * NEAR)
        {
            Vector3 place = (dest + SpaceMath.Normalize(src - dest) * (radius - 1)) with { Y = dest.Y };
            if (NavMeshManager.getNearestPoint(place, ref place)) return place;
        }
        return GetNearWayPoint(dest);
    }

    /// <summary>Takes the waypoints of the present map.</summary>
    public void ResetWayInfo()
    {
        m_mapWaypoint.Clear();
        m_mapWaypoint.InitWaypoint();
    }

    public void Destroy() => m_mapWaypoint = new();
}
