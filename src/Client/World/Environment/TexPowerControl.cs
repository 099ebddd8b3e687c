namespace Ardo.World;

/// <summary>Makes the brightness of an effect pulsate.</summary>
public sealed class TexPowerControl : Component
{
    const float BEATS = 1.6f;

    /// <summary>The highest brightness; 1 is the original one.</summary>
    public float TexPower = 1;

    protected override void Update() =>
        Node.Get<Renderer>()?.Material.Set("_TexPower", SpaceMath.Lerp(1, TexPower, 0.5f + (0.5f * MathF.Sin(Clock.Time * MathF.Tau * BEATS))));
}
