using static Ardo.World.LightmapColorBlendProcess;

namespace Ardo.World;

/// <summary>Darkens units by the baked light of the ground on which they stand.</summary>
public sealed class LightmapColorBlander : AutoSingletonMB<LightmapColorBlander>
{
    /// <summary>How many processes of the queue check the ground in one frame.</summary>
    const int QUERY_PROCESSING_COUNT = 5;

    const float DEPTH = 100;

    static readonly int s_ground = Layers.Mask("Background_Terrain");

    /// <summary>All running processes. Those that don't have to check the ground at once are also in the queue.</summary>
    readonly List<LightmapColorBlendProcess> m_workProcessList = [];
    readonly Queue<LightmapColorBlendProcess> m_queryQueue = new();

    Texture? m_lightMapTex;

    /// <summary>The values on which the brightness of the ground depends. When they change, the ground has to be checked again.</summary>
    internal (Texture? Map, float Intensity, float LowSun) Light => (m_lightMapTex, Intensity, Lighting.LowSun);

    static float Intensity => EnvironmentManager.Instance?.GetLightMapShadowApplyIntensity() ?? 1;

    /// <summary>Sets the light map of the scene that has just been loaded. Processes that are still running use it, too.</summary>
    public void setLightMapInfo() => m_lightMapTex = Lighting.LightMaps.FirstOrDefault();

    public void Release()
    {
        m_lightMapTex = null;
        m_workProcessList.ForEach(process => process.Stop());
        m_workProcessList.Clear();
        m_queryQueue.Clear();
    }

    public Texture? GetLightMapTex() => m_lightMapTex;

    /// <summary>Returns the share of sunlight at a position of the light map, with the current strength of shadows; 1 without a light map.</summary>
    public float GetLightMapShadowValue(float x, float y)
    {
        if (m_lightMapTex is null) return 1;
        Color light = Lighting.OfHour(m_lightMapTex.At(x, y));
        return SpaceMath.Lerp(1, (light.R + light.G + light.B) / 3, Intensity);
    }

    /// <summary>Returns the share of sunlight on the ground below a position; null if there is no ground with baked light.</summary>
    public float? GetShadowBelow(Vector3 place)
    {
        if (m_lightMapTex is null || !Physics.Cast(new(place, -Vector3.UnitY), DEPTH, s_ground, out Hit hit)) return null;
        return hit.Collider.Node.Get<Renderer>() is { LightMapIndex: >= 0 }
            ? GetLightMapShadowValue(hit.LightMapUv.X, hit.LightMapUv.Y) : null;
    }

    /// <summary>Darkens renderers by the ground below a node, until the process is stopped.</summary>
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
