namespace Ardo.Realm.World;

/// <summary>Finds ways around obstacles for monsters and bots, and checks positions that clients report.</summary>
static class Pathfinding
{
    const double Allowance = 3, Winding = 1.15;

    /// <summary>Returns the next position on the way that can be reached in a straight line; null if no path leads to the goal.</summary>
    public static Position? NextStep(Ground? ground, Position from, Position to)
    {
        if (ground is null || ground.IsClear(from, to))
            return to;
        return ground.PathTo(from, to) is [_, Position next, ..] ? next : null;
    }

    /// <summary>
    /// Whether a character can have walked here by a path hardly longer than the straight line. The realm gets positions with a delay, so the straight line may
    /// cross a corner that the player has already walked around.
    /// </summary>
    public static bool IsReachable(Ground ground, Position from, Position to)
    {
        if (ground.IsClear(from, to))
            return true;
        double longest = (from.DistanceTo(to) * Winding) + Allowance;
        Position[] way = ground.PathTo(from, to, longest);
        return way.Length > 0 && way.Zip(way.Skip(1), (one, next) => one.DistanceTo(next)).Sum() <= longest;
    }
}
