namespace Ardo.Badges;

/// <summary>A red dot that lights up another one than its number says.</summary>
[AttributeUsage(AttributeTargets.Field)]
sealed class ParentBadgeAttribute(eBadgeType parent) : Attribute
{
    public eBadgeType Parent => parent;
}
