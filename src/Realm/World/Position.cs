namespace Ardo.Realm.World;

/// <summary>A position in metres, and a direction in degrees around the vertical axis.</summary>
public readonly record struct Position(double X, double Y, double Z, double Angle = 0)
{
    public static Position Of(ardo_define.UnitPosition position) => new(position.X, position.Y, position.Z, position._angle);

    /// <summary>Returns the horizontal distance.</summary>
    public double DistanceTo(Position other) => Math.Sqrt(((X - other.X) * (X - other.X)) + ((Z - other.Z) * (Z - other.Z)));

    public Position Towards(Position goal, double distance)
    {
        double whole = DistanceTo(goal);
        if (whole <= distance || whole == 0)
            return goal with { Angle = whole == 0 ? Angle : AngleTo(goal) };
        double share = distance / whole;
        return new(X + ((goal.X - X) * share), Y + ((goal.Y - Y) * share), Z + ((goal.Z - Z) * share), AngleTo(goal));
    }

    /// <summary>
    /// Returns a position at a distance from this one, on the side of <paramref name="own"/>. If one of the <paramref name="others"/> is in the same direction,
    /// the position is moved aside, so that nobody overlaps.
    /// </summary>
    /// <param name="apart">The angle by which two directions have to differ, in degrees.</param>
    public Position Around(Position own, IEnumerable<Position> others, double apart, double distance)
    {
        double angle = AngleTo(own);
        foreach (Position other in others)
        {
            double gap = Math.IEEERemainder(angle - AngleTo(other), 360);
            if (Math.Abs(gap) < apart)
                angle += (gap < 0 ? -1 : 1) * (apart - Math.Abs(gap));
        }
        (double sin, double cos) = Math.SinCos(angle * Math.PI / 180);
        return new(X + (sin * distance), Y, Z + (cos * distance));
    }

    public double AngleTo(Position goal) => (Math.Atan2(goal.X - X, goal.Z - Z) * 180 / Math.PI + 360) % 360;

    public bool IsFinite => double.IsFinite(X + Y + Z + Angle);
}
