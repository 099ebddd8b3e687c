namespace Ardo.Badges;

/// <summary>A badge in the tree, with its own ids and the badges below it.</summary>
public sealed class BadgeNode(eBadgeType type, eBadgeType parent)
{
    readonly List<long> m_listIds = [];
    readonly List<BadgeNode> m_badgeList = [];

    /// <summary>Raised when the badge's own ids or the badges below it have changed.</summary>
    public event Action<BadgeNode>? OnChanged;

    /// <summary>Whether the badge is locked. Badges above a locked badge don't count it.</summary>
    public Observable<bool> IsLock { get; } = new(false);

    /// <summary>The number that the badge shows.</summary>
    public Observable<int> Count { get; } = new(0);

    public eBadgeType BadgeType => type;

    public eBadgeType Parent => parent;

    public IReadOnlyList<long> Ids => m_listIds;

    public IReadOnlyList<BadgeNode> Children => m_badgeList;

    /// <summary>Whether the badge contains this id. A badge without ids contains only 0.</summary>
    public bool ContainsId(long id) => m_listIds.Count == 0 ? id == 0 : m_listIds.Contains(id);

    /// <summary>Calls the action for this badge and then for each badge below it.</summary>
    public void DoRecursively(Action<BadgeNode> action)
    {
        action(this);
        foreach (BadgeNode child in m_badgeList) child.DoRecursively(action);
    }

    public void Add(long id)
    {
        if (id == 0 || m_listIds.Contains(id)) return;
        m_listIds.Add(id);
        UpdateList();
    }

    public void Add(BadgeNode child)
    {
        if (m_badgeList.Contains(child)) return;
        m_badgeList.Add(child);
        _ = child.Count.Subscribe(_ => UpdateList(), skipFirst: true);
        _ = child.IsLock.Subscribe(_ => UpdateList(), skipFirst: true);
        UpdateList();
    }

    /// <summary>Removes an id, or all ids if it is 0. Also clears all badges below, unless the badge had this id and keeps others.</summary>
    public void Remove(long id)
    {
        if (id == 0) m_listIds.Clear();
        else if (m_listIds.Remove(id) && m_listIds.Count > 0)
        {
            UpdateList();
            return;
        }
        for (int i = m_badgeList.Count - 1; i >= 0; i--) m_badgeList[i].Remove(0);
        UpdateList();
    }

    void UpdateList()
    {
        int below = m_badgeList.Sum(child => child.IsLock.Value ? 0 : child.Count.Value);
        Count.Value = below != 0 ? below : m_listIds.Count;
        OnChanged?.Invoke(this);
    }
}
