namespace Ardo.Engine;

/// <summary>Gives the picture other colours: a tint, and a look-up picture of n slices with n × n colours side by side.</summary>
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

    /// <summary>Strength of the look-up picture, 0 to 1.</summary>
    public float Amount { get; set; } = 1;

    internal Texture? Before { get; private set; }

    /// <summary>How far the present look-up picture has replaced the one before.</summary>
    internal float Share =>
        m_blendSeconds <= 0 ? 1 : Math.Clamp((float)((Clock.RealTime - m_blendFrom) / m_blendSeconds), 0, 1);

    /// <summary>Goes from the look-up picture before to the present one in some seconds.</summary>
    public void Blend(float seconds) => (m_blendFrom, m_blendSeconds) = (Clock.RealTime, seconds);
}
