namespace Ardo.Realm.World;

/// <summary>Short ways round what stands between two places, such as a corner or the pit of a stair. <see cref="WayMap"/> knows the far ones.</summary>
static class Way
{
    const double Stride = 1, Allowance = 3, Winding = 1.15;
    const int MostSteps = 900;

    static readonly (int X, int Z)[] s_neighbours = [.. from x in new[] { -1, 0, 1 } from z in new[] { -1, 0, 1 } where x != 0 || z != 0 select (x, z)];

    /// <summary>Where to walk straight to first; none if no way is found that is short enough to think of.</summary>
    public static Place? First(Ground? ground, Place from, Place to)
    {
        if (ground is null || ground.IsClear(from, to))
            return to;
        Search search = new(ground, from, Stride);
        if (search.Run(to, double.PositiveInfinity, MostSteps) is not { } at)
            return null;
        // Back along the way until the place can be seen.
        for (; at != default; at = search.Before(at))
        {
            Place place = search.At(at, from.Y);
            if (ground.IsClear(from, place))
                return ground.Stand(place);
        }
        return null;
    }

    /// <summary>
    /// Whether somebody can have walked here by a way hardly longer than the straight one. The realm knows a character's place a moment late, so
    /// a straight line from there may cross the corner that its player has just gone round.
    /// </summary>
    public static bool Leads(Ground ground, Place from, Place to) =>
        ground.IsClear(from, to) || new Search(ground, from, Stride / 2).Run(to, (from.DistanceTo(to) * Winding) + Allowance, MostSteps * 4) is not null;

    /// <summary>Looks for the shortest way over a lattice round the start.</summary>
    sealed class Search(Ground ground, Place from, double stride)
    {
        readonly Dictionary<(int, int), (double Length, (int, int) Before)> m_known = new() { [(0, 0)] = default };

        public Place At((int X, int Z) point, double y) => new(from.X + (point.X * stride), y, from.Z + (point.Z * stride));

        public (int X, int Z) Before((int, int) point) => m_known[point].Before;

        /// <summary>The last point of the way.</summary>
        public (int X, int Z)? Run(Place to, double longest, int mostSteps)
        {
            PriorityQueue<((int X, int Z) Point, double Y), double> open = new([(((0, 0), from.Y), 0)]);
            for (int steps = 0; steps < mostSteps && open.TryDequeue(out ((int X, int Z) Point, double Y) here, out _); steps++)
            {
                Place place = At(here.Point, here.Y);
                if (place.DistanceTo(to) <= stride)
                    return here.Point;
                foreach ((int x, int z) in s_neighbours)
                {
                    (int X, int Z) next = (here.Point.X + x, here.Point.Z + z);
                    Place there = At(next, here.Y);
                    double length = m_known[here.Point].Length + (double.Hypot(x, z) * stride), whole = length + there.DistanceTo(to);
                    if (whole > longest || (m_known.TryGetValue(next, out (double Length, (int, int)) known) && known.Length <= length))
                        continue;
                    double? height = ground.HeightAt(there.X, there.Z, here.Y);
                    // A straight line may have led into what one goes round, and it has to get out again.
                    if (height is null && ground.HeightAt(place.X, place.Z, here.Y) is not null)
                        continue;
                    m_known[next] = (length, here.Point);
                    open.Enqueue((next, height ?? here.Y), whole);
                }
            }
            return null;
        }
    }
}
