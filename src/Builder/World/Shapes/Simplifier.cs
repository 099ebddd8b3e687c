/*
 * Reduces a triangle list by merging the two ends of an edge into one point, cheapest edge first.
 * Reduce sets the Kept triangles aside; the constructor joins vertices into shared points, sums a
 * Quadric for each point and queues the edges with their prices. CollapseTo then takes edges from
 * the queue until few enough triangles live, and each collapse offers the edges around the merged
 * point again. Remaining turns the living triangles back into vertices, whose normals Reduce
 * calculates anew.
 */
namespace Ardo.Builder.World;

/// <summary>
/// Simplifies meshes for lower levels of detail by collapsing the edges with the least visible effect. Edges between colours and open edges are preserved. Thin
/// parts keep their thickness, and parts on the ground stay there, as long as enough other edges can be collapsed.
/// </summary>
public sealed class Simplifier
{
    readonly Vertex[] corners;
    readonly int[] pointOf; // index of the point at which each vertex lies
    readonly List<Vector3> points = [];
    readonly List<Vertex> firstCorner = []; // the first vertex at each point
    readonly Quadric[] cost;
    readonly List<int>[] trianglesOf;
    readonly bool[] alive;
    /// <summary>
    /// Rises with each collapse into a point and becomes -1 when the point is merged away. Queue
    /// entries carry the versions they were priced with, so outdated ones are recognised without
    /// searching the queue.
    /// </summary>
    readonly int[] version;
    readonly PriorityQueue<(int A, int B, int VersionA, int VersionB, Vector3 Place), double> queue = new();
    /// <summary>
    /// Edges that the first pass put off because they would flatten a thin part.
    /// </summary>
    readonly List<((int A, int B, int VersionA, int VersionB, Vector3 Place) Edge, double Cost)> kept = [];
    /// <summary>
    /// Working set of Flattens, a field only to be reused between calls.
    /// </summary>
    readonly HashSet<int> around = [];
    /// <summary>
    /// Filled by CountIn, with the smaller point index first. Colour and triangle are those of the
    /// first triangle at the edge.
    /// </summary>
    readonly Dictionary<(int U, int V), (int Uses, Vector3 Color, int Triangle)> edges = [];
    readonly Func<Vertex, float> importance;
    readonly float border;
    int living;

    /// <summary>Returns the mesh with at most "target" triangles. "border" is the weight with which colour borders and open edges are preserved.</summary>
    public static MeshBuilder Reduce(MeshBuilder source, int target, float crease = 60, float border = 1.5f, Func<Vertex, float>? importance = null)
    {
        if (source.Vertices.Count / 3 <= target)
            return source;
        // The first vertex of each triangle decides, so that a triangle is never torn apart.
        var kept = source.Vertices.Where((_, i) => source.Vertices[i - i % 3].Kept).ToList();
        var work = new Simplifier([.. source.Vertices.Where((_, i) => !source.Vertices[i - i % 3].Kept)], border, importance ?? (_ => 1));
        // Kept triangles use up part of the target: of 100, with 30 kept, 70 remain for the
        // others.
        work.CollapseTo(target - kept.Count / 3);
        var result = source.With(work.Remaining());
        // Smoothing comes before the kept triangles are added, so these retain their normals and
        // don't influence the others.
        result.Smooth(0, crease);
        result.Vertices.AddRange(kept);
        return result;
    }

    Simplifier(List<Vertex> vertices, float border, Func<Vertex, float> importance)
    {
        corners = [.. vertices];
        this.border = border;
        this.importance = importance;
        pointOf = SharePoints();
        // Needs the shared points: a triangle so small that two of its corners fell on one point
        // is dead from the start.
        alive = [.. Enumerable.Range(0, corners.Length / 3).Select(t => !IsFlat(t))];
        living = alive.Count(a => a);
        cost = new Quadric[points.Count];
        version = new int[points.Count];
        trianglesOf = [.. points.Select(_ => new List<int>())];
        for (int t = 0; t < alive.Length; t++)
        {
            if (alive[t])
                CountIn(t);
        }
        foreach (var ((u, v), edge) in edges)
        {
            // Open edges are known only after all triangles are counted. The edges are offered
            // later still, because their prices need the complete costs.
            if (edge.Uses == 1)
                HoldEdge(u, v, Unit(FaceOf(edge.Triangle)), border, importance(corners[edge.Triangle * 3]));
        }
        foreach (var (u, v) in edges.Keys)
            Offer(u, v);
    }

    int[] SharePoints()
    {
        var known = new Dictionary<(int, int, int), int>();
        var result = new int[corners.Length];
        for (int i = 0; i < corners.Length; i++)
        {
            // Cells are .0004 wide, and the first vertex in a cell sets the position for all later
            // ones.
            var cell = MeshBuilder.Cell(corners[i].Position, 2500);
            if (!known.TryGetValue(cell, out int point))
            {
                known[cell] = point = points.Count;
                points.Add(corners[i].Position);
                firstCorner.Add(corners[i]);
            }
            result[i] = point;
        }
        return result;
    }

    /// <summary>Adds the planes of a triangle to the cost of moving its corners: the triangle's own plane, and planes that stand on its border edges.</summary>
    void CountIn(int t)
    {
        float weight = importance(corners[t * 3]);
        var color = (corners[t * 3].Color + corners[t * 3 + 1].Color + corners[t * 3 + 2].Color) / 3;
        var face = FaceOf(t);
        float area = face.Length();
        // The cross product's length is twice the area, hence the factor .5 below. A triangle
        // without area has no plane to add, but its edges still count.
        if (area >= 1e-12f)
        {
            face /= area;
            double offset = -Vector3.Dot(face, points[pointOf[t * 3]]);
            for (int k = 0; k < 3; k++)
                cost[pointOf[t * 3 + k]].Add(face, offset, area * .5 * weight);
        }
        for (int k = 0; k < 3; k++)
        {
            int u = pointOf[t * 3 + k];
            int v = pointOf[t * 3 + (k + 1) % 3];
            trianglesOf[u].Add(t);
            // Neighbouring triangles run along their common edge in opposite directions, so the
            // key needs a fixed order.
            var key = u < v ? (u, v) : (v, u);
            if (!edges.TryGetValue(key, out var edge))
            {
                edges[key] = (1, color, t);
                continue;
            }
            float contrast = (edge.Color - color).Length();
            // A contrast of .3 holds the border with .6 of its weight, one of .5 or more with all
            // of it.
            if (contrast > .10f)
                HoldEdge(u, v, face, border * MathF.Min(1, contrast * 2), weight);
            edges[key] = edge with { Uses = edge.Uses + 1 };
        }
    }

    /// <summary>
    /// Adds a plane that contains the edge and stands upright on the face. Sliding along the edge
    /// stays free, while moving sideways costs. The squared length gives it the same scale as the
    /// areas in CountIn.
    /// </summary>
    void HoldEdge(int u, int v, Vector3 face, float firmness, float weight)
    {
        var edge = points[v] - points[u];
        var side = Vector3.Cross(edge, face);
        float length = side.Length();
        if (length < 1e-9f)
            return;
        side /= length;
        double offset = -Vector3.Dot(side, points[u]);
        double strength = edge.LengthSquared() * firmness * weight;
        cost[u].Add(side, offset, strength);
        cost[v].Add(side, offset, strength);
    }

    /// <summary>
    /// Prices the edge at three places, its ends and its middle, with the summed costs of both
    /// points. On a tie the point "a" stays where it is.
    /// </summary>
    void Offer(int a, int b)
    {
        var sum = cost[a];
        sum.Add(cost[b]);
        var best = points[a];
        double lowest = sum.At(best);
        foreach (var place in (ReadOnlySpan<Vector3>)[points[b], (points[a] + points[b]) / 2])
        {
            double c = sum.At(place);
            if (c < lowest)
                (lowest, best) = (c, place);
        }
        // On flat surfaces many edges cost nothing, and this tiny addition lets the shorter ones
        // go first. Rounding can bring the sum slightly below zero, hence the maximum.
        double length = 1e-9 * (points[a] - points[b]).LengthSquared();
        queue.Enqueue((a, b, version[a], version[b], best), Math.Max(0, lowest) + length);
    }

    void CollapseTo(int target)
    {
        Collapse(target, keepsThin: true);
        // Edges return with their old price. Those whose ends have changed meanwhile fail the
        // version test, and if the target is already met, the second pass does nothing.
        queue.EnqueueRange(kept);
        Collapse(target, keepsThin: false);
    }

    void Collapse(int target, bool keepsThin)
    {
        while (living > target && queue.TryDequeue(out var edge, out double price))
        {
            var (a, b, versionA, versionB, place) = edge;
            bool current = version[a] == versionA && version[b] == versionB && a != b;
            // Triangles at both ends move, so both are checked. A rejected edge is gone until a
            // collapse at one of its ends offers it again.
            if (!current || TurnsAnyOver(a, b, place) || TurnsAnyOver(b, a, place))
                continue;
            if (keepsThin && Flattens(a, b))
                kept.Add((edge, price));
            else
                Collapse(a, b, place);
        }
    }

    /// <summary>
    /// Whether collapsing the edge would flatten a thin part, such as a leg, into a surface that is invisible from the side. This happens if both ends have a
    /// common neighbour that forms no triangle with the edge.
    /// </summary>
    bool Flattens(int a, int b)
    {
        // Collects the corners around "a", then removes those of triangles that contain the edge.
        // In a three-sided leg with the cross-section a, b, c, the point c remains and also
        // belongs to a triangle at "b", so the edge is held back.
        around.Clear();
        foreach (int t in trianglesOf[a])
        {
            if (alive[t])
                around.UnionWith(CornersOf(t));
        }
        foreach (int t in trianglesOf[b])
        {
            if (alive[t] && CornersOf(t) is var own && own.Contains(a))
                around.ExceptWith(own);
        }
        return trianglesOf[b].Exists(t => alive[t] && around.Overlaps(CornersOf(t)));
    }

    int[] CornersOf(int t) => [pointOf[t * 3], pointOf[t * 3 + 1], pointOf[t * 3 + 2]];

    void Collapse(int a, int b, Vector3 place)
    {
        points[a] = place;
        // The merged point inherits the planes of both, so it stays tied to the original surface
        // over many collapses.
        cost[a].Add(cost[b]);
        version[a]++;
        version[b] = -1;
        foreach (int t in trianglesOf[b])
        {
            if (!alive[t])
                continue;
            for (int k = t * 3; k < t * 3 + 3; k++)
            {
                if (pointOf[k] == b)
                    pointOf[k] = a;
            }
            // Triangles that had both ends now have "a" twice and die, usually two for an inner
            // edge and one for an open edge. The others move to the list of "a".
            if (IsFlat(t))
            {
                alive[t] = false;
                living--;
            }
            else
            {
                trianglesOf[a].Add(t);
            }
        }
        trianglesOf[b].Clear();
        trianglesOf[a].RemoveAll(t => !alive[t]);
        var neighbours = new HashSet<int>();
        foreach (int t in trianglesOf[a])
            neighbours.UnionWith(CornersOf(t));
        neighbours.Remove(a);
        // Raising the version of "a" made all its queued edges outdated, so they are priced again
        // here.
        foreach (int neighbour in neighbours)
            Offer(a, neighbour);
    }

    bool TurnsAnyOver(int a, int b, Vector3 place)
    {
        foreach (int t in trianglesOf[a])
        {
            if (alive[t] && TurnsOver(t, a, b, place))
                return true;
        }
        return false;
    }

    bool TurnsOver(int t, int a, int b, Vector3 place)
    {
        var (p, q, r) = (pointOf[t * 3], pointOf[t * 3 + 1], pointOf[t * 3 + 2]);
        // A triangle with both ends vanishes in the collapse, so its direction doesn't matter.
        if ((p == a || q == a || r == a) && (p == b || q == b || r == b))
            return false;
        Vector3 Moved(int i) => i == a || i == b ? place : points[i];
        var before = FaceOf(t);
        var after = Vector3.Cross(Moved(q) - Moved(p), Moved(r) - Moved(p));
        // A limit of .25 allows turns up to about 75 degrees. A triangle that would lose its area
        // gives 0 and is refused too, unless it had none before.
        return Vector3.Dot(Unit(before), Unit(after)) < .25f && before.Length() > 1e-9f;
    }

    /// <summary>
    /// Compares point indices, not positions: three different points on one line don't count as
    /// flat.
    /// </summary>
    bool IsFlat(int t) =>
        pointOf[t * 3] == pointOf[t * 3 + 1] || pointOf[t * 3 + 1] == pointOf[t * 3 + 2] || pointOf[t * 3] == pointOf[t * 3 + 2];

    Vector3 FaceOf(int t)
    {
        var a = points[pointOf[t * 3]];
        return Vector3.Cross(points[pointOf[t * 3 + 1]] - a, points[pointOf[t * 3 + 2]] - a);
    }

    /// <summary>Returns the remaining vertices. Nearly equal colours at one point become the same, so that the vertices can be shared.</summary>
    List<Vertex> Remaining()
    {
        var result = new List<Vertex>();
        var shared = new Dictionary<((int, int, int) Cell, int Look), Vertex>();
        for (int i = 0; i < corners.Length; i++)
        {
            if (!alive[i / 3])
                continue;
            var v = corners[i];
            var first = firstCorner[pointOf[i]];
            v.Position = points[pointOf[i]];
            // Bone weights and sway come from one vertex per point, so that the triangles meeting
            // there move together and no gaps open.
            v.Bind = first.Bind;
            v.Sway = first.Sway;
            // Rounds each channel to steps of .2 and packs it into four bits: .42 and .48 both
            // give 2, while .52 gives 3. Glow and Mark go into the bits above, so corners that
            // differ in them stay separate.
            int color = (int)(v.Color.X * 5 + .5f) | (int)(v.Color.Y * 5 + .5f) << 4 | (int)(v.Color.Z * 5 + .5f) << 8;
            var key = (MeshBuilder.Cell(v.Position, 2500), color | (v.Glow > .3f ? 4096 : 0) | (int)v.Mark << 13);
            if (shared.TryGetValue(key, out var same))
                (v.Color, v.Shade) = (same.Color, same.Shade);
            else
                shared[key] = v;
            result.Add(v);
        }
        return result;
    }
}
