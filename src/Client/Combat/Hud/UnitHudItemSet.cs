namespace Ardo.Combat;

/// <summary>Keeps the items of one kind, so that they are used again while units come and go.</summary>
public sealed class UnitHudItemSet<T>
    where T : UnitHudItem
{
    const float SORT_TIME = 0.5f;

    readonly T m_cachedItem;
    readonly Node m_transParent;
    readonly Queue<T> m_qItemSet = new();
    readonly List<T> m_listUseItem = [];

    float m_fTimer;

    public UnitHudItemSet(T cachedItem, Node transParent, int nReserve)
    {
        (m_cachedItem, m_transParent) = (cachedItem, transParent);
        cachedItem.Node.Active = false;
        for (int i = 0; i < nReserve; i++) m_qItemSet.Enqueue(MakeItem());
    }

    public IReadOnlyList<T> listUseItem => m_listUseItem;

    public T? GetUseItem(int nUnitInstantId)
    {
        foreach (T item in m_listUseItem)
            if (item.UnitInstantId == nUnitInstantId) return item;
        return null;
    }

    /// <summary>The item over this unit, or a free one that hangs nowhere yet.</summary>
    public T GetItem(int nUnitInstantId)
    {
        if (GetUseItem(nUnitInstantId) is { } used) return used;
        T item = m_qItemSet.Count > 0 ? m_qItemSet.Dequeue() : MakeItem();
        m_listUseItem.Add(item);
        return item;
    }

    /// <summary>Takes an item back; one that is free already stays free.</summary>
    public void Release(UnitHudItem? item)
    {
        if (item is not T mine || !m_listUseItem.Remove(mine)) return;
        mine.Reset();
        m_qItemSet.Enqueue(mine);
    }

    public void RemoveAllItem()
    {
        foreach (T item in m_qItemSet) item.Node.Destroy();
        foreach (T item in m_listUseItem) item.Node.Destroy();
        m_qItemSet.Clear();
        m_listUseItem.Clear();
    }

    /// <summary>Moves all items with their units, and now and then lays the nearer ones over the others.</summary>
    public void UpdateItem(Camera camera)
    {
        // Items may leave on their way.
        for (int i = m_listUseItem.Count - 1; i >= 0; i--) m_listUseItem[i].OnUpdate(camera);
        m_fTimer += Clock.Delta;
        if (m_fTimer < SORT_TIME) return;
        m_fTimer %= SORT_TIME;
        foreach (T item in m_listUseItem)
            if (item.Node.Active) item.UpdateDepth(DepthAt(Vector3.DistanceSquared(camera.Node.Position, item.Node.Position)));
    }

    public static int DepthAt(float squaredDistance) => (100 - (int)squaredDistance) * 10;

    /// <summary>One more, outside the set.</summary>
    public T MakeItem()
    {
        Node copy = m_cachedItem.Node.Copy(m_transParent);
        copy.SetLayer(m_transParent.Layer);
        T item = copy.Get<T>()!;
        item.Initialize();
        item.SetRemoveCallback(Release);
        return item;
    }
}
