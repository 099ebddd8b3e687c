namespace Ardo.Engine;

/// <summary>The point of a widget that lies on its object's place.</summary>
public enum Pivot
{
    TopLeft,
    Top,
    TopRight,
    Left,
    Center,
    Right,
    BottomLeft,
    Bottom,
    BottomRight,
}
