namespace Ardo.Engine;

/// <summary>A capsule along the node's y axis. The height includes both round ends.</summary>
public sealed class CapsuleCollider : Collider
{
    public Vector3 Center
    {
        get;
        set
        {
            field = value;
            Change();
        }
    }

    public float Radius
    {
        get;
        set
        {
            field = value;
            Change();
        }
    } = 0.5f;

    public float Height
    {
        get;
        set
        {
            field = value;
            Change();
        }
    } = 2;

    internal override bool Raycast(Ray ray, float length, out float distance)
    {
        (Vector3 low, Vector3 high, float radius) = Line();
        return ShapeMath.RaycastCapsule(ray, length, low, high, radius, out distance);
    }

    internal override Vector3 Closest(Vector3 point)
    {
        (Vector3 low, Vector3 high, float radius) = Line();
        return ShapeMath.ClampToSphere(ShapeMath.ClosestOnSegment(low, high, point), radius, point);
    }

    private protected override Bounds Measure()
    {
        (Vector3 low, Vector3 high, float radius) = Line();
        return new(Vector3.Min(low, high) - new Vector3(radius), Vector3.Max(low, high) + new Vector3(radius));
    }

    // Returns the capsule's axis (from the centre of one round end to that of the other) and its radius, in world space.
    (Vector3 Low, Vector3 High, float Radius) Line()
    {
        Vector3 scale = Vector3.Abs(Node.Scale);
        float radius = Radius * MathF.Max(scale.X, scale.Z);
        Vector3 center = Node.ToWorld(Center), half = Node.Up * MathF.Max(0, Height * scale.Y / 2 - radius);
        return (center - half, center + half, radius);
    }
}
