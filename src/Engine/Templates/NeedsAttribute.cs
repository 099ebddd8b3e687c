namespace Ardo.Engine;

/// <summary>Has templates put these components on the same object first, as windows need a panel.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class NeedsAttribute(params Type[] components) : Attribute
{
    public IReadOnlyList<Type> Components => components;
}
