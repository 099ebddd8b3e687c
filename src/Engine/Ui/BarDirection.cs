namespace Ardo.Engine;

/// <summary>Towards which side a bar fills.</summary>
public enum BarDirection
{
    Right,
    Left,
    Up,
    Down,
}
