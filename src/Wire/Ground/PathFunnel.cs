using System.Numerics;

namespace Ardo.Wire;

/// <summary>Straightens a path through triangles with the funnel algorithm.</summary>
static class PathFunnel
{
    /// <summary>Points whose heights differ by less than this many metres are on the same floor.</summary>
    const float SameFloor = .1f;

    /// <summary>Square of a distance in metres. Two corners that are nearer to each other than this distance count as one.</summary>
    const float Apart = 1e-10f;

    public static void Pull(NavSurface surface, List<int> way, Vector3 from, Vector3 to, List<Vector3> corners)
    {
        corners.Clear();
        corners.Add(from);
        Vector3 apex = from, left = from, right = from;
        (int leftAt, int rightAt) = (0, 0);
        for (int i = 1; i <= way.Count; i++)
        {
            (Vector3 nextLeft, Vector3 nextRight) = i < way.Count ? Gate(surface, way[i - 1], way[i]) : (to, to);
            if (Turn(apex, right, nextRight) >= 0)
            {
                if (apex == right || Turn(apex, left, nextRight) < 0)
                    (right, rightAt) = (nextRight, i);
                else
                {
                    (apex, i) = (left, leftAt); // go round the left corner, and continue from there
                    Add(corners, apex);
                    (left, right, leftAt, rightAt) = (apex, apex, i, i);
                    continue;
                }
            }
            if (Turn(apex, left, nextLeft) <= 0)
            {
                if (apex == left || Turn(apex, right, nextLeft) > 0)
                    (left, leftAt) = (nextLeft, i);
                else
                {
                    (apex, i) = (right, rightAt);
                    Add(corners, apex);
                    (left, right, leftAt, rightAt) = (apex, apex, i, i);
                }
            }
        }
        Add(corners, to);
        if (corners.Count == 1)
            corners.Add(to);
    }

    /// <summary>
    /// Removes corners that aren't needed. The triangles of a path cover only a part of the surface, so a direct way beside them may be free.
    /// </summary>
    public static void Skip(NavSurface surface, List<Vector3> corners)
    {
        for (int i = 0; i + 2 < corners.Count; i++)
        {
            Vector3 from = corners[i];
            int triangle = surface.Nearest(from, SameFloor, ref from), last = corners.Count - 1;
            while (last > i + 1 && !IsStraight(surface, triangle, corners[i], corners[last]))
                last--;
            corners.RemoveRange(i + 1, last - i - 1);
        }
    }

    /// <summary>Whether a straight line on the surface reaches a point. False if it ends on a floor above or below the point.</summary>
    public static bool IsStraight(NavSurface surface, int triangle, Vector3 from, Vector3 to) =>
        surface.Walk(triangle, from, to, out Vector3 end) && MathF.Abs(end.Y - to.Y) < SameFloor;

    static void Add(List<Vector3> corners, Vector3 corner)
    {
        if (Vector3.DistanceSquared(corners[^1], corner) >= Apart)
            corners.Add(corner);
    }

    // Positive if c is to the left of the line from a through b, seen from above with z ahead and x to the right.
    static float Turn(Vector3 a, Vector3 b, Vector3 c) => NavSurface.Cross(NavSurface.Flat(b - a), NavSurface.Flat(c - a));

    static (Vector3 Left, Vector3 Right) Gate(NavSurface surface, int from, int to)
    {
        for (int side = 0; side < 3; side++)
        {
            if (surface.Neighbors[from * 3 + side] != to)
                continue;
            Vector3 a = surface.Points[surface.Corners[from * 3 + side]], b = surface.Points[surface.Corners[from * 3 + (side + 1) % 3]];
            return Turn(surface.Center(from), a, b) > 0 ? (b, a) : (a, b);
        }
        throw new InvalidOperationException("The way jumps");
    }
}
