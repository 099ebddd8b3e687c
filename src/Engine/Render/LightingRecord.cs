namespace Ardo.Engine;

/// <summary>A set of values for light, fog and sky. Light and fog colours are linear and may exceed 1.</summary>
public sealed record LightingRecord
{
    /// <summary>Direction towards the sun.</summary>
    public Vector3 SunDirection { get; set; } = new(-.552f, .669f, -.497f);
    public Color SunColor { get; set; } = new(1, .85f, .6f);
    public float SunIntensity { get; set; } = 1.5f;

    /// <summary>Direction in which characters cast their shadows; null for that of the sunlight.</summary>
    public Vector3? ShadowDirection { get; set; }

    /// <summary>Colour of the characters' shadows. Alpha is their strength; .5 is normal.</summary>
    public Color ShadowColor { get; set; } = new(0, 0, 0, .5f);

    /// <summary>Light from the sky, in shaded areas too.</summary>
    public Color Ambient { get; set; } = new(.285f, .36f, .608f);

    /// <summary>Light that the ground reflects; null for a warm colour that is derived from <see cref="Ambient"/>.</summary>
    public Color? GroundAmbient { get; set; }

    /// <summary>Brightness of lanterns and windows, 0 by day to 1 at night.</summary>
    public float Lamps { get; set; }

    /// <summary>Height of the sun for light maps: 0 uses the shadows of a high sun (red channel), 1 the long ones of a low sun (blue channel).</summary>
    public float LowSun { get; set; }
    public bool Fog { get; set; } = true;
    public Color FogColor { get; set; } = new(.87f, 1, .86f);

    /// <summary>Fog colour in the direction of the sun; null for the fog colour with some of the sun's colour added.</summary>
    public Color? FogSunColor { get; set; }
    public float FogStart { get; set; } = 38;
    public float FogEnd { get; set; } = 330;

    /// <summary>Maximum share of fog in an object's colour, 0 to 1.</summary>
    public float FogMost { get; set; } = .88f;

    /// <summary>Material of the sky; null for a background in the fog's colour.</summary>
    public Material? Sky { get; set; }
    public IReadOnlyList<Texture> LightMaps { get; set; } = [];

    /// <summary>Maps world x and z to light map coordinates: X and Y are the scale, Z and W the offset. Renderers can have values of their own.</summary>
    public Vector4 LightMapTransform { get; set; } = new(1 / 128f, 1 / 128f, .5f, .5f);
}
