namespace Ardo.Ui;

/// <summary>Selects which tweens of a list are played.</summary>
public enum eTWEEN_TYPE
{
    eTweenAll = 0,
    eTweenAlpha = 1,
    eTweenColor = 2,
    eTweenPosition = 3,
    eTweenRotation = 4,
    eTweenScale = 5,
    eTweenTransform = 6,
    End = 7,
}
