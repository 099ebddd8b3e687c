namespace Ardo.Combat;

/// <summary>Lets a gauge glide to a new value.</summary>
public static class GaugeSmoothing
{
    /// <summary>The share of the way that is left after one of thirty steps a second.</summary>
    const float LEFT = 0.8f, STEPS = 30, NEAR = 0.01f;

    /// <summary>One frame of the way; whether there is more of it.</summary>
    public static bool Step(Bar gauge, float target)
    {
        float left = (target - gauge.Value) * MathF.Pow(LEFT, Clock.Delta * STEPS);
        bool more = MathF.Abs(left) > NEAR;
        gauge.Value = more ? target - left : target;
        return more;
    }
}
