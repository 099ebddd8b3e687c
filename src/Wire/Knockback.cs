namespace Ardo.Wire;

/// <summary>How far a hit moves its target.</summary>
public static class Knockback
{
    /// <summary>
    /// Returns the metres by which a melee attack pushes its target away. A negative push pulls the target closer, but only until the two bodies touch.
    /// </summary>
    /// <param name="bodies">The sum of both radii.</param>
    public static double Of(double push, double distance, double bodies) => Math.Max(push, Math.Min(0, bodies - distance));
}
