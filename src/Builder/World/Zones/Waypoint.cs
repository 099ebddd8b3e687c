namespace Ardo.Builder.World;

/// <summary>A node of the graph along which automatic movement finds its way through a place.</summary>
public sealed record Waypoint(int Id, Vector3 Position, List<int> Links)
{
    /// <summary>Distance between two waypoints in metres. It is short enough for paths over waypoints to be hardly longer than the direct one.</summary>
    const int Apart = 8;

    /// <summary>How far a waypoint may be moved to a place with more room, in metres.</summary>
    const int Aside = 2;

    /// <summary>Returns waypoints all over the walkable ground, linked where the straight line between them is free.</summary>
    public static List<Waypoint> Spread(Terrain terrain, WalkClearance walkClearance, WalkMesh ground)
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
                    all.Add(new(all.Count + 1, new(best.X, height, best.Y), []));
            }
        }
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
