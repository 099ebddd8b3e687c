namespace Ardo.Badges;

/// <summary>A badge that is visible while at least one of several other badges is visible.</summary>
public sealed class ParentBadgeObject : Component
{
    public Node m_Badge = null!;

    readonly HashSet<BadgeComponent> m_list = [];

    public void AddRegistChildBadge(BadgeComponent child) => m_list.Add(child);

    public void RemoveRegistChildBadge(BadgeComponent child)
    {
        if (m_list.Remove(child)) UpdateBadge();
    }

    public void UpdateBadge() => m_Badge.Active = m_list.Any(child => child.Count > 0);
}
