namespace Ardo.Engine;

/// <summary>The light that a scene brings with it: sun, sky, fog, painted sky and light map. Lights and fog are linear.</summary>
public sealed class SceneLight : Component
{
    /// <summary>Towards the sun.</summary>
    public Vector3 SunDirection { get; set; } = Vector3.UnitY;
    public Vector3 Sun { get; set; } = Vector3.One;
    public Vector3 SkyLight { get; set; }
    public Vector3 GroundLight { get; set; }

    /// <summary>How far lanterns and windows are lit, 0 to 1.</summary>
    public float Lamps { get; set; }
    public Vector3 Fog { get; set; } = Vector3.One;
    public Vector3 FogSun { get; set; } = Vector3.One;
    public float FogStart { get; set; }
    public float FogEnd { get; set; } = 1000;
    public float FogMost { get; set; }

    /// <summary>Six squares one below the other: right, left, up, down, ahead, behind.</summary>
    public Texture? Sky { get; set; }

    /// <summary>The ground's light from above, with the middle of the scene in its middle.</summary>
    public Texture? LightMap { get; set; }

    /// <summary>Metres that the light map covers each way.</summary>
    public float LightMapSize { get; set; } = 128;

    protected override void OnEnabled() => Shine();

    /// <summary>Lights the world with it, also when something else has done so since.</summary>
    public void Shine()
    {
        Material? sky = null;
        if (Sky != null)
        {
            sky = new Material("sky");
            sky.Set("_Tex", Sky);
        }
        Lighting.Apply(new LightingRecord
        {
            SunDirection = SunDirection,
            SunColor = ColorOf(Sun),
            SunIntensity = 1,
            Ambient = ColorOf(SkyLight),
            GroundAmbient = ColorOf(GroundLight),
            Lamps = Lamps,
            FogColor = ColorOf(Fog),
            FogSunColor = ColorOf(FogSun),
            FogStart = FogStart,
            FogEnd = FogEnd,
            FogMost = FogMost,
            Sky = sky,
            LightMaps = LightMap == null ? [] : [LightMap],
            LightMapPlace = new Vector4(1 / LightMapSize, 1 / LightMapSize, .5f, .5f),
        });
    }

    static Color ColorOf(Vector3 v) => new(v.X, v.Y, v.Z);
}
