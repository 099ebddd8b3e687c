namespace Ardo.Engine;

/// <summary>The stick that moves an axis, and the keys that set the axis to −1 or 1.</summary>
sealed record AxisBinding(int Stick, List<string> Less, List<string> More);
