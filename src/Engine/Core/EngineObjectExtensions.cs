namespace Ardo.Engine;

/// <summary>What can be asked of any engine object, also of none.</summary>
public static class EngineObjectExtensions
{
    /// <summary>The object, or null once it is destroyed.</summary>
    public static T? Live<T>(this T? x) where T : EngineObject => x is { Destroyed: false } ? x : null;

    /// <summary>Copies the component's whole object and gives the same component of the copy.</summary>
    public static T Copy<T>(this T component, Node? parent = null) where T : Component
    {
        Node copy = component.Node.Copy(parent);
        int place = 0;
        foreach (Component other in component.Node.Components)
        {
            if (ReferenceEquals(other, component))
                break;
            place++;
        }
        return (T)copy.Components[place];
    }
}
