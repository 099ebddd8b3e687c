namespace Ardo.Combat;

/// <summary>Moves a gauge smoothly to a new value.</summary>
public static class GaugeSmoothing
{
    /// <summary>
    /// The gauge takes STEPS steps a second, and after each step the share LEFT of the distance to the target remains. Below the distance NEAR the gauge jumps
    /// to the target.
    /// </summary>
    const float LEFT = 0.8f, STEPS = 30, NEAR = 0.01f;

    /// <summary>Moves the gauge for one frame. Returns false once the target is reached.</summary>
    public static bool Step(Bar gauge, float target)
    {
        float left = (target - gauge.Value) * MathF.Pow(LEFT, Clock.Delta * STEPS);
        bool more = MathF.Abs(left) > NEAR;
        gauge.Value = more ? target - left : target;
        return more;
    }
}
