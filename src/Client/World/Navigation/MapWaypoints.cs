namespace Ardo.World;

/// <summary>The net of a zone's waypoints: the way that a walk takes over it, with a bit of free ground at both ends.</summary>
public sealed partial class MapWaypoints
{
    /// <summary>Waypoints that are measured before the nearest one is known.</summary>
    const int MOST_CANDIDATES = 3;

    readonly OrderedDictionary<int, Info> m_dicWaypoint = [];

    /// <summary>The route while it is put together, and that of the last search.</summary>
    readonly List<SerchInfo> m_listEnableInfo = [], m_listSerchInfo = [];

    /// <summary>A waypoint of a route, and the length of the route up to it.</summary>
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

    /// <summary>Forgets the last route; the net stays.</summary>
    public void Clear()
    {
        m_listEnableInfo.Clear();
        m_listSerchInfo.Clear();
    }

    /// <summary>The points to walk, without the start; none when the goal lies off the ground.</summary>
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
            // Only a link promises a straight way: a route that turned back has lost a waypoint in between.
            if (before?.LinkWaypoints.Contains(point.Id) == true) path.Add(point.Pos);
            else MakeNavMeshPoint(before?.Pos ?? start, point.Pos, bAddStart: false, path);
            before = point;
        }
        MakeNavMeshPoint(before?.Pos ?? start, dest, bAddStart: false, path);
        return path;
    }

    /// <summary>Adds the way over free ground, with its start if wished.</summary>
    public static void MakeNavMeshPoint(Vector3 start, Vector3 end, bool bAddStart, List<Vector3> listPath)
    {
        if (NavMeshManager.findPath(start, end) is { } path) listPath.AddRange(path.AsSpan(bAddStart ? 0 : 1));
    }

    /// <summary>The length of the walk between two places; the largest number when there is none.</summary>
    public static float GetNavMeshCost(Vector3 a, Vector3 b)
    {
        if (NavMeshManager.findPath(a, b) is not { } path) return float.MaxValue;
        float length = Vector3.Distance(path[^1], b);
        for (int i = 1; i < path.Length; i++) length += Vector3.Distance(path[i - 1], path[i]);
        return length;
    }

    public Info? GetNearWayPoint(Vector3 pos) => m_dicWaypoint.GetValueOrDefault(GetNearWayPointId(pos));

    /// <summary>−1 where there are none.</summary>
    public int GetNearWayPointId(Vector3 pos) => GetNearWaypoint(pos, m_dicWaypoint.Values);

    public Info? GetWaypointInfo(int id)
    {
        if (!m_dicWaypoint.TryGetValue(id, out Info? info)) Debug.Log("GetWaypointInfo  is null : " + id);
        return info;
    }

    /// <summary>The waypoint with the shortest walk, among those that lie nearest; one behind a wall only when all are.</summary>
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

    /// <summary>One waypoint. Links lead from it, not always back.</summary>
    public sealed class Info
    {
        public readonly List<int> LinkWaypoints = [];
        public readonly List<float> LinkWaypointDists = [];

        public int Id, Index;
        public Vector3 Pos;

        /// <summary>Metres within which a goal belongs to it.</summary>
        public float SerchDist;

        // What a search notes: from where it came, whether that is the best way, and how long it is.
        internal int LastID = -1;
        internal bool IsMarked;
        internal float Dist;
    }
}
