namespace Ardo.Engine;

/// <summary>The side towards which a bar fills.</summary>
public enum BarDirection
{
    Right,
    Left,
    Up,
    Down,
}
