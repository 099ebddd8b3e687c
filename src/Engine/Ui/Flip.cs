namespace Ardo.Engine;

/// <summary>How a sprite is mirrored.</summary>
public enum Flip
{
    Nothing = 0,
    Horizontally = 1,
    Vertically = 2,
    Both = 3,
}
