namespace Ardo.Realm.World;

/// <summary>
/// Whether somebody can have walked from one place to another by a way hardly longer than the straight one. The realm knows a character's
/// place a moment late, so a straight line from there may cross the corner that its player has just gone round.
/// </summary>
internal static class Detour
{
    private const double Step = 0.5, Allowance = 3, Winding = 1.15;
    private const int MostSteps = 4000;

    private static readonly (int X, int Z, double Length)[] s_neighbours =
        [.. from x in new[] { -1, 0, 1 } from z in new[] { -1, 0, 1 } where x != 0 || z != 0 select (x, z, double.Hypot(x, z) * Step)];

    public static bool Leads(Ground ground, Place from, Place to)
    {
        if (ground.IsClear(from, to))
            return true;
        double longest = (from.DistanceTo(to) * Winding) + Allowance;
        Dictionary<(int, int), double> ways = new() { [(0, 0)] = 0 };
        PriorityQueue<(int X, int Z, double Y), double> open = new([((0, 0, from.Y), 0)]);
        for (int steps = 0; steps < MostSteps && open.TryDequeue(out (int X, int Z, double Y) here, out _); steps++)
        {
            Place place = At(here.X, here.Z, here.Y);
            if (place.DistanceTo(to) <= Step)
                return true;
            foreach ((int x, int z, double length) in s_neighbours)
            {
                (int X, int Z) next = (here.X + x, here.Z + z);
                Place there = At(next.X, next.Z, here.Y);
                double way = ways[(here.X, here.Z)] + length, whole = way + there.DistanceTo(to);
                if (whole > longest || (ways.TryGetValue(next, out double known) && known <= way))
                    continue;
                double? height = ground.HeightAt(there.X, there.Z, here.Y);
                // A straight line may have led into what its player goes round, and it has to get out again.
                if (height is null && ground.HeightAt(place.X, place.Z, here.Y) is not null)
                    continue;
                ways[next] = way;
                open.Enqueue((next.X, next.Z, height ?? here.Y), whole);
            }
        }
        return false;

        Place At(int x, int z, double y) => new(from.X + (x * Step), y, from.Z + (z * Step));
    }
}
