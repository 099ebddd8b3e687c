namespace Ardo.Engine;

public sealed partial class Node
{
    Vector3 m_localPosition, m_localScale = Vector3.One, m_scale;
    Quaternion m_localRotation = Quaternion.Identity, m_rotation;
    Matrix4x4 m_world;
    int m_poseVersion;
    bool m_moved = true;
    bool m_stale = true; // Whether the world matrix is out of date. Then all nodes below are stale, too, and their Moved is true.

    /// <summary>Called when the node's world matrix becomes out of date. Further changes cause no call until the matrix has been read again.</summary>
    internal Action<Node>? Followers { get; set; }

    public Vector3 LocalPosition
    {
        get => m_localPosition;
        set
        {
            if (m_localPosition == value)
                return;
            m_localPosition = value;
            MarkMoved();
        }
    }

    public Quaternion LocalRotation
    {
        get => m_localRotation;
        set
        {
            if (m_localRotation == value)
                return;
            m_localRotation = value;
            MarkMoved();
        }
    }

    public Vector3 LocalScale
    {
        get => m_localScale;
        set
        {
            if (m_localScale == value)
                return;
            m_localScale = value;
            MarkMoved();
        }
    }

    /// <summary>Rotation in degrees about x, y and z. Reading returns values from 0 up to 360.</summary>
    public Vector3 LocalAngles { get => SpaceMath.Angles(m_localRotation); set => LocalRotation = SpaceMath.Euler(value.X, value.Y, value.Z); }

    public Vector3 Position { get => WorldMatrix.Translation; set => LocalPosition = Parent == null ? value : Parent.ToLocal(value); }

    public Quaternion Rotation
    {
        get
        {
            _ = WorldMatrix;
            return m_rotation;
        }
        set => LocalRotation = Parent == null ? value : Quaternion.Normalize(Quaternion.Inverse(Parent.Rotation) * value);
    }

    public Vector3 Angles { get => SpaceMath.Angles(Rotation); set => Rotation = SpaceMath.Euler(value.X, value.Y, value.Z); }

    /// <summary>The product of the scales of this node and all above it.</summary>
    public Vector3 Scale
    {
        get
        {
            _ = WorldMatrix;
            return m_scale;
        }
    }

    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rotation);

    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);

    public Vector3 Forward { get => Vector3.Transform(Vector3.UnitZ, Rotation); set => Rotation = SpaceMath.Look(value); }

    /// <summary>Whether the node's world matrix has changed since this property was last set to false.</summary>
    public bool Moved
    {
        get => m_moved;
        set
        {
            _ = WorldMatrix; // Updates a stale matrix first, so that the next change is noticed.
            m_moved = value;
        }
    }

    /// <summary>Transforms from the node's local space to the world, for row vectors.</summary>
    public ref readonly Matrix4x4 WorldMatrix
    {
        get
        {
            if (m_stale)
                Place();
            return ref m_world;
        }
    }

    /// <summary>Changes whenever the node's world matrix changes, so that callers know when values derived from the matrix are out of date.</summary>
    public int PoseVersion
    {
        get
        {
            _ = WorldMatrix;
            return m_poseVersion;
        }
    }

    public Vector3 ToWorld(Vector3 point) => Vector3.Transform(point, WorldMatrix);

    public Vector3 ToLocal(Vector3 point) => Matrix4x4.Invert(WorldMatrix, out Matrix4x4 inverse) ? Vector3.Transform(point, inverse) : Vector3.Zero;

    void SetWorld(Vector3 position, Quaternion rotation, Vector3 scale)
    {
        Position = position;
        Rotation = rotation;
        Vector3 above = Parent?.Scale ?? Vector3.One;
        LocalScale = new(Share(scale.X, above.X), Share(scale.Y, above.Y), Share(scale.Z, above.Z));

        static float Share(float whole, float above) => above == 0 ? 1 : whole / above;
    }

    void Place()
    {
        m_world = Matrix4x4.CreateFromQuaternion(m_localRotation);
        (m_world.M11, m_world.M12, m_world.M13) = (m_world.M11 * m_localScale.X, m_world.M12 * m_localScale.X, m_world.M13 * m_localScale.X);
        (m_world.M21, m_world.M22, m_world.M23) = (m_world.M21 * m_localScale.Y, m_world.M22 * m_localScale.Y, m_world.M23 * m_localScale.Y);
        (m_world.M31, m_world.M32, m_world.M33) = (m_world.M31 * m_localScale.Z, m_world.M32 * m_localScale.Z, m_world.M33 * m_localScale.Z);
        m_world.Translation = m_localPosition;
        (m_rotation, m_scale) = (m_localRotation, m_localScale);
        if (Parent != null)
        {
            m_world *= Parent.WorldMatrix;
            (m_rotation, m_scale) = (Parent.m_rotation * m_localRotation, Parent.m_scale * m_localScale);
        }
        m_poseVersion++;
        m_stale = false;
    }

    void MarkMoved()
    {
        m_moved = true;
        if (m_stale)
            return;
        m_stale = true;
        Followers?.Invoke(this);
        foreach (Node child in m_children)
            child.MarkMoved();
    }
}
