namespace Ardo.Engine;

/// <summary>
/// One picture of an atlas, in pixels from its top left. Borders are the parts that keep their size when
/// sliced; the overhang is drawn outside of the widget on every side.
/// </summary>
public sealed record AtlasSprite(string Name, int X, int Y, int Width, int Height, int Left, int Right, int Top, int Bottom, int Overhang);
