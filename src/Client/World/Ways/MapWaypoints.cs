namespace Ardo.World;

/// <summary>The net of a zone's waypoints: the way that a walk takes over it, with a bit of free ground at both ends.</summary>
public sealed partial class MapWaypoints
{
    /// <summary>Nobody looks for a waypoint on a shorter way.</summary>
    const float SHORT_WAY = 10;

    /// <summary>A first waypoint so near to the second one's reach is left out.</summary>
    const float NEXT_REACH = 30;

    /// <summary>Waypoints that are measured before the nearest one is known.</summary>
    const int MOST_CANDIDATES = 3;

    readonly OrderedDictionary<int, Info> m_dicWaypoint = [];
    readonly List<Info> m_listSerchInfo = [];

    /// <summary>One waypoint. Links lead from it, not always back.</summary>
    public sealed record Info(int Id, Vector3 Pos, float SerchDist, List<int> LinkWaypoints);

    public void InitWaypoint()
    {
        Clear();
        MapAttributeHandler.Instance?.UpdateWaypointInfo(m_dicWaypoint);
    }

    public void Clear()
    {
        m_dicWaypoint.Clear();
        m_listSerchInfo.Clear();
    }

    /// <summary>The points to walk, without the start; none when the goal lies off the ground.</summary>
    public List<Vector3>? MakePath(Vector3 start, Vector3 dest)
    {
        Vector3 nearest = dest;
        if (!NavMeshManager.getNearestPoint(dest, ref nearest)) return null;
        SerchPath(start, dest);
        List<Vector3> path = [];
        if (m_listSerchInfo.Count == 0)
        {
            MakeNavMeshPoint(start, dest, bAddStart: false, path);
            return path;
        }
        MakeNavMeshPoint(start, m_listSerchInfo[0].Pos, bAddStart: false, path);
        path.AddRange(m_listSerchInfo.Skip(1).Select(point => point.Pos));
        MakeNavMeshPoint(m_listSerchInfo[^1].Pos, dest, bAddStart: false, path);
        return path;
    }

    /// <summary>Adds the way over free ground, with its start if wished.</summary>
    public static void MakeNavMeshPoint(Vector3 start, Vector3 end, bool bAddStart, List<Vector3> listPath)
    {
        if (NavMeshManager.findPath(start, end) is { } path) listPath.AddRange(path.Skip(bAddStart ? 0 : 1));
    }

    /// <summary>The waypoint with the shortest walk, among those that lie nearest.</summary>
    public Info? GetNearWayPoint(Vector3 pos)
    {
        (Info? best, float length) = (null, float.PositiveInfinity);
        foreach (Info point in m_dicWaypoint.Values.OrderBy(point => Vector3.DistanceSquared(point.Pos, pos)).Take(MOST_CANDIDATES))
        {
            if (length <= Vector3.Distance(point.Pos, pos)) break;
            float walk = GetNavMeshCost(pos, point.Pos);
            if (best is null || walk < length) (best, length) = (point, walk);
        }
        return best;
    }

    /// <summary>The length of the walk between two places; endless when there is none.</summary>
    public static float GetNavMeshCost(Vector3 a, Vector3 b)
    {
        if (NavMeshManager.findPath(a, b) is not { } path) return float.PositiveInfinity;
        float length = Vector3.Distance(path[^1], b);
        for (int i = 1; i < path.Length; i++) length += Vector3.Distance(path[i - 1], path[i]);
        return length;
    }
}
