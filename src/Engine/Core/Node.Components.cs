namespace Ardo.Engine;

public sealed partial class Node
{
    internal SnapshotList<Component> Components { get; private set; } = SnapshotList<Component>.Empty;

    public T Add<T>() where T : Component, new()
    {
        T component = new();
        Add(component);
        return component;
    }

    /// <summary>Adds a component of a type that is only known at run time.</summary>
    public Component Add(Type type)
    {
        Component component = (Component)Activator.CreateInstance(type)!;
        Add(component);
        return component;
    }

    public void Remove(Component component, bool now = false)
    {
        if (component.Destroyed || !ReferenceEquals(component.Node, this))
            return;
        if (!now)
        {
            App.Tree.DestroyLater(component);
            return;
        }
        component.Enabled = false;
        component.EndHooks();
        component.Destroyed = true;
        Components.Remove(component);
        App.Tree.Version++;
    }

    /// <summary>Returns the first component of this type on this node, or null.</summary>
    public T? Get<T>() where T : class
    {
        SnapshotList<Component> components = Components;
        for (int i = 0; i < components.Count; i++)
            if (components[i] is T { } found)
                return found;
        return null;
    }

    /// <summary>Returns the first component of this type on this node or the nearest one above it, or null.</summary>
    public T? GetAbove<T>() where T : class
    {
        for (Node? node = this; node != null; node = node.Parent)
            if (node.Get<T>() is { } found)
                return found;
        return null;
    }

    /// <summary>
    /// Returns the first component of this type on this node or below it, or null. Skips inactive nodes unless <paramref name="inactive"/> is true.
    /// </summary>
    public T? GetBelow<T>(bool inactive = false) where T : class
    {
        if (!inactive && !ActiveInTree)
            return null;
        if (Get<T>() is { } own)
            return own;
        for (int i = 0; i < m_children.Count; i++)
            if (m_children[i].GetBelow<T>(inactive) is { } found)
                return found;
        return null;
    }

    /// <summary>Returns all components of this type on this node, and with <paramref name="below"/> also those below it, in tree order.</summary>
    public List<T> GetAll<T>(bool below = false, bool inactive = false) where T : class
    {
        List<T> found = [];
        Collect(found, below, inactive);
        return found;
    }

    /// <summary>Calls a public method by its name on each component of this node that has it.</summary>
    public void Send(string method, object? argument = null)
    {
        foreach (Component component in Components)
            component.ReceiveCall(method, argument);
    }

    /// <summary>Returns the first active node with exactly this name in the loaded scenes, or null.</summary>
    public static Node? Find(string name) => App.Tree.First(name, static (node, name) => node.Name == name);

    /// <summary>Returns the first fitting node with exactly this name in the loaded scenes, whether it is active or not; null if there is none.</summary>
    public static Node? Find(string name, Predicate<Node> fits) =>
        App.Tree.First((name, fits), static (node, wanted) => node.Name == wanted.name && wanted.fits(node), inactive: true);

    public static Node? FindTag(string tag) => App.Tree.First(tag, static (node, tag) => node.Tag == tag);

    public static Node? FindTag(string tag, string name) => App.Tree.First((tag, name), static (node, wanted) => (node.Tag, node.Name) == wanted);

    /// <summary>Returns the first component of this type on an active node of the loaded scenes, or null.</summary>
    public static T? Find<T>() where T : Component => App.Tree.First(0, static (node, _) => node.Get<T>() != null)?.Get<T>();

    internal void Add(Component component)
    {
        component.Node = this;
        if (Destroyed)
        {
            component.Destroyed = true;
            return;
        }
        if (ReferenceEquals(Components, SnapshotList<Component>.Empty))
            Components = new();
        Components.Add(component);
        App.Tree.Version++;
        component.RefreshHooks();
    }

    internal Node? First<TWanted>(TWanted wanted, Func<Node, TWanted, bool> fits, bool inactive)
    {
        if (!inactive && !ActiveInTree)
            return null;
        if (fits(this, wanted))
            return this;
        for (int i = 0; i < m_children.Count; i++)
            if (m_children[i].First(wanted, fits, inactive) is { } found)
                return found;
        return null;
    }

    void Collect<T>(List<T> found, bool below, bool inactive) where T : class
    {
        if (!inactive && below && !ActiveInTree)
            return;
        foreach (Component component in Components)
            if (component is T { } fits)
                found.Add(fits);
        if (!below)
            return;
        foreach (Node child in m_children)
            child.Collect(found, below, inactive);
    }
}
