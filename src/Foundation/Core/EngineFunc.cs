using System.Reflection;

namespace Ardo.Core;

/// <summary>Helper functions for nodes and components.</summary>
public static partial class EngineFunc
{
    const BindingFlags OWN = BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    public static T GetOrAddComponent<T>(this Node obj)
        where T : Component, new() => obj.Get<T>() ?? obj.Add<T>();

    /// <summary>Adds a child to a parent, without rotation, at scale 1 and on the parent's layer.</summary>
    public static void AddChild(Node parent, Node child, Vector3 vecLocalPos = default)
    {
        child.SetParent(parent, keepWorld: false);
        child.ResetTransform();
        child.LocalPosition = vecLocalPos;
        child.Layer = parent.Layer;
    }

    /// <summary>Adds a copy of a component to a node, with the values of its public fields.</summary>
    public static Component CopyComponent(Node obj, Component component)
    {
        Component copy = obj.Add(component.GetType());
        foreach (FieldInfo field in component.GetType().GetFields(BindingFlags.Instance | BindingFlags.Public))
            field.SetValue(copy, field.GetValue(component));
        return copy;
    }

    /// <summary>
    /// Copies the values of another component of the same class, for all members that this class itself declares. Returns null if the classes differ.
    /// </summary>
    public static T? GetCopyOf<T>(this Component component, Component other)
        where T : Component
    {
        Type type = component.GetType();
        if (type != other.GetType()) return null;
        foreach (PropertyInfo property in type.GetProperties(OWN).Where(property => property is { CanRead: true, CanWrite: true }))
            try
            {
                property.SetValue(component, property.GetValue(other));
            }
            catch (TargetInvocationException)
            {
                // Skips a property whose setter fails, so that the others are still copied.
            }
        foreach (FieldInfo field in type.GetFields(OWN)) field.SetValue(component, field.GetValue(other));
        return component as T;
    }

    /// <summary>Returns the box around everything that a node and the active nodes below it draw. It always includes the node's position.</summary>
    public static Bounds GetRealBounds(this Node go)
    {
        Bounds bounds = new() { Min = go.Position, Max = go.Position };
        foreach (Renderer renderer in go.GetAll<Renderer>(below: true))
        {
            Bounds drawn = renderer.Bounds;
            if (SpaceMath.IsNear(drawn.Min, drawn.Max)) continue;
            bounds.Include(drawn.Min);
            bounds.Include(drawn.Max);
        }
        return bounds;
    }

    public static Bounds GetRealBounds(this Component component) => component.Node.GetRealBounds();
}
