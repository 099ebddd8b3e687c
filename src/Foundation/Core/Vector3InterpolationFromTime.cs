/*
 * Interpolates linearly between two Vector3 values over time, by passing Vector3.Lerp to the base
 * class.
 */
namespace Ardo.Core;

/// <inheritdoc/>
public sealed class Vector3InterpolationFromTime() : TInterpolationFromTime<Vector3>(Vector3.Lerp)
{
    public Vector3InterpolationFromTime(Vector3 from, Vector3 to, float duration, bool start)
        : this() => Reset(from, to, duration, start);
}
