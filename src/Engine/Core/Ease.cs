/*
 * Turns progress in time into progress in value by arithmetic alone, without any state. At picks
 * the formula: the power curves go through In, Out and InOut, which all rest on Power, and the
 * elastic ones shape Wave with an exponential. Only linear and spring limit t to 0 to 1; elsewhere
 * the caller must keep that range, since easeInCirc, for example, gives NaN above 1.
 */
using static System.MathF;

namespace Ardo.Engine;

/// <summary>The functions behind <see cref="EaseType"/>, which map progress in time to progress in value.</summary>
public static class Ease
{
    /// <summary>
    /// Shift must stay a quarter of Period: Wave(0) is then -1, so easeOutElastic starts at 1 * -1
    /// + 1 = 0.
    /// </summary>
    const float Back = 1.70158f, BackInOut = 2.5949094f, Period = 0.3f, Shift = 0.075f;

    /// <summary>
    /// Returns the progress in value for a progress in time: 0 is the start, 1 the end. Always 0 for <see cref="EaseType.punch"/>, which has no end value; see
    /// <see cref="Punch"/>.
    /// </summary>
    public static float At(EaseType ease, float t) => ease switch
    {
        EaseType.easeInQuad => In(t, 2),
        EaseType.easeOutQuad => -t * (t - 2),
        EaseType.easeInOutQuad => InOut(t, 2),
        EaseType.easeInCubic => In(t, 3),
        EaseType.easeOutCubic => Out(t, 3),
        EaseType.easeInOutCubic => InOut(t, 3),
        EaseType.easeInQuart => In(t, 4),
        EaseType.easeOutQuart => Out(t, 4),
        EaseType.easeInOutQuart => InOut(t, 4),
        EaseType.easeInQuint => In(t, 5),
        EaseType.easeOutQuint => Out(t, 5),
        EaseType.easeInOutQuint => InOut(t, 5),
        EaseType.easeInSine => 1 - Cos(t * PI / 2),
        EaseType.easeOutSine => Sin(t * PI / 2),
        EaseType.easeInOutSine => (1 - Cos(PI * t)) / 2,
        EaseType.easeInExpo => Pow(2, 10 * (t - 1)),
        EaseType.easeOutExpo => 1 - Pow(2, -10 * t),
        EaseType.easeInOutExpo => t < 0.5f ? Pow(2, 10 * (2 * t - 1)) / 2 : (2 - Pow(2, -10 * (2 * t - 1))) / 2,
        EaseType.easeInCirc => 1 - Sqrt(1 - t * t),
        EaseType.easeOutCirc => Sqrt(1 - (t - 1) * (t - 1)),
        EaseType.easeInOutCirc => t < 0.5f ? (1 - Sqrt(1 - 4 * t * t)) / 2 : (Sqrt(1 - (2 * t - 2) * (2 * t - 2)) + 1) / 2,
        EaseType.linear => Math.Clamp(t, 0, 1),
        EaseType.spring => Spring(Math.Clamp(t, 0, 1)),
        EaseType.easeInBounce => 1 - Bounce(1 - t),
        EaseType.easeOutBounce => Bounce(t),
        EaseType.easeInOutBounce => t < 0.5f ? (1 - Bounce(1 - 2 * t)) / 2 : Bounce(2 * t - 1) / 2 + 0.5f,
        EaseType.easeInBack => t * t * ((Back + 1) * t - Back),
        EaseType.easeOutBack => (t - 1) * (t - 1) * ((Back + 1) * (t - 1) + Back) + 1,
        EaseType.easeInOutBack => BackBoth(2 * t),
        EaseType.easeInElastic or EaseType.easeOutElastic or EaseType.easeInOutElastic when t is 0 or 1 => t,
        EaseType.easeInElastic => -Pow(2, 10 * (t - 1)) * Wave(t - 1),
        EaseType.easeOutElastic => Pow(2, -10 * t) * Wave(t) + 1,
        EaseType.easeInOutElastic => t < 0.5f ? -Pow(2, 10 * (2 * t - 1)) * Wave(2 * t - 1) / 2 : Pow(2, -10 * (2 * t - 1)) * Wave(2 * t - 1) / 2 + 1,
        _ => 0,
    };

    /// <summary>Returns a damped oscillation around zero.</summary>
    public static float Punch(float amplitude, float t) => t is 0 or 1 ? 0 : amplitude * Pow(2, -10 * t) * Sin(t * 2 * PI / Period);

    static float In(float t, int power) => Power(t, power);

    /// <summary>
    /// In turned by half a circle: Out(0.25, 3) = 1 - 0.75³ ≈ 0.578.
    /// </summary>
    static float Out(float t, int power) => 1 - Power(1 - t, power);

    /// <summary>
    /// Each half is scaled to half size, so both meet at 0.5: for power 2, t = 0.25 gives 0.125 and
    /// t = 0.75 gives 0.875.
    /// </summary>
    static float InOut(float t, int power) => t < 0.5f ? Power(2 * t, power) / 2 : 1 - Power(2 - 2 * t, power) / 2;

    static float Power(float t, int power)
    {
        float product = t;
        // Starts at 1 because product already holds one factor.
        for (int i = 1; i < power; i++)
            product *= t;
        return product;
    }

    static float Wave(float t) => Sin((t - Shift) * 2 * PI / Period);

    /// <summary>
    /// Needs t of at most 1, which At ensures: a negative base with the exponent 2.2 would give
    /// NaN. At t = 1 the power is 0, which leaves exactly 1.
    /// </summary>
    static float Spring(float t) => (Sin(t * PI * (0.2f + 2.5f * t * t * t)) * Pow(1 - t, 2.2f) + t) * (1 + 1.2f * (1 - t));

    /// <summary>
    /// Four parabolas that touch 1 at t ≈ 0.364, 0.727, 0.909 and 1, and dip to 0.75, 0.9375 and
    /// 0.984375 between.
    /// </summary>
    static float Bounce(float t)
    {
        // Equals 2.75², so the first arc reaches 1 at t = 1 / 2.75.
        const float k = 7.5625f;
        return t switch
        {
            < 1 / 2.75f => k * t * t,
            < 2 / 2.75f => k * (t - 1.5f / 2.75f) * (t - 1.5f / 2.75f) + 0.75f,
            < 2.5f / 2.75f => k * (t - 2.25f / 2.75f) * (t - 2.25f / 2.75f) + 0.9375f,
            _ => k * (t - 2.625f / 2.75f) * (t - 2.625f / 2.75f) + 0.984375f,
        };
    }

    /// <summary>
    /// Takes doubled time, 0 to 2; both branches give 0.5 at u = 1.
    /// </summary>
    static float BackBoth(float u) => u < 1
        ? u * u * ((BackInOut + 1) * u - BackInOut) / 2
        : ((u - 2) * (u - 2) * ((BackInOut + 1) * (u - 2) + BackInOut) + 2) / 2;
}
