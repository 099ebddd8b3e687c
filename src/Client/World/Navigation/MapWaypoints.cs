namespace Ardo.World;

/// <summary>The waypoints of a zone and the links between them. Paths lead over them, with a way over free ground at both ends.</summary>
public sealed partial class MapWaypoints
{
    /// <summary>How many waypoints are compared by their walking distance to find the nearest one.</summary>
    const int MOST_CANDIDATES = 3;

    readonly OrderedDictionary<int, Info> m_dicWaypoint = [];

    /// <summary>The route that is being built, and the result of the last search.</summary>
    readonly List<SerchInfo> m_listEnableInfo = [], m_listSerchInfo = [];

    /// <summary>A waypoint of a route, and the route's length up to it in metres.</summary>
    public readonly record struct SerchInfo(int Id, float Cost);

    public void InitWaypoint()
    {
        m_dicWaypoint.Clear();
        MapAttributeHandler.Instance?.UpdateWaypointInfo(m_dicWaypoint);
        foreach (Info point in m_dicWaypoint.Values)
            foreach (int link in point.LinkWaypoints)
                point.LinkWaypointDists.Add(
                    m_dicWaypoint.TryGetValue(link, out Info? to) ? Vector3.Distance(point.Pos, to.Pos) : float.MaxValue);
    }

    /// <summary>Clears the last route. The waypoints stay.</summary>
    public void Clear()
    {
        m_listEnableInfo.Clear();
        m_listSerchInfo.Clear();
    }

    /// <summary>Returns the points of the path without the start; null if the destination isn't on the ground.</summary>
    public List<Vector3>? MakePath(Vector3 start, Vector3 dest)
    {
        Clear();
        if (m_dicWaypoint.Count == 0) InitWaypoint();
        foreach (Info point in m_dicWaypoint.Values) (point.LastID, point.IsMarked, point.Dist) = (-1, false, 0);
        Vector3 nearest = dest;
        if (!NavMeshManager.getNearestPoint(dest, ref nearest)) return null;
        SerchPath(start, dest);
        List<Vector3> path = [];
        Info? before = null;
        foreach (SerchInfo step in m_listSerchInfo)
        {
            Info point = m_dicWaypoint[step.Id];
            // Only linked waypoints can be walked in a straight line. If a waypoint between these two has been removed from the route, they aren't linked.
            if (before?.LinkWaypoints.Contains(point.Id) == true) path.Add(point.Pos);
            else MakeNavMeshPoint(before?.Pos ?? start, point.Pos, bAddStart: false, path);
            before = point;
        }
        MakeNavMeshPoint(before?.Pos ?? start, dest, bAddStart: false, path);
        return path;
    }

    /// <summary>Adds the path over free ground to a list, with or without its start.</summary>
    public static void MakeNavMeshPoint(Vector3 start, Vector3 end, bool bAddStart, List<Vector3> listPath)
    {
        if (NavMeshManager.findPath(start, end) is { } path) listPath.AddRange(path.AsSpan(bAddStart ? 0 : 1));
    }

    /// <summary>Returns the walking distance in metres between two places; <see cref="float.MaxValue"/> if there is no path.</summary>
    public static float GetNavMeshCost(Vector3 a, Vector3 b)
    {
        if (NavMeshManager.findPath(a, b) is not { } path) return float.MaxValue;
        float length = Vector3.Distance(path[^1], b);
        for (int i = 1; i < path.Length; i++) length += Vector3.Distance(path[i - 1], path[i]);
        return length;
    }

    /// <summary>Returns the position of the nearest waypoint, even if it doesn't belong to a path; the zero vector if there are none.</summary>
    public static Vector3 GetNearPlace(Vector3 pos)
    {
        List<Info> all = [.. (MapAttributeHandler.Instance?.GetMapWaypointInfoIter() ?? []).Select(point => new Info { Id = point.Id, Pos = point.Pos })];
        int nearest = GetNearWaypoint(pos, all);
        return all.Find(point => point.Id == nearest)?.Pos ?? default;
    }

    public Info? GetNearWayPoint(Vector3 pos) => m_dicWaypoint.GetValueOrDefault(GetNearWayPointId(pos));

    /// <summary>Returns the id of the nearest waypoint; −1 if there are none.</summary>
    public int GetNearWayPointId(Vector3 pos) => GetNearWaypoint(pos, m_dicWaypoint.Values);

    public Info? GetWaypointInfo(int id)
    {
        if (!m_dicWaypoint.TryGetValue(id, out Info? info)) Debug.Log("GetWaypointInfo  is null : " + id);
        return info;
    }

    /// <summary>Returns the id of the waypoint with the shortest walking distance, among the few that are nearest in a straight line; −1 for none.</summary>
    static int GetNearWaypoint(Vector3 pos, IEnumerable<Info> candidates)
    {
        (int best, float length) = (-1, float.PositiveInfinity);
        foreach (Info point in candidates.OrderBy(point => MathF.Floor(Vector3.DistanceSquared(point.Pos, pos))).Take(MOST_CANDIDATES))
        {
            if (length <= Vector3.Distance(point.Pos, pos)) break;
            float walk = GetNavMeshCost(pos, point.Pos);
            if (walk < length) (best, length) = (point.Id, walk);
        }
        return best;
    }

    /// <summary>A waypoint. Its links may lead in only one direction.</summary>
    public sealed class Info
    {
        public readonly List<int> LinkWaypoints = [];
        public readonly List<float> LinkWaypointDists = [];

        public int Id, Index;
        public Vector3 Pos;

        /// <summary>Distance in metres within which a destination belongs to this waypoint.</summary>
        public float SerchDist;

        // The state of a search: the previous waypoint, whether the best way to this one has been found, and its length.
        internal int LastID = -1;
        internal bool IsMarked;
        internal float Dist;
    }
}
