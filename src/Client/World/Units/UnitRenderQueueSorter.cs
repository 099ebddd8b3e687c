namespace Ardo.World;

/// <summary>Assigns each unit material its own render queue number for as long as a mesh uses the material.</summary>
public sealed class UnitRenderQueueSorter : Singleton<UnitRenderQueueSorter>
{
    public const int RENDER_QUEUE_START_ORDER = 2451, GENERATE_POSSIBLE_COUNT = 449;

    readonly bool[] m_renderQueueTickets = new bool[GENERATE_POSSIBLE_COUNT];
    readonly Dictionary<string, MaterialMatchSkinnedMeshRendererGroup> m_unitRendererQueueGroup = [];

    /// <summary>Returns the lowest free render queue number, or −1 (the shader's own queue) if all are in use.</summary>
    public int QueryRenderQueue()
    {
        int ticket = Array.IndexOf(m_renderQueueTickets, false);
        if (ticket < 0) return -1;
        m_renderQueueTickets[ticket] = true;
        return RENDER_QUEUE_START_ORDER + ticket;
    }

    public void ReleaseRenderQueue(int renderQueue)
    {
        if (renderQueue - RENDER_QUEUE_START_ORDER is >= 0 and < GENERATE_POSSIBLE_COUNT and var ticket)
            m_renderQueueTickets[ticket] = false;
    }

    /// <summary>Returns the material's name without the suffix " (Instance)".</summary>
    public static string SliceInstanceText(string origin) => origin.Split(" (Instance)")[0];

    public void Add(SkinnedRenderer add)
    {
        if (GroupOf(add) is not null) return;
        string name = SliceInstanceText(add.SharedMaterial.Name);
        if (!m_unitRendererQueueGroup.TryGetValue(name, out MaterialMatchSkinnedMeshRendererGroup? group))
            m_unitRendererQueueGroup[name] = group = new(QueryRenderQueue(), name);
        group.Add(add);
    }

    public void Remove(SkinnedRenderer remove)
    {
        if (GroupOf(remove) is not { } group) return;
        group.Remove(remove);
        if (group.Count > 0) return;
        ReleaseRenderQueue(group.m_renderQueue);
        m_unitRendererQueueGroup.Remove(group.m_materialName);
    }

    /// <summary>
    /// Returns the group that contains the mesh. The material's name can't be used for the search, since it may have changed after the mesh was added.
    /// </summary>
    MaterialMatchSkinnedMeshRendererGroup? GroupOf(SkinnedRenderer mesh) =>
        m_unitRendererQueueGroup.Values.FirstOrDefault(group => group.Has(mesh));

    sealed record MaterialMatchSkinnedMeshRendererGroup(int m_renderQueue, string m_materialName)
    {
        readonly HashSet<int> m_skinnedMeshRenderers = [];

        public int Count => m_skinnedMeshRenderers.Count;

        public bool Has(SkinnedRenderer mesh) => m_skinnedMeshRenderers.Contains(mesh.InstanceId);

        public void Add(SkinnedRenderer add)
        {
            m_skinnedMeshRenderers.Add(add.InstanceId);
            add.Material.Queue = m_renderQueue;
        }

        public void Remove(SkinnedRenderer remove) => m_skinnedMeshRenderers.Remove(remove.InstanceId);
    }
}
