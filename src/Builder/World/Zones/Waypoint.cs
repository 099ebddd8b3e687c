namespace Ardo.Builder.World;

/// <summary>A node of the graph along which automatic movement finds its way through a place.</summary>
/// <param name="Id">The number of the waypoint, from 1 on.</param>
/// <param name="Position">A position on the walkable ground.</param>
/// <param name="Links">The waypoints to which a straight way leads.</param>
/// <param name="Index">0 if long ways lead over the waypoint.</param>
public sealed record Waypoint(int Id, Vector3 Position, List<int> Links, int Index)
{
    /// <summary>Distance between two waypoints in metres. It is short enough for paths over waypoints to be hardly longer than the direct one.</summary>
    const int Apart = 8;

    /// <summary>How far a waypoint may be moved to a place with more room, in metres.</summary>
    const int Aside = 2;

    /// <summary>
    /// Returns waypoints along the paths of a place and all over its walkable ground. Long ways follow the paths; if there are none, they lead over all
    /// waypoints.
    /// </summary>
    public static List<Waypoint> Of(Terrain terrain, WalkClearance walkClearance, WalkMesh ground)
    {
        var along = Along(terrain, walkClearance, ground);
        return [.. along, .. Spread(terrain, walkClearance, ground, along.Count > 0 ? along[^1].Id + 1 : 1, along.Count > 0 ? 1 : 0)];
    }

    static List<Waypoint> Along(Terrain terrain, WalkClearance walkClearance, WalkMesh ground)
    {
        var all = new List<Waypoint>();
        foreach (var path in terrain.Paths)
        {
            Vector2? last = null;
            foreach (var spot in path.Points)
            {
                if ((last is { } before && Vector2.Distance(before, spot) < Apart) || walkClearance.Clear(spot.X, spot.Y) <= WalkMesh.Body
                    || ground.HeightAt(spot.X, spot.Y) is not { } height)
                    continue;
                all.Add(new(all.Count + 1, new(spot.X, height, spot.Y), [], 0));
                last = spot;
            }
        }
        return Link(all, walkClearance);
    }

    static List<Waypoint> Spread(Terrain terrain, WalkClearance walkClearance, WalkMesh ground, int firstId, int index)
    {
        var all = new List<Waypoint>();
        int half = terrain.Size / 2 / Apart * Apart;
        for (int z = -half; z <= half; z += Apart)
        {
            for (int x = -half; x <= half; x += Apart)
            {
                // Chooses the position with the most room near the middle of each square.
                var spots = from dx in Enumerable.Range(-Aside, 2 * Aside + 1)
                            from dz in Enumerable.Range(-Aside, 2 * Aside + 1)
                            let spot = new Vector2(x + dx, z + dz)
                            orderby walkClearance.Clear(spot.X, spot.Y) - spot.Length() * .001f - (dx * dx + dz * dz) * .01f descending
                            select spot;
                var best = spots.First();
                if (ground.HeightAt(best.X, best.Y) is { } height)
                    all.Add(new(firstId + all.Count, new(best.X, height, best.Y), [], index));
            }
        }
        return Link(all, walkClearance);
    }

    /// <summary>Links waypoints where the straight line between them is free, and removes those without a link.</summary>
    static List<Waypoint> Link(List<Waypoint> all, WalkClearance walkClearance)
    {
        foreach (var point in all)
            point.Links.AddRange(all
                .Where(other => other != point && IsNear(point, other) && walkClearance.IsClear(point.Position, other.Position, WalkMesh.Body))
                .Select(p => p.Id));
        all.RemoveAll(p => p.Links.Count == 0);
        return all;
    }

    /// <summary>
    /// Whether two waypoints are close enough to be linked. Links reach as far as a knight's move in chess, so there are sixteen directions and paths hardly
    /// zigzag.
    /// </summary>
    static bool IsNear(Waypoint a, Waypoint b) => Vector3.Distance(a.Position, b.Position) < Apart * 2.4f;
}
