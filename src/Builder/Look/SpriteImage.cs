using SkiaSharp;

namespace Ardo.Builder.Look;

/// <summary>A drawn sprite, before it is packed into an atlas.</summary>
public sealed record SpriteImage(SpriteRecipe Recipe, SKBitmap Bitmap);
