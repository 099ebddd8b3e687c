namespace Ardo.Core;

/// <inheritdoc/>
public sealed class Vector3InterpolationFromTime() : TInterpolationFromTime<Vector3>(Vector3.Lerp);
