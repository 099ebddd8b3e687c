namespace Ardo.Badges;

/// <summary>Shows a red badge on a button, tab or list entry, optionally with the number of new things.</summary>
public class BadgeComponent : Component
{
    public eBadgeType m_BadgeType;

    /// <summary>The node that is visible while something is new.</summary>
    public Node? BadgeObject;
    public Label? BadgeCount;

    IDisposable? m_Watch;

    /// <summary>The number that the badge shows.</summary>
    public int Count { get; private set; }

    public eBadgeType BadgeType => m_BadgeType;

    /// <summary>Id of the list entry; 0 to show the number for the whole badge type.</summary>
    public long Id { get; private set; }

    public void Set(long id)
    {
        Id = id;
        if (m_Watch is not null) UpdateBadge(Value());
    }

    public void Set(long id, eBadgeType badgeType)
    {
        Set(id);
        Set(badgeType);
    }

    public void Set(eBadgeType badgeType)
    {
        if (badgeType is eBadgeType._BEGIN || badgeType == m_BadgeType) return;
        m_BadgeType = badgeType;
        Bind();
    }

    public virtual void UpdateBadge(int count)
    {
        Count = count;
        BadgeObject?.Active = count > 0;
        if (BadgeCount is null) return;
        BadgeCount.Node.Active = count > 0;
        BadgeCount.Text = count.ToString();
    }

    /// <summary>Locks or unlocks the badge type. The badge of locked content isn't shown or counted.</summary>
    public void UpdateLock(bool isLock) => BadgeManager.Instance.UpdateBadgeLock(m_BadgeType, isLock);

    protected override void OnCreated()
    {
        UpdateBadge(0);
        Bind();
    }

    void Bind()
    {
        m_Watch?.Dispose();
        m_Watch = m_BadgeType == eBadgeType._BEGIN ? null : Watch(Value, UpdateBadge);
    }

    int Value() => BadgeManager.Instance.GetBagdeCount(m_BadgeType, Id);
}
