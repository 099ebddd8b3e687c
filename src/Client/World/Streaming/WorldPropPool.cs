namespace Ardo.World;

/// <summary>A pool for the objects of one map, by the names of their templates.</summary>
public sealed class WorldPropPool(MapObjectInfo info)
{
    readonly Node m_root = new("prop_pool_root");
    readonly Dictionary<string, Pooled> m_pools = [];

    /// <summary>Returns the object that has been in the pool longest, or a new one; null if there is no template.</summary>
    public Node? Pop(MapObjectInfo.Data data)
    {
        if (m_pools.GetValueOrDefault(data.name)?.Objects.TryDequeue(out Node? obj) == true)
        {
            obj.SetParent(null);
            obj.Active = true;
            return obj;
        }
        if (info.GetResource(data.name) is { } template) return template.Copy();
        Debug.LogErrorFormat("WorldPool Create {0} is not find", data.name);
        return null;
    }

    public void Push(Node obj)
    {
        string name = obj.Name.Replace("(Clone)", "");
        if (!m_pools.TryGetValue(name, out Pooled? pooled)) m_pools[name] = pooled = new(new("pooled_" + name, m_root), []);
        obj.Active = false;
        obj.SetParent(pooled.Parent);
        pooled.Objects.Enqueue(obj);
    }

    public void Release()
    {
        foreach (Pooled pooled in m_pools.Values) pooled.Parent.Destroy();
        m_pools.Clear();
    }

    sealed record Pooled(Node Parent, Queue<Node> Objects);
}
