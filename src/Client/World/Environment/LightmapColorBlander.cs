using static Ardo.World.LightmapColorBlendProcess;

namespace Ardo.World;

/// <summary>Knows the baked light of the ground, and keeps units as dark as the ground on which they stand.</summary>
public sealed class LightmapColorBlander : AutoSingletonMB<LightmapColorBlander>
{
    /// <summary>So many of the queue look at the ground in one frame, however large the crowd.</summary>
    const int QUERY_PROCESSING_COUNT = 5;

    const float DEPTH = 100;

    static readonly int s_ground = Layers.Mask("Background_Terrain");

    /// <summary>All that run; those who needn't look at once also wait for their turn in the queue.</summary>
    readonly List<LightmapColorBlendProcess> m_workProcessList = [];
    readonly Queue<LightmapColorBlendProcess> m_queryQueue = new();

    Texture? m_lightMapTex;

    /// <summary>Changes whenever the same ground may have another shade.</summary>
    internal (Texture? Map, float Intensity, float LowSun) Light => (m_lightMapTex, Intensity, Lighting.LowSun);

    static float Intensity => EnvironmentManager.Instance?.GetLightMapShadowApplyIntensity() ?? 1;

    /// <summary>Takes the light map of the scene that was loaded; who has outlived the last one goes on with it.</summary>
    public void setLightMapInfo() => m_lightMapTex = Lighting.LightMaps.FirstOrDefault();

    public void Release()
    {
        m_lightMapTex = null;
        m_workProcessList.ForEach(process => process.Stop());
        m_workProcessList.Clear();
        m_queryQueue.Clear();
    }

    public Texture? GetLightMapTex() => m_lightMapTex;

    /// <summary>The share of the sun at a place of the light map, as strongly as shadows count now; 1 where nothing is baked.</summary>
    public float GetLightMapShadowValue(float x, float y)
    {
        if (m_lightMapTex is null) return 1;
        Color light = Lighting.OfHour(m_lightMapTex.At(x, y));
        return SpaceMath.Lerp(1, (light.R + light.G + light.B) / 3, Intensity);
    }

    /// <summary>The share of the sun on the ground below a place; none where no ground with baked light lies.</summary>
    public float? GetShadowBelow(Vector3 place)
    {
        if (m_lightMapTex is null || !Physics.Cast(new(place, -Vector3.UnitY), DEPTH, s_ground, out Hit hit)) return null;
        return hit.Collider.Node.Get<Renderer>() is { LightMapIndex: >= 0 }
            ? GetLightMapShadowValue(hit.LightMapUv.X, hit.LightMapUv.Y) : null;
    }

    /// <summary>Darkens the renderers by the ground below an object, from now until the process is stopped.</summary>
    public LightmapColorBlendProcess RequestLightmapColorBlendStart(
        EUpdateCycle cycleType, Node checkSrcTransform, List<Renderer> targetRenderers)
    {
        LightmapColorBlendProcess process = new(cycleType, checkSrcTransform, targetRenderers, this);
        m_workProcessList.Add(process);
        if (cycleType != EUpdateCycle.ALWAYS) m_queryQueue.Enqueue(process);
        return process;
    }

    protected override void Update()
    {
        for (int waiting = m_queryQueue.Count, looks = 0; waiting > 0 && looks < QUERY_PROCESSING_COUNT; waiting--)
        {
            LightmapColorBlendProcess process = m_queryQueue.Dequeue();
            if (!process.IsProcessing) continue;
            m_queryQueue.Enqueue(process);
            if (process.Look()) looks++;
        }
        m_workProcessList.RemoveAll(static process => !process.IsProcessing);
        foreach (LightmapColorBlendProcess process in m_workProcessList) process.Update();
    }
}
