namespace Ardo.Engine;

/// <summary>The current light, fog and sky of the world.</summary>
public static class Lighting
{
    /// <inheritdoc cref="LightingRecord.SunDirection"/>
    public static Vector3 SunDirection { get => Now.SunDirection; set => Now.SunDirection = value; }
    public static Color SunColor { get => Now.SunColor; set => Now.SunColor = value; }
    public static float SunIntensity { get => Now.SunIntensity; set => Now.SunIntensity = value; }

    /// <inheritdoc cref="LightingRecord.ShadowDirection"/>
    public static Vector3? ShadowDirection { get => Now.ShadowDirection; set => Now.ShadowDirection = value; }

    /// <inheritdoc cref="LightingRecord.ShadowColor"/>
    public static Color ShadowColor { get => Now.ShadowColor; set => Now.ShadowColor = value; }

    /// <inheritdoc cref="LightingRecord.Ambient"/>
    public static Color Ambient { get => Now.Ambient; set => Now.Ambient = value; }

    /// <inheritdoc cref="LightingRecord.GroundAmbient"/>
    public static Color? GroundAmbient { get => Now.GroundAmbient; set => Now.GroundAmbient = value; }

    /// <inheritdoc cref="LightingRecord.Lamps"/>
    public static float Lamps { get => Now.Lamps; set => Now.Lamps = value; }

    /// <inheritdoc cref="LightingRecord.LowSun"/>
    public static float LowSun { get => Now.LowSun; set => Now.LowSun = value; }
    public static bool Fog { get => Now.Fog; set => Now.Fog = value; }
    public static Color FogColor { get => Now.FogColor; set => Now.FogColor = value; }

    /// <inheritdoc cref="LightingRecord.FogSunColor"/>
    public static Color? FogSunColor { get => Now.FogSunColor; set => Now.FogSunColor = value; }
    public static float FogStart { get => Now.FogStart; set => Now.FogStart = value; }
    public static float FogEnd { get => Now.FogEnd; set => Now.FogEnd = value; }

    /// <inheritdoc cref="LightingRecord.FogMost"/>
    public static float FogMost { get => Now.FogMost; set => Now.FogMost = value; }

    /// <inheritdoc cref="LightingRecord.Sky"/>
    public static Material? Sky { get => Now.Sky; set => Now.Sky = value; }
    public static IReadOnlyList<Texture> LightMaps { get => Now.LightMaps; set => Now.LightMaps = value; }

    /// <inheritdoc cref="LightingRecord.LightMapTransform"/>
    public static Vector4 LightMapTransform { get => Now.LightMapTransform; set => Now.LightMapTransform = value; }

    static LightingRecord Now => App.System<LightingState>().Now;

    /// <summary>
    /// Adjusts a light map colour to the height of the sun. Red holds the light of a high sun and blue that of a low sun. Both are replaced by a mix of the
    /// two, with the share of blue that <see cref="LowSun"/> gives.
    /// </summary>
    public static Color OfHour(Color baked)
    {
        float sun = SpaceMath.Lerp(baked.R, baked.B, LowSun);
        return baked with { R = sun, B = sun };
    }

    /// <summary>Returns a copy of all values, which <see cref="Apply"/> can restore later.</summary>
    public static LightingRecord Capture() => Now with { };

    public static void Apply(LightingRecord record) => App.System<LightingState>().Now = record with { };
}
