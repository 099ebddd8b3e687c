namespace Ardo.World;

/// <summary>The light on a unit's renderers: its direction, colour and intensity, and the ambient light.</summary>
public readonly record struct UnitLightInfo(
    List<Renderer> m_targetRenderers, Vector3 m_lightDir, Color m_lightColor, Color m_globalAmbientColor, float m_lightIntensity)
{
    public UnitLightInfo(EnvironmentInfo info, List<Renderer> renderers)
        : this(renderers, info.LightDirection, info.LightColor, info.GlobalAmbientColor, info.LightIntensity)
    {
    }

    public static UnitLightInfo Lerp(in UnitLightInfo l, in UnitLightInfo r, float t) => new(
        l.m_targetRenderers, SpaceMath.Lerp(l.m_lightDir, r.m_lightDir, t), Color.Lerp(l.m_lightColor, r.m_lightColor, t),
        Color.Lerp(l.m_globalAmbientColor, r.m_globalAmbientColor, t), SpaceMath.Lerp(l.m_lightIntensity, r.m_lightIntensity, t));

    /// <summary>Applies the light to the renderers. <see cref="RendererProperties.PaintShade"/> sets how much the unit is in shadow.</summary>
    public void Apply()
    {
        // Areas store the direction in which the light falls; shaders expect the opposite one.
        m_targetRenderers.Paint("_CustomLightDirAndIntensity", new Vector4(-m_lightDir, m_lightIntensity));
        m_targetRenderers.Paint("_CustomLightColor", m_lightColor);
        m_targetRenderers.PaintAmbient(m_globalAmbientColor);
    }

    /// <summary>Resets the light to neutral values, before the renderers are used in another scene.</summary>
    public static void Clear(List<Renderer> renderers) => new UnitLightInfo(renderers, Vector3.Zero, Color.White, Color.White, 0).Apply();
}
