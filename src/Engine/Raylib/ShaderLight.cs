namespace Ardo.Engine;

/// <summary>Light and fog in the form that the shaders need.</summary>
sealed class ShaderLight
{
    Vector3 m_sun, m_sky, m_ground, m_lamp, m_fog, m_fogSun;
    Vector4 m_fogRange;
    float m_lowSun;

    /// <summary>Takes over the given lighting.</summary>
    public ShaderLight Take(LightingRecord light)
    {
        Direction = SpaceMath.Normalize(light.SunDirection);
        m_sun = Linear(light.SunColor) * light.SunIntensity;
        m_sky = Linear(light.Ambient);
        m_ground = light.GroundAmbient is { } ground ? Linear(ground) : m_sky * new Vector3(.76f, .47f, .32f);
        (Lamps, m_lowSun) = (light.Lamps, light.LowSun);
        m_lamp = new Vector3(1, .58f, .24f) * (1.75f * Lamps * Lamps);
        m_fog = Linear(light.FogColor);
        m_fogSun = light.FogSunColor is { } fogSun ? Linear(fogSun) : m_fog + m_sun * new Vector3(.26f, .11f, -.12f);
        m_fogRange = new Vector4(light.FogStart, 1 / MathF.Max(light.FogEnd - light.FogStart, .01f), light.Fog ? light.FogMost : 0, .006f);
        return this;
    }

    /// <summary>The light for models in the UI: a sun above and to the left of the viewer, independent of the time of day.</summary>
    public static ShaderLight Window { get; } = new ShaderLight().Take(new LightingRecord
    {
        SunDirection = new Vector3(-.45f, .6f, -.75f), SunIntensity = 1.35f, Ambient = new Color(.36f, .42f, .62f), Fog = false,
    });

    /// <summary>Direction towards the sun.</summary>
    public Vector3 Direction { get; private set; }

    /// <summary>Brightness of the lamps, 0 to 1.</summary>
    public float Lamps { get; private set; }

    public void Send(GpuProgram program)
    {
        program.Set("uSunDir", Direction);
        program.Set("uSun", m_sun);
        program.Set("uSky", m_sky);
        program.Set("uGround", m_ground);
        program.Set("uLamp", m_lamp);
        program.Set("uLampsOn", Lamps);
        program.Set("uLowSun", m_lowSun);
        program.Set("uFog", m_fog);
        program.Set("uFogSun", m_fogSun);
        program.Set("uFogRange", m_fogRange);
    }

    static Vector3 Linear(Color c) => new(c.R, c.G, c.B);
}
