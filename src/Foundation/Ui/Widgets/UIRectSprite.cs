/*
 * Cuts the part given by mRect out of an atlas sprite and recalculates the borders, so that the
 * area inside them is cut by the same fractions as the whole sprite.
 */
namespace Ardo.Ui;

/// <summary>Shows only a part of a sprite.</summary>
[Obsolete(ObsoleteReasons.WIDGET)]
public sealed class UIRectSprite : Sprite
{
    /// <summary>The visible part as fractions of the sprite's size, measured from its top left corner.</summary>
    public Rect mRect = new(0, 0, 1, 1);

    protected override AtlasSprite Cut(AtlasSprite sprite)
    {
        (int width, int height) = ((int)MathF.Round(sprite.Width * mRect.Width), (int)MathF.Round(sprite.Height * mRect.Height));
        (float innerWidth, float innerHeight) = (sprite.Width - sprite.Left - sprite.Right, sprite.Height - sprite.Top - sprite.Bottom);
        // A width of 100 with borders of 10 leaves 80 inside. With X and Width of 0.5, the left
        // border is 10 + 0.5 * (80 - 100) = 0 and the right one 50 - 0 - 40 = 10.
        int left = (int)MathF.Round(sprite.Left + (mRect.X * (innerWidth - sprite.Width)));
        int top = (int)MathF.Round(sprite.Top + (mRect.Y * (innerHeight - sprite.Height)));
        return sprite with
        {
            X = sprite.X + (int)MathF.Round(mRect.X * sprite.Width),
            Y = sprite.Y + (int)MathF.Round(mRect.Y * sprite.Height),
            Width = width,
            Height = height,
            Left = left,
            Top = top,
            Right = width - left - (int)MathF.Round(mRect.Width * innerWidth),
            Bottom = height - top - (int)MathF.Round(mRect.Height * innerHeight),
            Overhang = 0,
        };
    }
}
