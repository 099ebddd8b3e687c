namespace Ardo.Badges;

/// <summary>A red dot that lights up nothing above it.</summary>
[AttributeUsage(AttributeTargets.Field)]
sealed class RootBadgeAttribute : Attribute;
