namespace Ardo.World;

// The search for a way from waypoint to waypoint.
public sealed partial class MapWaypoints
{
    /// <summary>Fills the route; it stays empty where free ground is the better way.</summary>
    void SerchPath(Vector3 start, Vector3 dest)
    {
        m_listSerchInfo.Clear();
        if (Vector3.Distance(start, dest) <= SHORT_WAY || GetNearWayPoint(start) is not { } first) return;
        Info last = Vector3.Distance(first.Pos, dest) < first.SerchDist ? first : GetNearWayPoint(dest)!;
        if (first == last)
        {
            // It is of no use when both ends lie on one side of it.
            if (!IsAhead(first.Pos, start, dest)) m_listSerchInfo.Add(first);
            return;
        }
        if (FindFirstLink(first, dest) is not { } next) return;
        m_listSerchInfo.AddRange([first, next]);
        if (next != last)
        {
            m_listSerchInfo.AddRange(SerchWaypoint2(next, last).Where(point => !m_listSerchInfo.Contains(point)).ToArray());
            if (Vector3.Distance(start, next.Pos) < NEXT_REACH) m_listSerchInfo.RemoveAt(0);
        }
        if (m_listSerchInfo.Count > 1 && IsDetour(m_listSerchInfo[0].Pos, m_listSerchInfo[1].Pos, start)) m_listSerchInfo.RemoveAt(0);
        if (m_listSerchInfo.Count > 1 && IsDetour(m_listSerchInfo[^1].Pos, m_listSerchInfo[^2].Pos, dest)) m_listSerchInfo.RemoveAt(m_listSerchInfo.Count - 1);
    }

    IEnumerable<Info> LinksOf(Info point) => point.LinkWaypoints.Select(m_dicWaypoint.GetValueOrDefault).OfType<Info>();

    /// <summary>The neighbour from which the rest of the walk is shortest.</summary>
    Info? FindFirstLink(Info from, Vector3 dest)
    {
        (Info Point, float Cost) best = LinksOf(from).Select(point => (point, GetNavMeshCost(point.Pos, dest))).DefaultIfEmpty().MinBy(link => link.Item2);
        return float.IsFinite(best.Cost) ? best.Point : null;
    }

    /// <summary>The shortest way over the net, without its start; empty when it doesn't hang together.</summary>
    IEnumerable<Info> SerchWaypoint2(Info from, Info to)
    {
        Dictionary<Info, (float Dist, Info? Last)> reached = new() { [from] = (0, null) };
        HashSet<Info> marked = [];
        Heap<(float Dist, Info Point)> open = new((a, b) => b.Dist.CompareTo(a.Dist));
        open.enqueue((0, from));
        while (open.getCount() > 0)
        {
            (float dist, Info point) = open.getItem(1);
            open.dequeue();
            if (!marked.Add(point)) continue;
            if (point == to) break;
            foreach (Info link in LinksOf(point))
            {
                float cost = dist + Vector3.Distance(point.Pos, link.Pos);
                if (reached.TryGetValue(link, out (float Dist, Info?) known) && cost >= known.Dist) continue;
                reached[link] = (cost, point);
                open.enqueue((cost, link));
            }
        }
        List<Info> way = [];
        if (marked.Contains(to))
            for (Info? point = to; point != from; point = reached[point!].Last) way.Add(point!);
        way.Reverse();
        return way;
    }

    /// <summary>Whether two places lie in the same direction.</summary>
    static bool IsAhead(Vector3 from, Vector3 a, Vector3 b) => Vector3.Dot(Space.Unit(a - from), Space.Unit(b - from)) > 0;

    /// <summary>Somebody at an end of the route is already past its outermost point.</summary>
    static bool IsDetour(Vector3 first, Vector3 second, Vector3 place) =>
        !IsAhead(place, first, second) || (IsAhead(second, place, first) && Vector3.Distance(place, second) < Vector3.Distance(first, second));
}
