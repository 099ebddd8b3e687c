using Ardo.World;

namespace Ardo.Combat;

/// <summary>A pool of UI items that are shown above units. Items are reused while units come and go.</summary>
public sealed class UnitHudItemSet<T>
    where T : UnitHudItem
{
    /// <summary>An item that overlaps another item moves up by <see cref="STEP"/>, at most to <see cref="HIGHEST"/>, in UI units.</summary>
    const float STEP = 22, HIGHEST = 44;

    /// <summary>Overlap of two items that is still allowed, in UI units.</summary>
    const float TOUCH = 2;

    /// <summary>
    /// A visible item is treated as this many metres nearer than it is. Otherwise the items of two units side by side would keep replacing each other.
    /// </summary>
    const float STAYS = 2;

    readonly Queue<T> m_qItemSet = new();
    readonly List<T> m_listUseItem = [];
    readonly List<Rect> m_listTaken = [];

    T? m_cachedItem;
    Node? m_transParent, m_targetCam;

    public bool IsUseItem => m_listUseItem.Count > 0;

    public IReadOnlyList<T> listUseItem => m_listUseItem;

    public void InitItem(T cachedItem, Node transParent, int nReserve)
    {
        (m_cachedItem, m_transParent) = (cachedItem, transParent);
        cachedItem.Node.Active = false;
        RemoveAllItem();
        for (int i = 0; i < nReserve; i++) AddItemSet(MakeItem()!);
    }

    /// <summary>Returns a new item that isn't part of the pool; null before the template is set.</summary>
    public T? MakeItem()
    {
        if (m_cachedItem is null) return null;
        Node copy = m_cachedItem.Node.Copy(m_transParent);
        copy.SetLayer(m_transParent!.Layer);
        T item = copy.Get<T>()!;
        item.Initialize();
        return item;
    }

    public void AddItemSet(T item)
    {
        item.SetRemoveCallback(OnRemoveItem);
        m_qItemSet.Enqueue(item);
    }

    public T? GetUseItem(int nUnitInstantId)
    {
        foreach (T item in m_listUseItem)
            if (item.UnitInstantId == nUnitInstantId) return item;
        return null;
    }

    /// <summary>Returns the item of this unit. If the unit has none yet, returns a free item from the pool.</summary>
    public T? GetItem(int nUnitInstantId)
    {
        if (GetUseItem(nUnitInstantId) is { } used) return used;
        if (m_qItemSet.Count == 0 && MakeItem() is { } made) AddItemSet(made);
        if (!m_qItemSet.TryDequeue(out T? item)) return null;
        item.ChangeFollowTarget(m_targetCam);
        m_listUseItem.Add(item);
        return item;
    }

    /// <summary>Returns an item to the pool. Does nothing if the item is free already.</summary>
    public void Release(T? item)
    {
        if (item is null || !m_listUseItem.Remove(item)) return;
        item.Reset();
        m_qItemSet.Enqueue(item);
    }

    public void RemoveAllItem()
    {
        foreach (T item in m_qItemSet.Concat(m_listUseItem))
        {
            item.Destroy();
            item.Node.Destroy();
        }
        m_qItemSet.Clear();
        m_listUseItem.Clear();
    }

    public void Destroy() => RemoveAllItem();

    public void ChangeTargetCam(Node camera)
    {
        if (camera == m_targetCam) return;
        m_targetCam = camera;
        foreach (T item in m_listUseItem) item.ChangeFollowTarget(camera);
    }

    /// <summary>Moves all items with their units.</summary>
    public void UpdateItem()
    {
        // Runs backwards, because an item may remove itself from the list in Action.
        for (int i = m_listUseItem.Count - 1; i >= 0; i--) m_listUseItem[i].Action();
    }

    /// <summary>Draws nearer items on top of the others.</summary>
    public void UpdateDepth(Vector3 vCamera)
    {
        foreach (T item in m_listUseItem)
            if (item.Node.Active) item.UpdateDepth((100 - (int)Vector3.DistanceSquared(vCamera, item.Node.Position)) * 10);
    }

    /// <summary>
    /// Keeps items from overlapping. The item of the player's target gets its place first, then those of the nearest units. Other items move up, or are hidden
    /// until there is room.
    /// </summary>
    public void ResolveOverlaps()
    {
        UnitController? target = UnitManager.Instance?.PC?.p_TargetProcessor.p_Target;
        m_listTaken.Clear();
        foreach (T item in m_listUseItem.Where(item => item.WantsRoom)
            .OrderBy(item => item.Unit == target ? 0 : item.ScreenPosition.Z - (item.Node.Active ? STAYS : 0)))
        {
            (float wide, float below, float above) = item.Room;
            Rect room = new(item.ScreenPosition.X - (wide / 2), item.ScreenPosition.Y - below, wide, below + above - TOUCH);
            float lift = 0;
            while (lift <= HIGHEST && IsTaken(room))
            {
                lift += STEP;
                room.Y += STEP;
            }
            item.IsCrowdedOut = lift > HIGHEST;
            if (item.IsCrowdedOut) continue;
            item.OverlapOffset = lift;
            m_listTaken.Add(room);
        }
    }

    bool IsTaken(Rect room)
    {
        foreach (Rect taken in m_listTaken)
            if (taken.Overlaps(room)) return true;
        return false;
    }

    /// <summary>Updates which parts of the status bars are visible, according to the player's options.</summary>
    public void ShowItem()
    {
        foreach (T item in m_listUseItem) (item as UnitStatusBarItem)?.SetActiveItem();
    }

    void OnRemoveItem(UnitHudItem item) => Release(item as T);
}
