namespace Ardo.Engine;

/// <summary>Geometry of spheres, capsules and boxes.</summary>
static class ShapeMath
{
    public static float Largest(Vector3 scale) => MathF.Max(MathF.Abs(scale.X), MathF.Max(MathF.Abs(scale.Y), MathF.Abs(scale.Z)));

    /// <summary>Returns the point itself if it is inside the sphere, otherwise the closest point on the surface.</summary>
    public static Vector3 ClampToSphere(Vector3 center, float radius, Vector3 point)
    {
        Vector3 way = point - center;
        float length = way.Length();
        return length <= radius ? point : center + way * (radius / length);
    }

    public static Vector3 ClosestOnSegment(Vector3 a, Vector3 b, Vector3 point)
    {
        Vector3 line = b - a;
        float square = line.LengthSquared();
        return square < 1e-12f ? a : a + line * Math.Clamp(Vector3.Dot(point - a, line) / square, 0, 1);
    }

    public static bool RaycastSphere(Ray ray, float length, Vector3 center, float radius, out float distance)
    {
        Vector3 from = ray.Origin - center;
        float along = Vector3.Dot(from, ray.Direction), outside = from.LengthSquared() - radius * radius, root = along * along - outside;
        distance = root < 0 ? 0 : -along - MathF.Sqrt(root);
        return root >= 0 && outside > 0 && distance >= 0 && distance <= length;
    }

    public static bool RaycastCapsule(Ray ray, float length, Vector3 low, Vector3 high, float radius, out float distance)
    {
        distance = 0;
        if (Vector3.DistanceSquared(ClosestOnSegment(low, high, ray.Origin), ray.Origin) <= radius * radius)
            return false;
        float best = float.PositiveInfinity;
        if (RaycastSphere(ray, length, low, radius, out float end))
            best = end;
        if (RaycastSphere(ray, length, high, radius, out end))
            best = MathF.Min(best, end);
        Vector3 axis = SpaceMath.Normalize(high - low);
        if (axis != Vector3.Zero)
        {
            // Intersects the ray with the cylinder, in the plane perpendicular to its axis.
            Vector3 from = ray.Origin - low, flat = ray.Direction - axis * Vector3.Dot(ray.Direction, axis), flatFrom = from - axis * Vector3.Dot(from, axis);
            float a = flat.LengthSquared(), b = Vector3.Dot(flat, flatFrom), c = flatFrom.LengthSquared() - radius * radius, root = b * b - a * c;
            if (a > 1e-12f && root >= 0)
            {
                float side = (-b - MathF.Sqrt(root)) / a, height = Vector3.Dot(from + ray.Direction * side, axis);
                if (side >= 0 && side <= length && height >= 0 && height <= Vector3.Distance(low, high))
                    best = MathF.Min(best, side);
            }
        }
        distance = best;
        return best <= length;
    }

    /// <summary>Whether a ray passes through a box within a length. inverse is 1 divided by the ray's direction.</summary>
    public static bool Crosses(Bounds box, Vector3 origin, Vector3 inverse, float length)
    {
        Vector3 a = (box.Min - origin) * inverse, b = (box.Max - origin) * inverse;
        // If the ray runs along a face, 0 × ∞ gives NaN, which MaxNumber and MinNumber ignore.
        Vector3 low = Vector3.Min(a, b), high = Vector3.Max(a, b);
        float enter = float.MaxNumber(0, float.MaxNumber(low.X, float.MaxNumber(low.Y, low.Z))), leave = float.MinNumber(length,
            float.MinNumber(high.X, float.MinNumber(high.Y, high.Z)));
        return enter <= leave + 1e-4f;
    }
}
