namespace Ardo.World;

// The search for a way from waypoint to waypoint.
public sealed partial class MapWaypoints
{
    /// <summary>Nobody looks for a waypoint on a shorter way.</summary>
    const float SHORT_WAY = 10;

    /// <summary>Whoever starts so near to the second waypoint leaves the first one out.</summary>
    const float NEXT_REACH = 30;

    /// <summary>Waypoints for which a search has room at first.</summary>
    const int QUEUE_SIZE = 1024;

    /// <summary>Fills the route; it stays empty where free ground is the better way.</summary>
    void SerchPath(Vector3 start, Vector3 dest)
    {
        if (TryStartWaypoints(start, dest) is not var (first, last)) return;
        if (first == last)
        {
            // It is of no use when both ends lie on one side of it.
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

    /// <summary>The waypoints at the two ends of a way.</summary>
    (Info First, Info Last)? TryStartWaypoints(Vector3 start, Vector3 dest)
    {
        if (Vector3.Distance(start, dest) <= SHORT_WAY || GetNearWayPoint(start) is not { } first) return null;
        return (first, Vector3.Distance(first.Pos, dest) < first.SerchDist ? first : GetNearWayPoint(dest)!);
    }

    /// <summary>The neighbour from which the rest of the walk is shortest.</summary>
    Info? TryLinkWaypoint(Info from, Vector3 dest)
    {
        // Far ahead the walks from all neighbours are the same, so one search across the zone serves them all.
        Vector3[] way = NavMeshManager.findPath(from.Pos, dest) ?? [];
        Vector3 aim = way.FirstOrDefault(corner => Vector3.Distance(from.Pos, corner) > NEXT_REACH, dest);
        IEnumerable<Info> links = from.LinkWaypoints.Select(GetWaypointInfo).OfType<Info>();
        (Info? best, float least) = (null, float.MaxValue);
        foreach (Info link in links.OrderBy(link => (int)Vector3.Distance(link.Pos, dest)))
        {
            // No walk is shorter than the straight line.
            if (Vector3.Distance(link.Pos, aim) >= least) continue;
            float cost = GetNavMeshCost(link.Pos, aim);
            if (cost < least) (best, least) = (link, cost);
        }
        return best;
    }

    /// <summary>Adds the shortest way over the net to the route; nothing when the net doesn't hang together.</summary>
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

    /// <summary>A route holds no waypoint twice.</summary>
    void AddEnableInfo(Info point)
    {
        if (!m_listEnableInfo.Exists(step => step.Id == point.Id)) m_listEnableInfo.Add(new(point.Id, point.Dist));
    }

    /// <summary>Drops the outermost waypoint of the route when a place at that end is already past it.</summary>
    void OptimizeWaypoint(SerchInfo first, SerchInfo second, Vector3 place)
    {
        Vector3 outer = m_dicWaypoint[first.Id].Pos, inner = m_dicWaypoint[second.Id].Pos;
        bool isOnTheWay = IsAhead(inner, place, outer) && Vector3.Distance(place, inner) < Vector3.Distance(outer, inner);
        if (isOnTheWay || !IsAhead(place, outer, inner)) m_listEnableInfo.Remove(first);
    }

    /// <summary>Whether two places lie in the same direction.</summary>
    static bool IsAhead(Vector3 from, Vector3 a, Vector3 b) => Vector3.Dot(SpaceMath.Normalize(a - from), SpaceMath.Normalize(b - from)) > 0;
}
