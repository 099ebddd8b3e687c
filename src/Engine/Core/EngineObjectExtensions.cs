namespace Ardo.Engine;

public static class EngineObjectExtensions
{
    /// <summary>Returns the object, or null if it is null or destroyed.</summary>
    public static T? Live<T>(this T? x) where T : EngineObject => x is { Destroyed: false } ? x : null;

    /// <summary>Copies the component's whole node. Returns the component of the copy that corresponds to this one.</summary>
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
