namespace Ardo.Engine;

/// <summary>What lies under a point of the screen.</summary>
readonly record struct UiHit(TouchArea Area, UiCamera Camera)
{
    /// <summary>Where a line meets the object's own plane z = 0, in the object's space; none when it runs along it.</summary>
    public static Vector3? OnPlane(Ray ray, Node plane) => Matrix4x4.Invert(plane.WorldMatrix, out Matrix4x4 toPlane) ? OnPlane(ray, toPlane) : null;

    public static Vector3? OnPlane(Ray ray, in Matrix4x4 toPlane)
    {
        Vector3 from = Vector3.Transform(ray.Origin, toPlane), step = Vector3.TransformNormal(ray.Direction, toPlane);
        if (MathF.Abs(step.Z) < 1e-9f)
            return null;
        Vector3 point = from - step * (from.Z / step.Z);
        return new(point.X, point.Y, 0);
    }
}
