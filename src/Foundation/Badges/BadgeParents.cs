using System.Reflection;

namespace Ardo.Badges;

/// <summary>Determines the parent of each badge type.</summary>
static class BadgeParents
{
    /// <summary>Returns the badge type above this one; 0 if there is none.</summary>
    public static eBadgeType Of(eBadgeType type)
    {
        if (type is eBadgeType.MenuMain or eBadgeType._BEGIN) return eBadgeType._BEGIN;
        FieldInfo? line = typeof(eBadgeType).GetField(type.ToString());
        if (line?.GetCustomAttribute<RootBadgeAttribute>() is not null) return eBadgeType._BEGIN;
        if (line?.GetCustomAttribute<ParentBadgeAttribute>() is { } under) return under.Parent;
        int number = (int)type, place = 1;
        while (number / place % 10 == 0) place *= 10;
        return place < 100_000 ? (eBadgeType)(number - (number / place % 10 * place)) : eBadgeType.MenuMain;
    }
}
