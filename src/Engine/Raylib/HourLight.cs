namespace Ardo.Engine;

/// <summary>Light and fog as the shaders want them.</summary>
sealed class HourLight
{
    Vector3 _sun, _sky, _ground, _lamp, _fog, _fogSun;
    Vector4 _fogRange;
    float _lowSun;

    /// <summary>Takes over the light of a moment.</summary>
    public HourLight Take(LightingRecord light)
    {
        Direction = Space.Unit(light.SunDirection);
        _sun = Linear(light.SunColor) * light.SunIntensity;
        _sky = Linear(light.Ambient);
        _ground = light.GroundAmbient is { } ground ? Linear(ground) : _sky * new Vector3(.76f, .47f, .32f);
        (Lamps, _lowSun) = (light.Lamps, light.LowSun);
        _lamp = new Vector3(1, .58f, .24f) * (1.75f * Lamps * Lamps);
        _fog = Linear(light.FogColor);
        _fogSun = light.FogSunColor is { } fogSun ? Linear(fogSun) : _fog + _sun * new Vector3(.26f, .11f, -.12f);
        _fogRange = new Vector4(light.FogStart, 1 / MathF.Max(light.FogEnd - light.FogStart, .01f), light.Fog ? light.FogMost : 0, .006f);
        return this;
    }

    /// <summary>For models in windows: the sun stands left above the viewer, whatever the hour outside.</summary>
    public static HourLight Window { get; } = new HourLight().Take(new LightingRecord
    {
        SunDirection = new Vector3(-.45f, .6f, -.75f), SunIntensity = 1.35f, Ambient = new Color(.36f, .42f, .62f), Fog = false,
    });

    /// <summary>Towards the sun.</summary>
    public Vector3 Direction { get; private set; }

    /// <summary>How far lamps are lit.</summary>
    public float Lamps { get; private set; }

    public void Send(GpuProgram program)
    {
        program.Set("uSunDir", Direction);
        program.Set("uSun", _sun);
        program.Set("uSky", _sky);
        program.Set("uGround", _ground);
        program.Set("uLamp", _lamp);
        program.Set("uLampsOn", Lamps);
        program.Set("uLowSun", _lowSun);
        program.Set("uFog", _fog);
        program.Set("uFogSun", _fogSun);
        program.Set("uFogRange", _fogRange);
    }

    static Vector3 Linear(Color c) => new(c.R, c.G, c.B);
}
