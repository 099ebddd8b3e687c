namespace Ardo.Engine;

/// <summary>The lighting of a scene: sun, sky, fog and light map. Light and fog colours are linear.</summary>
public sealed class SceneLight : Component
{
    /// <summary>Direction towards the sun.</summary>
    public Vector3 SunDirection { get; set; } = Vector3.UnitY;
    public Vector3 Sun { get; set; } = Vector3.One;
    public Vector3 SkyLight { get; set; }
    public Vector3 GroundLight { get; set; }

    /// <summary>Brightness of lanterns and windows, 0 to 1.</summary>
    public float Lamps { get; set; }
    public Vector3 Fog { get; set; } = Vector3.One;
    public Vector3 FogSun { get; set; } = Vector3.One;
    public float FogStart { get; set; }
    public float FogEnd { get; set; } = 1000;
    public float FogMost { get; set; }

    /// <summary>Sky texture: six squares one below the other, in the order right, left, up, down, front, back.</summary>
    public Texture? Sky { get; set; }

    /// <summary>Light map of the ground, projected from above. Its centre is at the centre of the scene.</summary>
    public Texture? LightMap { get; set; }

    /// <summary>Side length in metres of the area that the light map covers.</summary>
    public float LightMapSize { get; set; } = 128;

    /// <inheritdoc cref="LightingRecord.LightMapTransform"/>
    public Vector4 LightMapTransform => new(1 / LightMapSize, 1 / LightMapSize, .5f, .5f);

    /// <summary>Whether disabling the component restores the previous lighting, as for a scene inside a place that has lighting of its own.</summary>
    public bool Restores { get; set; }

    LightingRecord? m_before;

    protected override void OnEnabled()
    {
        if (Restores)
            m_before = Lighting.Capture();
        ApplyToWorld();
    }

    protected override void OnDisabled()
    {
        if (m_before is { } before)
            Lighting.Apply(before);
        m_before = null;
    }

    /// <summary>Applies this lighting to the world. Call it again to restore the lighting after something else has changed it.</summary>
    public void ApplyToWorld()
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
            LightMapTransform = LightMapTransform,
        });
    }

    static Color ColorOf(Vector3 v) => new(v.X, v.Y, v.Z);
}
