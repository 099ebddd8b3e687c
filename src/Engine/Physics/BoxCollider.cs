/*
 * Answers ray, nearest point and bounds queries for a box that may be rotated and scaled by its
 * node. The size zero means that the box is not measured yet; Fit then takes centre and size from
 * the mesh or widget. Both properties call Fit first, so the queries must read them and not the
 * fields. The setters end with Change to report the new shape.
 */
namespace Ardo.Engine;

/// <summary>A box in its node's local space. If no size is set, the bounds of the node's mesh or widget are used.</summary>
public sealed class BoxCollider : Collider
{
    Vector3 m_center, m_size;

    public Vector3 Center
    {
        get
        {
            Fit();
            return m_center;
        }
        set
        {
            // Measures before the centre is replaced; a later Fit would overwrite the new centre
            // while the size is still zero.
            Fit();
            m_center = value;
            Change();
        }
    }

    public Vector3 Size
    {
        get
        {
            Fit();
            return m_size;
        }
        set
        {
            // Measures first to keep the fitted centre, since Fit does nothing once a size is set.
            Fit();
            m_size = Vector3.Abs(value);
            Change();
        }
    }

    internal override bool Raycast(Ray ray, float length, out float distance)
    {
        distance = 0;
        if (!Matrix4x4.Invert(Node.WorldMatrix, out Matrix4x4 inverse))
            return false;
        // The direction is not normalised again after the transform, so distances along it remain
        // those of the world ray and can be compared with length.
        Vector3 origin = Vector3.Transform(ray.Origin, inverse) - Center, direction = Vector3.TransformNormal(ray.Direction, inverse), half = Size / 2;
        (float enter, float leave) = (float.NegativeInfinity, float.PositiveInfinity);
        for (int axis = 0; axis < 3; axis++)
        {
            if (MathF.Abs(direction[axis]) < 1e-12f)
            {
                // A ray parallel to these two faces can hit only if it starts between them.
                if (MathF.Abs(origin[axis]) > half[axis])
                    return false;
                continue;
            }
            float a = (-half[axis] - origin[axis]) / direction[axis], b = (half[axis] - origin[axis]) / direction[axis];
            (enter, leave) = (MathF.Max(enter, MathF.Min(a, b)), MathF.Min(leave, MathF.Max(a, b)));
        }
        distance = enter;
        // A negative enter means that the ray starts inside the box or beyond it, which is no hit.
        // From 5 before the centre of a box with half size 1, enter is 4 and leave 6.
        return enter >= 0 && enter <= leave && enter <= length;
    }

    internal override Vector3 Closest(Vector3 point)
    {
        // Calculates in the node's rotated but unscaled axes, since scaling would distort distances.
        (Quaternion turn, Vector3 scale) = (Node.Rotation, Vector3.Abs(Node.Scale));
        Vector3 center = Node.ToWorld(Center), half = Size / 2 * scale;
        Vector3 own = Vector3.Transform(point - center, Quaternion.Conjugate(turn));
        return center + Vector3.Transform(Vector3.Clamp(own, -half, half), turn);
    }

    private protected override Bounds Measure() => new Bounds(Center - Size / 2, Center + Size / 2).In(Node.WorldMatrix);

    void Fit()
    {
        // Without a mesh or widget the size stays zero, so the next access tries again.
        if (m_size != Vector3.Zero || Node == null)
            return;
        Bounds bounds = Bounds.Empty;
        if (Node.Get<MeshRenderer>()?.Mesh is { } mesh)
            bounds = mesh.Bounds;
        else if (Node.Get<UiRect>() is { } rect)
            foreach (Vector3 corner in rect.Corners)
                bounds.Include(Node.ToLocal(corner));
        if (!bounds.IsEmpty)
            (m_center, m_size) = (bounds.Center, bounds.Size);
    }
}
