namespace Ardo.Realm.World;

/// <summary>Round what stands between two places, such as the pit of a stair.</summary>
internal static class Way
{
    private const double Step = 1;
    private const int MostSteps = 900;

    private static readonly (int X, int Z)[] s_neighbours = [.. from x in new[] { -1, 0, 1 } from z in new[] { -1, 0, 1 } where x != 0 || z != 0 select (x, z)];

    /// <summary>Where to walk straight to first; none if no way is found that is short enough to think of.</summary>
    public static Place? First(Ground? ground, Place from, Place to)
    {
        if (ground is null || ground.IsClear(from, to))
            return to;
        Dictionary<(int, int), (double Way, (int, int) Before)> known = new() { [(0, 0)] = default };
        PriorityQueue<(int X, int Z, double Y), double> open = new([((0, 0, from.Y), 0)]);
        for (int steps = 0; steps < MostSteps && open.TryDequeue(out (int X, int Z, double Y) here, out _); steps++)
        {
            Place place = At(here.X, here.Z, here.Y);
            if (place.DistanceTo(to) <= Step)
                return Straight((here.X, here.Z));
            foreach ((int x, int z) in s_neighbours)
            {
                (int X, int Z) next = (here.X + x, here.Z + z);
                Place there = At(next.X, next.Z, here.Y);
                double way = known[(here.X, here.Z)].Way + place.DistanceTo(there);
                if ((known.TryGetValue(next, out (double Way, (int, int)) before) && before.Way <= way) || ground.HeightAt(there.X, there.Z, here.Y) is not { } height)
                    continue;
                known[next] = (way, (here.X, here.Z));
                open.Enqueue((next.X, next.Z, height), way + there.DistanceTo(to));
            }
        }
        return null;

        Place At(int x, int z, double y) => new(from.X + (x * Step), y, from.Z + (z * Step));

        // Back along the way until the place can be seen.
        Place? Straight((int X, int Z) at)
        {
            while (at != (0, 0))
            {
                Place place = At(at.X, at.Z, from.Y);
                if (ground.IsClear(from, place))
                    return ground.Stand(place);
                at = known[at].Before;
            }
            return null;
        }
    }
}
