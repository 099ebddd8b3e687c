namespace Ardo.Badges;

/// <summary>Sets the parent of a badge type, in place of the parent that follows from its number (see <see cref="eBadgeType"/>).</summary>
[AttributeUsage(AttributeTargets.Field)]
sealed class ParentBadgeAttribute(eBadgeType parent) : Attribute
{
    public eBadgeType Parent => parent;
}
