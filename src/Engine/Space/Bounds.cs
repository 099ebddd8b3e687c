/*
 * Measures, combines and tests boxes that are stored as two corners, Min and Max. To enclose a set
 * of points, start from Empty and call Include for each, since a default box already contains the
 * origin. The constructor doesn't sort the corners, so callers must pass the lower one first.
 */
namespace Ardo.Engine;

/// <summary>An axis-aligned box. Points on its faces are inside.</summary>
public record struct Bounds
{
    public Vector3 Min, Max;

    public Bounds(Vector3 min, Vector3 max) => (Min, Max) = (min, max);

    /// <summary>A box that contains nothing, to which points can be added.</summary>
    public static Bounds Empty => new(new(float.PositiveInfinity), new(float.NegativeInfinity));

    public readonly bool IsEmpty => Min.X > Max.X;

    public readonly Vector3 Center => (Min + Max) / 2;

    public readonly Vector3 Size => Max - Min;

    public readonly Vector3 Closest(Vector3 p) => Vector3.Clamp(p, Min, Max);

    public readonly bool Contains(Vector3 p) => Closest(p) == p;

    /// <summary>
    /// Boxes that only touch overlap too.
    /// </summary>
    public readonly bool Overlaps(Bounds other) =>
        Min.X <= other.Max.X && Max.X >= other.Min.X && Min.Y <= other.Max.Y && Max.Y >= other.Min.Y && Min.Z <= other.Max.Z && Max.Z >= other.Min.Z;

    public void Include(Vector3 p) => (Min, Max) = (Vector3.Min(Min, p), Vector3.Max(Max, p));

    public void Include(Bounds other) => (Min, Max) = (Vector3.Min(Min, other.Min), Vector3.Max(Max, other.Max));

    /// <summary>Returns the axis-aligned box around this one after a transformation.</summary>
    public readonly Bounds In(in Matrix4x4 matrix)
    {
        // The infinite corners would turn into NaN below.
        if (IsEmpty)
            return this;
        Vector3 center = Vector3.Transform(Center, matrix), half = Size / 2;
        // Each matrix row shows where one axis of the box goes; absolute values add up the
        // farthest extent. Turned by 90° about z, half sizes (2, 1, 1) become (1, 2, 1).
        Vector3 reach = Vector3.Abs(new(matrix.M11, matrix.M12, matrix.M13)) * half.X
            + Vector3.Abs(new(matrix.M21, matrix.M22, matrix.M23)) * half.Y
            + Vector3.Abs(new(matrix.M31, matrix.M32, matrix.M33)) * half.Z;
        return new(center - reach, center + reach);
    }
}
