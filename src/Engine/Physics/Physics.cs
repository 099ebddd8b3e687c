namespace Ardo.Engine;

/// <summary>Queries for colliders. Masks select layers; triggers are ignored.</summary>
public static class Physics
{
    const int MostSteps = 48;
    const float Touching = 1e-3f;

    static Collisions World => App.System<Collisions>();

    /// <summary>
    /// Whether a ray hits a collider within a length; sets <paramref name="hit"/> to the nearest hit. Colliders around the ray's origin aren't hit.
    /// </summary>
    public static bool Cast(Ray ray, float length, int mask, out Hit hit)
    {
        Ray unit = Unit(ray);
        (Collider? nearest, float distance) = (null, length);
        Vector3 inverse = Vector3.One / unit.Direction;
        foreach (Collider collider in World.Near(Along(unit, length, 0), mask))
            if (!collider.IsTrigger && ShapeMath.Crosses(collider.Box, unit.Origin, inverse, distance) && collider.Raycast(unit, distance, out float found)
                && (nearest == null || found < distance))
                (nearest, distance) = (collider, found);
        hit = nearest == null ? default : HitOf(unit, distance, nearest);
        return nearest != null;
    }

    /// <summary>Returns all colliders that a ray hits, the farthest first.</summary>
    public static IReadOnlyList<Hit> CastAll(Ray ray, float length, int mask)
    {
        Ray unit = Unit(ray);
        List<Hit> hits = [];
        Vector3 inverse = Vector3.One / unit.Direction;
        foreach (Collider collider in World.Near(Along(unit, length, 0), mask))
            if (!collider.IsTrigger && ShapeMath.Crosses(collider.Box, unit.Origin, inverse, length) && collider.Raycast(unit, length, out float found))
                hits.Add(HitOf(unit, found, collider));
        return [.. hits.OrderByDescending(hit => hit.Distance)];
    }

    /// <summary>Finds the colliders that a moving sphere hits. Fills the span with the nearest hits, sorted by distance, and returns their number.</summary>
    public static int CastSphere(Ray ray, float radius, float length, int mask, Span<Hit> hits)
    {
        Ray unit = Unit(ray);
        int count = 0;
        foreach (Collider collider in World.Near(Along(unit, length, radius), mask))
        {
            if (collider.IsTrigger || !BallMeets(collider, unit, radius, length, out float distance, out Vector3 point))
                continue;
            int place = count;
            while (place > 0 && hits[place - 1].Distance > distance)
                place--;
            if (place == hits.Length)
                continue;
            count = Math.Min(count + 1, hits.Length);
            hits[place..(count - 1)].CopyTo(hits[(place + 1)..]);
            hits[place] = new(point, distance, collider, collider.LightMapUv(point));
        }
        return count;
    }

    /// <summary>Returns all colliders that touch a sphere, in the order of their creation.</summary>
    public static IReadOnlyList<Collider> InSphere(Vector3 center, float radius, int mask)
    {
        List<Collider> found = [];
        foreach (Collider collider in World.Near(new(center - new Vector3(radius), center + new Vector3(radius)), mask))
            if (!collider.IsTrigger && Vector3.DistanceSquared(collider.Closest(center), center) <= radius * radius)
                found.Add(collider);
        return found;
    }

    static Ray Unit(Ray ray) => new(ray.Origin, SpaceMath.Normalize(ray.Direction));

    static Hit HitOf(Ray ray, float distance, Collider collider)
    {
        Vector3 point = ray.Origin + ray.Direction * distance;
        return new(point, distance, collider, collider.LightMapUv(point));
    }

    static Bounds Along(Ray ray, float length, float radius)
    {
        Vector3 end = ray.Origin + ray.Direction * MathF.Min(length, 1e6f), reach = new(radius);
        return new(Vector3.Min(ray.Origin, end) - reach, Vector3.Max(ray.Origin, end) + reach);
    }

    // Moves the sphere forward by its current distance to the shape, again and again until the two touch.
    static bool BallMeets(Collider collider, Ray ray, float radius, float length, out float distance, out Vector3 point)
    {
        (distance, point) = (0, default);
        for (int i = 0; i < MostSteps && distance <= length; i++)
        {
            Vector3 center = ray.Origin + ray.Direction * distance;
            point = collider.Closest(center);
            float apart = Vector3.Distance(point, center) - radius;
            if (apart < Touching)
                return i > 0 || apart > -Touching; // A shape that already overlaps the sphere at its start doesn't count as hit.
            distance += apart;
        }
        return false;
    }
}
