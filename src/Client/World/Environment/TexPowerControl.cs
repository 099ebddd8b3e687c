namespace Ardo.World;

/// <summary>Sets the brightness of an effect, or makes it pulsate.</summary>
public sealed class TexPowerControl : Component
{
    /// <summary>The brightness; 1 is the original one. A pulsating effect changes between 1 and this value.</summary>
    public float TexPower = 1;

    /// <summary>Pulses per second; 0 for a steady brightness.</summary>
    public float Beats;

    protected override void Update() =>
        Node.Get<Renderer>()?.Material.Set(
            "_TexPower", Beats == 0 ? TexPower : SpaceMath.Lerp(1, TexPower, 0.5f + (0.5f * MathF.Sin(Clock.Time * MathF.Tau * Beats))));
}
