namespace Ardo.Realm.World;

/// <summary>Ways round what stands between two places, for those who have no game to walk for them, and to judge the games of all others.</summary>
static class Pathfinding
{
    const double Allowance = 3, Winding = 1.15;

    /// <summary>Where to walk straight to first; none if no way leads there.</summary>
    public static Position? NextStep(Ground? ground, Position from, Position to)
    {
        if (ground is null || ground.IsClear(from, to))
            return to;
        return ground.PathTo(from, to) is [_, Position next, ..] ? next : null;
    }

    /// <summary>
    /// Whether somebody can have walked here by a way hardly longer than the straight one. The realm knows a character's place a moment late, so
    /// a straight line from there may cross the corner that its player has just gone round.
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
