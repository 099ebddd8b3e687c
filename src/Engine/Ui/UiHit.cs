namespace Ardo.Engine;

/// <summary>The result of a search for a touch area at a screen position.</summary>
readonly record struct UiHit(TouchArea Area, UiCamera Camera)
{
    /// <summary>Returns the intersection of a ray with a node's plane z = 0, in local space; null if the ray is parallel to it.</summary>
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
