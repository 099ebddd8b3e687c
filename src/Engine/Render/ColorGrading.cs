namespace Ardo.Engine;

/// <summary>Post-processing effect that changes colours by a tint and a lookup texture. The texture contains n slices of n × n colours side by side.</summary>
public sealed class ColorGrading
{
    double m_blendFrom;
    double m_blendSeconds;

    public bool Enabled { get; set; }
    public Color Tint { get; set; } = Color.White;
    public Texture? Lookup
    {
        get;
        set
        {
            if (field != value)
                Before = field;
            field = value;
        }
    }

    /// <summary>Strength of the lookup texture, 0 to 1.</summary>
    public float Amount { get; set; } = 1;

    internal Texture? Before { get; private set; }

    /// <summary>How far the current lookup texture has replaced the previous one, 0 to 1.</summary>
    internal float Share =>
        m_blendSeconds <= 0 ? 1 : Math.Clamp((float)((Clock.RealTime - m_blendFrom) / m_blendSeconds), 0, 1);

    /// <summary>Blends from the previous lookup texture to the current one in the given time.</summary>
    public void Blend(float seconds) => (m_blendFrom, m_blendSeconds) = (Clock.RealTime, seconds);
}
