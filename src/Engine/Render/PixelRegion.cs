namespace Ardo.Engine;

/// <summary>A part of a picture, from its top left.</summary>
readonly record struct PixelRegion(int X, int Y, int Width, int Height);
