namespace Ardo.World;

// The search for a path over the waypoints.
public sealed partial class MapWaypoints
{
    /// <summary>Paths up to this length, in metres, don't use waypoints.</summary>
    const float SHORT_WAY = 10;

    /// <summary>If the start is nearer than this to the second waypoint, in metres, the first one is left out.</summary>
    const float NEXT_REACH = 30;

    /// <summary>Initial capacity of the queue of a search.</summary>
    const int QUEUE_SIZE = 1024;

    /// <summary>Fills the route. It stays empty if the direct way over the ground is better.</summary>
    void SerchPath(Vector3 start, Vector3 dest)
    {
        if (TryStartWaypoints(start, dest) is not var (first, last)) return;
        if (first == last)
        {
            // A single waypoint is of no use if start and destination are on the same side of it.
            if (!IsAhead(first.Pos, start, dest)) AddEnableInfo(first);
        }
        else if (TryLinkWaypoint(first, dest) is { } next)
        {
            AddEnableInfo(first);
            AddEnableInfo(next);
            SerchWaypoint2(next, last);
            if (next != last && Vector3.Distance(start, next.Pos) < NEXT_REACH) m_listEnableInfo.RemoveAt(0);
            if (m_listEnableInfo.Count > 1) OptimizeWaypoint(m_listEnableInfo[0], m_listEnableInfo[1], start);
            if (m_listEnableInfo.Count > 1) OptimizeWaypoint(m_listEnableInfo[^1], m_listEnableInfo[^2], dest);
        }
        m_listSerchInfo.AddRange(m_listEnableInfo);
    }

    /// <summary>Returns the waypoints nearest to the start and to the destination; null if the way is short or there are no waypoints.</summary>
    (Info First, Info Last)? TryStartWaypoints(Vector3 start, Vector3 dest)
    {
        if (Vector3.Distance(start, dest) <= SHORT_WAY || GetNearWayPoint(start) is not { } first) return null;
        return (first, Vector3.Distance(first.Pos, dest) < first.SerchDist ? first : GetNearWayPoint(dest)!);
    }

    /// <summary>Returns the linked waypoint from which the rest of the way is shortest; null for none.</summary>
    Info? TryLinkWaypoint(Info from, Vector3 dest)
    {
        // The links are compared only up to a corner of the direct path, beyond which all ways are the same. That needs one long path search instead of one for
        // each link.
        Vector3[] way = NavMeshManager.findPath(from.Pos, dest) ?? [];
        Vector3 aim = way.FirstOrDefault(corner => Vector3.Distance(from.Pos, corner) > NEXT_REACH, dest);
        IEnumerable<Info> links = from.LinkWaypoints.Select(GetWaypointInfo).OfType<Info>();
        (Info? best, float least) = (null, float.MaxValue);
        foreach (Info link in links.OrderBy(link => (int)Vector3.Distance(link.Pos, dest)))
        {
            // No way is shorter than the straight line.
            if (Vector3.Distance(link.Pos, aim) >= least) continue;
            float cost = GetNavMeshCost(link.Pos, aim);
            if (cost < least) (best, least) = (link, cost);
        }
        return best;
    }

    /// <summary>Adds the shortest way over the waypoints to the route. Adds nothing if they aren't connected.</summary>
    void SerchWaypoint2(Info from, Info to)
    {
        Heap<Coordinate> open = new(QUEUE_SIZE, CompareCoordinatesDescending);
        open.enqueue(new(from.Id, 0));
        while (open.getCount() > 0 && !to.IsMarked)
        {
            Info point = m_dicWaypoint[open.getItem(1).ID];
            open.dequeue();
            if (point.IsMarked) continue;
            point.IsMarked = true;
            for (int i = 0; i < point.LinkWaypoints.Count; i++)
            {
                float cost = point.Dist + point.LinkWaypointDists[i];
                if (GetWaypointInfo(point.LinkWaypoints[i]) is not { } link || (link.LastID != -1 && cost >= link.Dist)) continue;
                (link.Dist, link.LastID) = (cost, point.Id);
                open.enqueue(new(link.Id, cost));
            }
        }
        Stack<Info> way = [];
        for (Info point = to; to.IsMarked && point != from; point = m_dicWaypoint[point.LastID]) way.Push(point);
        foreach (Info point in way) AddEnableInfo(point);
    }

    static int CompareCoordinatesDescending(Coordinate a, Coordinate b) => b.heuristic.CompareTo(a.heuristic);

    /// <summary>Adds a waypoint to the route, unless it is part of it already.</summary>
    void AddEnableInfo(Info point)
    {
        if (!m_listEnableInfo.Exists(step => step.Id == point.Id)) m_listEnableInfo.Add(new(point.Id, point.Dist));
    }

    /// <summary>
    /// Removes the first or last waypoint of the route if the start or destination of the path (<paramref name="place"/>) is already past it.
    /// </summary>
    void OptimizeWaypoint(SerchInfo first, SerchInfo second, Vector3 place)
    {
        Vector3 outer = m_dicWaypoint[first.Id].Pos, inner = m_dicWaypoint[second.Id].Pos;
        bool isOnTheWay = IsAhead(inner, place, outer) && Vector3.Distance(place, inner) < Vector3.Distance(outer, inner);
        if (isOnTheWay || !IsAhead(place, outer, inner)) m_listEnableInfo.Remove(first);
    }

    /// <summary>Whether two places lie less than 90 degrees apart, as seen from <paramref name="from"/>.</summary>
    static bool IsAhead(Vector3 from, Vector3 a, Vector3 b) => Vector3.Dot(SpaceMath.Normalize(a - from), SpaceMath.Normalize(b - from)) > 0;
}
