/*
 * Supplies float.Lerp to the generic interpolation; the second constructor also calls Reset at
 * once.
 */
namespace Ardo.Core;

/// <inheritdoc/>
public sealed class FloatInterpolationFromTime() : TInterpolationFromTime<float>(float.Lerp)
{
    public FloatInterpolationFromTime(float from, float to, float duration, bool start)
        : this() => Reset(from, to, duration, start);
}
