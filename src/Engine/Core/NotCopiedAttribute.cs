namespace Ardo.Engine;

/// <summary>Keeps a public field or a setting of a component out of copies.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class NotCopiedAttribute : Attribute;
