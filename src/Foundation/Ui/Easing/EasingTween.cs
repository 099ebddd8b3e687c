namespace Ardo.Ui;

/// <summary>Interpolation along easing curves.</summary>
public static class EasingTween
{
    /// <summary>Returns a function of start, end and progress (0 to 1); null for "punch", which has no end value.</summary>
    public static Func<float, float, float, float>? GetEasingFunction(EaseType ease) =>
        ease is < 0 or >= EaseType.punch ? null : (start, end, value) => start + ((end - start) * Ease.At(ease, value));

    public static float punch(float amplitude, float t) => Ease.Punch(amplitude, t);

    /// <summary>Interpolates between two angles in degrees along the shorter way.</summary>
    public static float clerp(float start, float end, float t)
    {
        float way = end - start;
        if (way < -180) way += 360;
        else if (way > 180) way -= 360;
        return start + (way * t);
    }
}
