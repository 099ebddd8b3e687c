namespace Ardo.World;

/// <summary>Lets an effect glow in beats.</summary>
public sealed class TexPowerControl : Component
{
    const float BEATS = 1.6f;

    /// <summary>How bright it is at most; 1 is as it was made.</summary>
    public float TexPower = 1;

    protected override void Update() =>
        Node.Get<Renderer>()?.Material.Set("_TexPower", SpaceMath.Lerp(1, TexPower, 0.5f + (0.5f * MathF.Sin(Clock.Time * MathF.Tau * BEATS))));
}
