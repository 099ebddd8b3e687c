namespace Ardo.Core;

/// <inheritdoc/>
public sealed class FloatInterpolationFromTime() : TInterpolationFromTime<float>(float.Lerp);
