namespace Ardo.Realm.World;

/// <summary>Finds ways around obstacles for monsters and bots, and checks positions that clients report.</summary>
static class Pathfinding
{
    const double Allowance = 3, Winding = 1.15;

    /// <summary>Returns the next position on the way to the goal that can be reached in a straight line; null if no path leads there.</summary>
    public static Position? NextStep(Ground? ground, Position from, Position to)
    {
        if (ground is null || ground.IsClear(from, to))
            return to;
        return ground.PathTo(from, to) is [_, Position next, ..] ? next : null;
    }

    /// <summary>
    /// Whether a character can have walked from one position to the other. The path may be only a little longer than the straight line. The line itself may
    /// cross an obstacle, since the server gets positions with a delay, and the player may have walked around a corner.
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
