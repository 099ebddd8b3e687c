/*
 * Interpolates linearly between two Vector2 values over time, by passing Vector2.Lerp to the base
 * class.
 */
namespace Ardo.Core;

/// <inheritdoc/>
public sealed class Vector2InterpolationFromTime() : TInterpolationFromTime<Vector2>(Vector2.Lerp)
{
    public Vector2InterpolationFromTime(Vector2 from, Vector2 to, float duration, bool start)
        : this() => Reset(from, to, duration, start);
}
