using SkiaSharp;

namespace Ardo.Builder.Look;

/// <summary>A drawn sprite, still on its own.</summary>
public sealed record SpriteImage(SpriteRecipe Recipe, SKBitmap Bitmap);
