namespace Ardo.Engine;

/// <summary>The volume that a camera sees, as six planes.</summary>
readonly struct Frustum
{
    readonly Vector4 m_left, m_right, m_bottom, m_top, m_near, m_far;

    public Frustum(in Matrix4x4 m)
    {
        var x = new Vector4(m.M11, m.M21, m.M31, m.M41);
        var y = new Vector4(m.M12, m.M22, m.M32, m.M42);
        var z = new Vector4(m.M13, m.M23, m.M33, m.M43);
        var w = new Vector4(m.M14, m.M24, m.M34, m.M44);
        (m_left, m_right, m_bottom, m_top, m_near, m_far) = (w + x, w - x, w + y, w - y, w + z, w - z);
    }

    /// <summary>Whether a box may be in view. Some boxes just outside the frustum's corners also count as visible.</summary>
    public bool Sees(in Bounds box)
    {
        var center = new Vector4((box.Min + box.Max) * .5f, 1);
        var half = (box.Max - box.Min) * .5f;
        return Before(m_left) && Before(m_right) && Before(m_bottom) && Before(m_top) && Before(m_near) && Before(m_far);

        bool Before(in Vector4 plane) =>
            Vector4.Dot(plane, center) + Vector3.Dot(Vector3.Abs(new Vector3(plane.X, plane.Y, plane.Z)), half) >= 0;
    }
}
