namespace Ardo.Builder.World;

/// <summary>The distance of every point of a place from the nearest obstacle for players: walls, steep ground and deep water.</summary>
public sealed class WalkClearance
{
    const int PerMetre = 4;
    const int Reach = 5; // highest measured distance, in grid points
    const float Step = .26f; // height difference between two points that units can't climb, in metres
    const float Wading = .3f;
    const float Beside = .01f; // offset of the test rays, because walls may lie exactly on the line between two points
    const float Headroom = 2; // free height in metres that is needed below roofs, because the camera must not get into them either

    static readonly float[] BodyHeights = [.4f, .9f, 1.5f];

    readonly Terrain terrain;
    readonly int side;
    readonly bool[] blocked;
    readonly float[] clear;

    public WalkClearance(Place place)
    {
        terrain = place.Land;
        side = terrain.Size * PerMetre + 1;
        blocked = new bool[side * side];
        clear = new float[side * side];
        // Branches of trees hang as low as players' heads, but only the trunks stop them.
        HashSet<Vector3> leaves =
            [.. place.Solid(prop => prop is { SeeThrough: true, Farthest: not null }).Where(v => v.Sway > 0).Select(v => v.Position)];
        var walls = new RayTree([.. place.Solid().Chunk(3).Where(triangle => !leaves.Contains(triangle[0].Position)).SelectMany(triangle => triangle)]);
        var eaves = place.Props.Exists(s => s.Thing.HidesView) ? new RayTree(place.Solid(prop => prop.HidesView)) : null;
        var floors = new float[side * side];
        Parallel.For(0, floors.Length, i => floors[i] = terrain.FeetHeight(At(i).X, At(i).Y));
        Parallel.For(0, side, row =>
        {
            for (int column = 0; column < side; column++)
                Look(walls, eaves, floors, column, row);
        });
        int[] posts = [.. Enumerable.Range(0, side * (side - 1)).AsParallel().Where(i => (i + 1) % side > 0 && HoldsPost(walls, floors, i))];
        foreach (int i in posts)
            blocked[i] = blocked[i + 1] = blocked[i + side] = blocked[i + side + 1] = true;
        foreach (var prop in place.Props.Where(s => s.Thing.Clearance > 0))
            Block(prop.Position, prop.Thing.Clearance * prop.Scale);
        Parallel.For(0, side, row =>
        {
            for (int column = 0; column < side; column++)
                clear[row * side + column] = Nearest(column, row);
        });
    }

    /// <summary>Returns the distance to the nearest obstacle in metres, at most 1.5; 0 outside of the place.</summary>
    public float Clear(float x, float z)
    {
        int column = (int)MathF.Round((x + terrain.Size / 2) * PerMetre);
        int row = (int)MathF.Round((z + terrain.Size / 2) * PerMetre);
        return column < 0 || row < 0 || column >= side || row >= side ? 0 : clear[row * side + column];
    }

    /// <summary>Whether a unit with the radius "body" can walk straight from one point to the other.</summary>
    public bool IsClear(Vector3 from, Vector3 to, float body)
    {
        int steps = (int)(Vector3.Distance(from, to) * PerMetre) + 1;
        return Enumerable.Range(0, steps + 1).Select(i => Vector3.Lerp(from, to, i / (float)steps)).All(p => Clear(p.X, p.Z) > body);
    }

    Vector2 At(int i) => new Vector2(i % side, i / side) / PerMetre - new Vector2(terrain.Size / 2);

    /// <summary>
    /// Marks a point as blocked if it is in deep water or below a low object. If a wall or a slope lies between the point and a neighbour, marks both.
    /// </summary>
    void Look(RayTree walls, RayTree? eaves, float[] floors, int column, int row)
    {
        int here = row * side + column;
        if (terrain.HasWater && floors[here] < terrain.Water - Wading)
            blocked[here] = true;
        // Counters and shelves are too thin for horizontal rays, so this one points up.
        bool Below(RayTree? things, float height) =>
            things?.Hit(new(At(here).X, floors[here] + BodyHeights[0], At(here).Y), Vector3.UnitY, height - BodyHeights[0]) >= 0;
        if (Below(walls, BodyHeights[^1]) || Below(eaves, Headroom))
            blocked[here] = true;
        foreach (var (dx, dz) in new[] { (1, 0), (0, 1) })
        {
            if (column + dx >= side || row + dz >= side)
                continue;
            int there = here + dz * side + dx;
            var p = At(here) - new Vector2(dx, dz) * Beside;
            bool stopped = MathF.Abs(floors[there] - floors[here]) > Step
                || BodyHeights.Any(h => walls.Hit(new(p.X, floors[here] + h, p.Y), new(dx, 0, dz), 1f / PerMetre + 2 * Beside) >= 0);
            if (stopped)
                blocked[here] = blocked[there] = true;
        }
    }

    /// <summary>Whether a thin object such as a lamp post stands between four free points, where the rays between them miss it.</summary>
    bool HoldsPost(RayTree walls, float[] floors, int corner)
    {
        if (blocked[corner] || blocked[corner + 1] || blocked[corner + side] || blocked[corner + side + 1])
            return false;
        bool Meets(float x, float z, Vector3 way)
        {
            var from = At(corner) + new Vector2(x, z) / PerMetre;
            return BodyHeights.Any(h => walls.Hit(new(from.X, floors[corner] + h, from.Y), Vector3.Normalize(way), way.Length() / PerMetre) >= 0);
        }
        return Meets(0, 0, new(1, 0, 1)) || Meets(1, 0, new(-1, 0, 1)) || Meets(.5f, 0, Vector3.UnitZ) || Meets(0, .5f, Vector3.UnitX);
    }

    void Block(Vector3 middle, float radius)
    {
        for (int i = 0; i < blocked.Length; i++)
            blocked[i] |= Vector2.Distance(At(i), new(middle.X, middle.Z)) < radius;
    }

    float Nearest(int column, int row)
    {
        float nearest = (Reach + 1) * (Reach + 1);
        for (int z = Math.Max(0, row - Reach); z <= Math.Min(side - 1, row + Reach); z++)
        {
            for (int x = Math.Max(0, column - Reach); x <= Math.Min(side - 1, column + Reach); x++)
            {
                if (blocked[z * side + x])
                    nearest = MathF.Min(nearest, (x - column) * (x - column) + (z - row) * (z - row));
            }
        }
        return MathF.Sqrt(nearest) / PerMetre;
    }
}
