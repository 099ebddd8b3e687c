/*
 * A sphere set in the node's local space, whose center and radius are converted to world space
 * whenever a query or the bounds need them.
 */
namespace Ardo.Engine;

public sealed class SphereCollider : Collider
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

    /// <summary>Grows with the object's largest scale.</summary>
    public float Radius
    {
        get;
        set
        {
            field = value;
            Change();
        }
    } = 0.5f;

    /// <summary>
    /// Uneven scaling doesn't make an ellipsoid: a radius of 0.5 with a largest scale of 3 gives
    /// 1.5 in every direction.
    /// </summary>
    float WorldRadius => Radius * Shapes.Largest(Node.Scale);

    internal override bool Meets(Ray ray, float length, out float distance) => Shapes.MeetSphere(ray, length, Node.ToWorld(Center), WorldRadius, out distance);

    internal override Vector3 Closest(Vector3 point) => Shapes.Into(Node.ToWorld(Center), WorldRadius, point);

    private protected override Bounds Measure()
    {
        Vector3 center = Node.ToWorld(Center), reach = new(WorldRadius);
        return new(center - reach, center + reach);
    }
}
