namespace Ardo.Engine;

/// <summary>What lies under a point of the screen.</summary>
readonly record struct UiHit(TouchArea Area, UiCamera Camera)
{
    /// <summary>Where a line meets the object's own plane z = 0, in the object's space; none when it runs along it.</summary>
    public static Vector3? OnPlane(Ray ray, Node plane)
    {
        Vector3 from = plane.ToLocal(ray.Origin), step = plane.ToLocal(ray.Origin + ray.Direction) - from;
        if (MathF.Abs(step.Z) < 1e-9f)
            return null;
        Vector3 point = from - step * (from.Z / step.Z);
        return new(point.X, point.Y, 0);
    }
}
