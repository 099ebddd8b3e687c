namespace Ardo.Badges;

/// <summary>Marks a badge type without a parent.</summary>
[AttributeUsage(AttributeTargets.Field)]
sealed class RootBadgeAttribute : Attribute;
