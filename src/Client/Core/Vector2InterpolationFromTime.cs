namespace Ardo.Core;

/// <inheritdoc/>
public sealed class Vector2InterpolationFromTime() : TInterpolationFromTime<Vector2>(Vector2.Lerp);
