namespace Ardo.Engine;

/// <summary>A stick's direction, and the keys that push it to either side.</summary>
sealed record AxisBinding(int Stick, List<string> Less, List<string> More);
