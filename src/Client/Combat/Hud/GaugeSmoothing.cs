namespace Ardo.Combat;

/// <summary>Moves a gauge smoothly to a new value.</summary>
public static class GaugeSmoothing
{
    /// <summary>
    /// At thirty steps a second, each step leaves this share of the remaining distance. Below <see cref="NEAR"/> the gauge jumps to its target.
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
