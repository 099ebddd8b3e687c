namespace Ardo.Engine;

/// <summary>Light, fog and sky of a moment. Lights and fog are linear, so they may exceed 1.</summary>
public sealed record LightingRecord
{
    /// <summary>Towards the sun.</summary>
    public Vector3 SunDirection { get; set; } = new(-.552f, .669f, -.497f);
    public Color SunColor { get; set; } = new(1, .85f, .6f);
    public float SunIntensity { get; set; } = 1.5f;

    /// <summary>Light from the open sky.</summary>
    public Color Ambient { get; set; } = new(.285f, .36f, .608f);

    /// <summary>Light that the ground throws back; none means a warm share of the sky's.</summary>
    public Color? GroundAmbient { get; set; }

    /// <summary>How far lanterns and windows are lit, 0 by day to 1 at night.</summary>
    public float Lamps { get; set; }

    /// <summary>How far the long shadows in the blue of the light maps replace those in their red, 0 to 1.</summary>
    public float LowSun { get; set; }
    public bool Fog { get; set; } = true;
    public Color FogColor { get; set; } = new(.87f, 1, .86f);

    /// <summary>Fog towards the sun; none means the fog's colour with some of the sun's.</summary>
    public Color? FogSunColor { get; set; }
    public float FogStart { get; set; } = 38;
    public float FogEnd { get; set; } = 330;

    /// <summary>The most that fog takes of a colour.</summary>
    public float FogMost { get; set; } = .88f;

    /// <summary>None paints the background of the fog's colour.</summary>
    public Material? Sky { get; set; }
    public IReadOnlyList<Texture> LightMaps { get; set; } = [];

    /// <summary>Where x and z of the world lie in the light maps, unless a renderer says otherwise: scale, then offset.</summary>
    public Vector4 LightMapPlace { get; set; } = new(1 / 128f, 1 / 128f, .5f, .5f);
}
