namespace Ardo.Engine;

/// <summary>
/// What moves one of the game's axes: a controller axis (0 left x, 1 left y, 2 right x, 3 right y), and the keys that set the value to −1 or 1.
/// </summary>
sealed record AxisBinding(int Stick, List<string> Less, List<string> More);
