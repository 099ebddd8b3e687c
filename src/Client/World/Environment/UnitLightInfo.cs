namespace Ardo.World;

/// <summary>The light that falls on a unit: from where, how, and what comes from all sides.</summary>
public readonly record struct UnitLightInfo(Vector3 m_lightDir, Color m_lightColor, Color m_globalAmbientColor, float m_lightIntensity)
{
    /// <summary>What comes from all sides, and the shade of the ground as the last number.</summary>
    public const string AMBIENT = "_AmbientAndLightMapShadow";

    const string DIRECTION = "_CustomLightDirAndIntensity", COLOR = "_CustomLightColor";

    public UnitLightInfo(EnvironmentInfo info)
        : this(info.LightDirection, info.LightColor, info.GlobalAmbientColor, info.m_lightIntensity)
    {
    }

    public static UnitLightInfo Lerp(in UnitLightInfo l, in UnitLightInfo r, float t) => new(
        Space.Lerp(l.m_lightDir, r.m_lightDir, t), Color.Lerp(l.m_lightColor, r.m_lightColor, t), Color.Lerp(l.m_globalAmbientColor, r.m_globalAmbientColor, t), Space.Lerp(l.m_lightIntensity, r.m_lightIntensity, t));

    /// <summary>Lights all renderers that know such light; the shade of the ground on them stays.</summary>
    public void Apply(IEnumerable<Renderer> renderers)
    {
        foreach (Renderer renderer in renderers)
        {
            if (renderer.Live()?.SharedMaterial.Has(DIRECTION) != true) continue;
            Material material = renderer.Material;
            // Shaders look towards the light, the areas where it goes.
            material.Set(DIRECTION, new Vector4(-m_lightDir, m_lightIntensity));
            material.Set(COLOR, m_lightColor);
            material.Set(AMBIENT, new Vector4(m_globalAmbientColor.R, m_globalAmbientColor.G, m_globalAmbientColor.B, material.Get<Vector4>(AMBIENT).W));
        }
    }
}
