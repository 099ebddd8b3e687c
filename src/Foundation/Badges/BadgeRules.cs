namespace Ardo.Badges;

/// <summary>How a feature works out its red dots; each is found by itself.</summary>
/// <remarks>A private static method that is named like the dot takes what has changed, or null.</remarks>
public abstract class BadgeRules
{
    protected static BadgeManager Badges => BadgeManager.Instance;

    protected static void Replace(eBadgeType tab, eBadgeType entry, IReadOnlyList<int> ids)
    {
        Badges.RemoveBadge(tab, 0);
        foreach (int id in ids) Badges.AddBadgeData(entry, id);
    }

    protected static void Set(eBadgeType type, long id, bool gone)
    {
        if (gone) Badges.RemoveBadge(type, id);
        else Badges.AddBadgeData(type, id);
    }
}
