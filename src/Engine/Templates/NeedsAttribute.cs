namespace Ardo.Engine;

/// <summary>Lists components that templates add to the same node before this one.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class NeedsAttribute(params Type[] components) : Attribute
{
    public IReadOnlyList<Type> Components => components;
}
