namespace Ardo.Realm.World;

/// <summary>Ways round what stands between two places, for those who have no game to walk for them, and to judge the games of all others.</summary>
static class Way
{
    const double Allowance = 3, Winding = 1.15;

    /// <summary>Where to walk straight to first; none if no way leads there.</summary>
    public static Place? First(Ground? ground, Place from, Place to)
    {
        if (ground is null || ground.IsClear(from, to))
            return to;
        return ground.WayTo(from, to) is [_, Place next, ..] ? next : null;
    }

    /// <summary>
    /// Whether somebody can have walked here by a way hardly longer than the straight one. The realm knows a character's place a moment late, so
    /// a straight line from there may cross the corner that its player has just gone round.
    /// </summary>
    public static bool Leads(Ground ground, Place from, Place to)
    {
        if (ground.IsClear(from, to))
            return true;
        double longest = (from.DistanceTo(to) * Winding) + Allowance;
        Place[] way = ground.WayTo(from, to, longest);
        return way.Length > 0 && way.Zip(way.Skip(1), (one, next) => one.DistanceTo(next)).Sum() <= longest;
    }
}
