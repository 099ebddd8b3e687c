namespace Ardo.Engine;

/// <summary>
/// A sprite in an atlas, in pixels from the top left. Left, Right, Top and Bottom are the borders that keep their size when the sprite is sliced. Overhang is
/// the width of the margin that is drawn outside the widget on all sides.
/// </summary>
public sealed record AtlasSprite(string Name, int X, int Y, int Width, int Height, int Left, int Right, int Top, int Bottom, int Overhang);
