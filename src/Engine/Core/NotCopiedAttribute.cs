namespace Ardo.Engine;

/// <summary>Excludes a public field or property of a component from copying.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class NotCopiedAttribute : Attribute;
