namespace Ardo.Ui;

/// <summary>The curves between two values.</summary>
public static class EasingTween
{
    /// <summary>Gives the value between a start and an end at a share of the time; a blow has no such way.</summary>
    public static Func<float, float, float, float>? GetEasingFunction(EaseType ease) =>
        ease is < 0 or >= EaseType.punch ? null : (start, end, value) => start + ((end - start) * Ease.At(ease, value));

    public static float punch(float amplitude, float t) => Ease.Punch(amplitude, t);

    /// <summary>Between two directions in degrees, the short way round.</summary>
    public static float clerp(float start, float end, float t)
    {
        float way = end - start;
        if (way < -180) way += 360;
        else if (way > 180) way -= 360;
        return start + (way * t);
    }
}
