namespace Ardo.World;

/// <summary>Objects with the same material and light map, with a combined mesh for each volume of the map.</summary>
public sealed class CombineGroup(Node firstObject, Transform parent)
{
    readonly int m_lightMapIndex = firstObject.Get<MeshRenderer>()!.LightMapIndex;
    readonly Material m_material = firstObject.Get<WorldPropObject>()!.BatchingMaterial;
    readonly Dictionary<int, WorldPropMeshCombine> m_combiners = [];

    public void AddObject(Node batchingObject)
    {
        if (batchingObject.Get<WorldPropObject>() is not { BatchingVolumeIndex: var volume }) return;
        if (!m_combiners.TryGetValue(volume, out WorldPropMeshCombine? combiner))
            m_combiners[volume] = combiner = NewCombineGroup(volume, batchingObject);
        combiner.AddCombineElem(batchingObject);
    }

    public void RemoveObject(Node batchingObject)
    {
        if (batchingObject.Get<WorldPropObject>() is not { BatchingVolumeIndex: var volume }) return;
        if (!m_combiners.TryGetValue(volume, out WorldPropMeshCombine? combiner)) return;
        combiner.RemoveCombineElem(batchingObject);
        if (combiner.IsEmpty() && m_combiners.Remove(volume)) Destroy(combiner);
    }

    /// <summary>
    /// Combines one changed volume per frame. Unchanged volumes are skipped, because a tree that has to become transparent waits until all volumes are done.
    /// </summary>
    public IEnumerator Combine()
    {
        foreach (WorldPropMeshCombine combiner in m_combiners.Values)
        {
            if (!combiner.IsChanged) continue;
            combiner.Combine();
            yield return null;
        }
    }

    public void Destroy()
    {
        foreach (WorldPropMeshCombine combiner in m_combiners.Values) Destroy(combiner);
        m_combiners.Clear();
    }

    static void Destroy(WorldPropMeshCombine combiner)
    {
        combiner.CleanUp();
        combiner.Node.Destroy();
    }

    WorldPropMeshCombine NewCombineGroup(int volume, Node batchingObject)
    {
        Node obj = new($"lightmap_index_{m_lightMapIndex}_volume_index_{volume}_{m_material.Name}", parent);
        WorldPropMeshCombine combiner = obj.Add<WorldPropMeshCombine>();
        combiner.Init(m_lightMapIndex, batchingObject.Get<MeshRenderer>()!);
        combiner.SetMaterial(m_material);
        return combiner;
    }
}
