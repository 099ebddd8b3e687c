/*
 * Selects the formula that Ease.At evaluates; most curves come as a trio that is eased at the
 * start, at the end, or at both.
 */
namespace Ardo.Engine;

/// <summary>The easing functions of a <see cref="Tween"/>.</summary>
public enum EaseType
{
    /// <summary>
    /// Being 0, easeInQuad is also what an unset field holds.
    /// </summary>
    easeInQuad = 0, easeOutQuad = 1, easeInOutQuad = 2,
    easeInCubic = 3, easeOutCubic = 4, easeInOutCubic = 5,
    easeInQuart = 6, easeOutQuart = 7, easeInOutQuart = 8,
    easeInQuint = 9, easeOutQuint = 10, easeInOutQuint = 11,
    easeInSine = 12, easeOutSine = 13, easeInOutSine = 14,
    easeInExpo = 15, easeOutExpo = 16, easeInOutExpo = 17,
    easeInCirc = 18, easeOutCirc = 19, easeInOutCirc = 20,
    linear = 21, spring = 22,
    easeInBounce = 23, easeOutBounce = 24, easeInOutBounce = 25,
    easeInBack = 26, easeOutBack = 27, easeInOutBack = 28,
    easeInElastic = 29, easeOutElastic = 30, easeInOutElastic = 31,
    /// <summary>
    /// Ease.At has no case for it and falls through to 0.
    /// </summary>
    punch = 32,
}
