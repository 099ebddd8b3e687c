/*
 * Pull turns a chain of neighbouring triangles into the corner points of the shortest line through
 * them, seen from above. It keeps a funnel of an apex with a left and a right limit, and narrows
 * it at each gate, the side that Gate finds between two triangles. When one limit crosses the
 * other, the crossed one becomes a corner and the new apex, and the walk resumes behind its gate.
 */
namespace Ardo.Engine;

/// <summary>Pulls a way through triangles straight, like a string through their shared sides.</summary>
static class Corners
{
    public static void Pull(NavSurface surface, List<int> way, Vector3 from, Vector3 to, List<Vector3> corners)
    {
        corners.Clear();
        corners.Add(from);
        Vector3 apex = from, left = from, right = from;
        (int leftAt, int rightAt) = (0, 0);
        // Gate i lies between way[i - 1] and way[i]. The last step takes the destination as a gate
        // without width: with 3 triangles, steps 1 and 2 are sides and step 3 is the end.
        for (int i = 1; i <= way.Count; i++)
        {
            (Vector3 nextLeft, Vector3 nextRight) = i < way.Count ? Gate(surface, way[i - 1], way[i]) : (to, to);
            if (Turn(apex, right, nextRight) >= 0)
            {
                if (apex == right || Turn(apex, left, nextRight) < 0)
                    (right, rightAt) = (nextRight, i);
                else
                {
                    (apex, i) = (left, leftAt); // round the left corner, and on from there
                    Add(corners, apex);
                    (left, right, leftAt, rightAt) = (apex, apex, i, i);
                    // The gate at hand was read for the old funnel, so its left end must not be
                    // tested against the new apex.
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
        // Add drops an end that is the same as the start, but the list still gets two points.
        if (corners.Count == 1)
            corners.Add(to);
    }

    static void Add(List<Vector3> corners, Vector3 corner)
    {
        if (!Space.Same(corners[^1], corner))
            corners.Add(corner);
    }

    // Positive when c lies left of the line from a through b, seen from above with z ahead and x to the right.
    static float Turn(Vector3 a, Vector3 b, Vector3 c) => NavSurface.Cross(NavSurface.Flat(b - a), NavSurface.Flat(c - a));

    static (Vector3 Left, Vector3 Right) Gate(NavSurface surface, int from, int to)
    {
        for (int side = 0; side < 3; side++)
        {
            if (surface.Neighbors[from * 3 + side] != to)
                continue;
            Vector3 a = surface.Points[surface.Corners[from * 3 + side]], b = surface.Points[surface.Corners[from * 3 + (side + 1) % 3]];
            // Judged from the triangle's centre, so the winding of its corners doesn't matter.
            return Turn(surface.Center(from), a, b) > 0 ? (b, a) : (a, b);
        }
        throw new InvalidOperationException("The way jumps");
    }
}
