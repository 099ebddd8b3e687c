namespace Ardo.Engine;

/// <summary>A point of a <see cref="Curve"/> and how steeply the curve comes and leaves, in value a second.</summary>
public readonly record struct CurveKey(float Time, float Value, float SlopeIn = 0, float SlopeOut = 0);
