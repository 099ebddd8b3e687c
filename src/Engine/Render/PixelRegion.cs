namespace Ardo.Engine;

/// <summary>A part of a texture in pixels; X and Y count from the top left.</summary>
readonly record struct PixelRegion(int X, int Y, int Width, int Height);
