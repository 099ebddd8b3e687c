namespace Ardo.Engine;

/// <summary>A point of a <see cref="Curve"/>, with the curve's slope before and after it (value per unit of time).</summary>
public readonly record struct CurveKey(float Time, float Value, float SlopeIn = 0, float SlopeOut = 0);
