namespace Ardo.Engine;

/// <summary>Exponential easing towards a target, independent of the frame rate. A strength of 1000 reaches it at once.</summary>
public static class Spring
{
    const float FrameMilliseconds = 1000f / 60; // UI speeds are distances per 1/60 s.

    /// <summary>Returns the share of the distance that is covered after this time.</summary>
    public static float Share(float strength, float seconds) => 1 - MathF.Pow(Rest(strength), seconds * 1000);

    public static float Lerp(float from, float to, float strength, float seconds) => from + (to - from) * Share(strength, seconds);

    public static Vector3 Lerp(Vector3 from, Vector3 to, float strength, float seconds) => from + (to - from) * Share(strength, seconds);

    /// <summary>Reduces a speed and returns the distance that it covers in this time.</summary>
    public static Vector3 Dampen(ref Vector3 speed, float strength, float seconds)
    {
        Vector3 move = speed * Reach(strength, seconds);
        speed *= 1 - Share(strength, seconds);
        return move;
    }

    public static float Dampen(ref float speed, float strength, float seconds)
    {
        float move = speed * Reach(strength, seconds);
        speed *= 1 - Share(strength, seconds);
        return move;
    }

    // Returns the distance that a speed of initially 1 covers in this time while it decreases.
    static float Reach(float strength, float seconds)
    {
        float rest = Rest(strength), all = seconds * 1000;
        return (rest <= 0 ? 0 : rest >= 1 ? all : (MathF.Pow(rest, all) - 1) / MathF.Log(rest)) / FrameMilliseconds;
    }

    static float Rest(float strength) => 1 - Math.Clamp(strength, 0, 1000) / 1000;
}
