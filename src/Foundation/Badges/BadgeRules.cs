namespace Ardo.Badges;

/// <summary>Base class for the badge rules of a feature. Derived classes are found by reflection.</summary>
/// <remarks>A rule is a private static method with the name of a badge type. Its parameter is the changed data, or null.</remarks>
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
