namespace Ardo.Badges;

/// <summary>Sets the parent of a badge type, if it isn't the one that follows from its number.</summary>
[AttributeUsage(AttributeTargets.Field)]
sealed class ParentBadgeAttribute(eBadgeType parent) : Attribute
{
    public eBadgeType Parent => parent;
}
