namespace Ardo.World;

/// <summary>Knows the baked light of the ground, and keeps units as dark as the ground on which they stand.</summary>
public sealed class LightmapColorBlander : AutoSingletonMB<LightmapColorBlander>
{
    readonly List<LightmapColorBlendProcess> m_workProcessList = [];

    Texture? m_lightMapTex;

    /// <summary>Takes the light map of the scene that was loaded.</summary>
    public void setLightMapInfo()
    {
        Release();
        m_lightMapTex = Lighting.LightMaps.FirstOrDefault();
    }

    public void Release()
    {
        m_lightMapTex = null;
        foreach (LightmapColorBlendProcess process in m_workProcessList.ToArray()) process.Stop();
    }

    public Texture? GetLightMapTex() => m_lightMapTex;

    /// <summary>The share of the sun at a place of the light map, as strongly as shadows count now; 1 where nothing is baked.</summary>
    public float GetLightMapShadowValue(float x, float y)
    {
        if (m_lightMapTex?.At(x, y) is not { } light) return 1;
        return Space.Lerp(1, (light.R + light.G + light.B) / 3, EnvironmentManager.Instance?.GetLightMapShadowApplyIntensity() ?? 1);
    }

    /// <summary>Darkens the renderers by the ground below an object, from now until the process is stopped.</summary>
    public LightmapColorBlendProcess RequestLightmapColorBlendStart(Node checkSrcTransform, IReadOnlyList<Renderer> targetRenderers)
    {
        LightmapColorBlendProcess process = new(this, checkSrcTransform, targetRenderers);
        m_workProcessList.Add(process);
        return process;
    }

    internal void Forget(LightmapColorBlendProcess process) => m_workProcessList.Remove(process);

    protected override void Update()
    {
        if (m_lightMapTex is null) return;
        for (int i = m_workProcessList.Count - 1; i >= 0; i--) m_workProcessList[i].Update();
    }
}
