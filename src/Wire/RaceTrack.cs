namespace Ardo.Wire;

/// <summary>
/// The centre line of a race track, from before the start to the finish. Client and server measure each racer's distance along this line. Positions alone don't
/// tell who is ahead, because a lap ends where it begins.
/// </summary>
public sealed class RaceTrack
{
    const int StepsBetween = 6;

    /// <summary>
    /// A racer is searched for this many metres ahead of the last known distance and behind it. The range ahead is large, since racers are very fast on some
    /// parts of the track.
    /// </summary>
    const double Ahead = 60, Behind = 25;

    /// <summary>A time in which no racer can reach the finish.</summary>
    static readonly TimeSpan s_shortest = TimeSpan.FromSeconds(40);

    readonly List<(double X, double Y, double Z)> m_points = [];
    readonly List<double> m_way = [];

    /// <param name="numbers">The coordinates x, y and z of the first point, then those of the next point, and so on. Smooth curves connect the points.</param>
    public RaceTrack(IReadOnlyList<double> numbers)
    {
        (double X, double Y, double Z)[] given = [.. numbers.Chunk(3).Where(p => p.Length == 3).Select(p => (p[0], p[1], p[2]))];
        for (int i = 0; i + 1 < given.Length; i++)
        {
            var (a, b, c, d) = (given[Math.Max(0, i - 1)], given[i], given[i + 1], given[Math.Min(given.Length - 1, i + 2)]);
            for (int step = 0; step < StepsBetween; step++)
            {
                double t = step / (double)StepsBetween;
                m_points.Add((Bend(a.X, b.X, c.X, d.X, t), Bend(a.Y, b.Y, c.Y, d.Y, t), Bend(a.Z, b.Z, c.Z, d.Z, t)));
            }
        }
        if (given.Length > 0)
            m_points.Add(given[^1]);
        for (int i = 0; i < m_points.Count; i++)
            m_way.Add(i == 0 ? 0 : m_way[i - 1] + Distance(m_points[i - 1], m_points[i]));
    }

    public double Length => m_way.Count == 0 ? 0 : m_way[^1];

    /// <summary>Returns a racer's distance along the line. <paramref name="before"/> is the distance at the last call.</summary>
    public double Follow(double before, double x, double y, double z) => Nearest(before - Behind, before + Ahead, x, y, z) ?? before;

    /// <summary>
    /// Returns a racer's distance along the line if no earlier distance is known. The start and the finish are at the same place; the time since the start
    /// decides which of them is meant.
    /// </summary>
    public double Find(TimeSpan ridden, double x, double y, double z) =>
        (ridden < s_shortest ? Nearest(0, Length - Ahead, x, y, z) : Nearest(Ahead / 2, Length, x, y, z)) ?? 0;

    double? Nearest(double first, double last, double x, double y, double z)
    {
        (double? best, double nearest) = (null, double.MaxValue);
        for (int i = 0; i + 1 < m_points.Count; i++)
        {
            if (m_way[i + 1] < first || m_way[i] > last)
                continue;
            var (from, to) = (m_points[i], m_points[i + 1]);
            (double dx, double dy, double dz) = (to.X - from.X, to.Y - from.Y, to.Z - from.Z);
            double square = (dx * dx) + (dy * dy) + (dz * dz);
            double t = square == 0 ? 0 : Math.Clamp((((x - from.X) * dx) + ((y - from.Y) * dy) + ((z - from.Z) * dz)) / square, 0, 1);
            double away = Distance((x, y, z), (from.X + (dx * t), from.Y + (dy * t), from.Z + (dz * t)));
            if (away < nearest)
                (best, nearest) = (m_way[i] + (t * Math.Sqrt(square)), away);
        }
        return best;
    }

    /// <summary>Returns the position at a distance along the line, moved to the right by <paramref name="right"/> metres.</summary>
    public (double X, double Y, double Z) At(double way, double right = 0)
    {
        int i = m_way.FindLastIndex(Math.Max(0, m_points.Count - 2), at => at <= way);
        if (i < 0 || m_points.Count < 2)
            return m_points.FirstOrDefault();
        var (from, to) = (m_points[i], m_points[i + 1]);
        double length = m_way[i + 1] - m_way[i], t = length == 0 ? 0 : Math.Clamp((way - m_way[i]) / length, 0, 1);
        double flat = Math.Max(0.001, Math.Sqrt(((to.X - from.X) * (to.X - from.X)) + ((to.Z - from.Z) * (to.Z - from.Z))));
        return (from.X + ((to.X - from.X) * t) + (right * (to.Z - from.Z) / flat), from.Y + ((to.Y - from.Y) * t),
            from.Z + ((to.Z - from.Z) * t) - (right * (to.X - from.X) / flat));
    }

    static double Bend(double a, double b, double c, double d, double t) =>
        0.5 * ((2 * b) + ((c - a) * t) + (((2 * a) - (5 * b) + (4 * c) - d) * t * t) + (((3 * b) - a - (3 * c) + d) * t * t * t));

    static double Distance((double X, double Y, double Z) a, (double X, double Y, double Z) b) =>
        Math.Sqrt(((a.X - b.X) * (a.X - b.X)) + ((a.Y - b.Y) * (a.Y - b.Y)) + ((a.Z - b.Z) * (a.Z - b.Z)));
}
