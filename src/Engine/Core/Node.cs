namespace Ardo.Engine;

/// <summary>A node of the scene tree, with its position, children and components.</summary>
public sealed partial class Node : EngineObject
{
    SnapshotList<Node> m_children = SnapshotList<Node>.Empty;
    Scene? m_scene; // Null for nodes that have a parent.
    bool m_active = true;

    public Node(string name, Node? parent = null)
        : this(name, parent.Live(), parent.Live() == null ? App.Tree.Active : null)
    {
    }

    Node(string name, Node? parent, Scene? scene)
    {
        Name = name;
        Parent = parent;
        m_scene = scene;
        Siblings?.Add(this);
        ActiveInTree = InActiveTree;
        App.Tree.Version++;
        Parent?.TellChildrenChanged();
    }

    /// <summary>Creates a node outside all scenes. None of its components run; it only serves as a template for copies.</summary>
    public static Node Template(string name) => new(name, null, null);

    public string Name { get; set; }

    public string Tag { get; set; } = "";

    public int Layer { get; set; }

    public Node? Parent { get; private set; }

    public Node Root => Parent?.Root ?? this;

    public SnapshotList<Node> Children => m_children;

    /// <summary>The node's index among its siblings.</summary>
    public int Order
    {
        get => Siblings?.IndexOf(this) ?? 0;
        set
        {
            if (Siblings is not { } siblings || Order == value)
                return;
            siblings.Remove(this);
            siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
            App.Tree.Version++;
            Parent?.TellChildrenChanged();
        }
    }

    /// <summary>Whether the node itself is switched on. <see cref="ActiveInTree"/> also depends on the nodes above it.</summary>
    public bool Active
    {
        get => m_active && !Destroyed;
        set
        {
            if (Destroyed || m_active == value)
                return;
            m_active = value;
            RefreshActive();
        }
    }

    /// <summary>Whether this node and all above it are active.</summary>
    public bool ActiveInTree { get; private set; }

    internal Scene? Scene => Root.m_scene;

    /// <summary>Names from the root to this node, for log messages.</summary>
    internal string Path => Parent == null ? Name : $"{Parent.Path}/{Name}";

    bool InActiveTree => m_active && !Destroyed && (Parent?.ActiveInTree ?? m_scene != null);

    SnapshotList<Node>? Siblings
    {
        get
        {
            if (Parent == null)
                return m_scene?.Roots;
            if (ReferenceEquals(Parent.m_children, SnapshotList<Node>.Empty))
                Parent.m_children = new();
            return Parent.m_children;
        }
    }

    public void SetParent(Node? parent, bool keepWorld = true)
    {
        if (Destroyed || ReferenceEquals(parent, Parent) || parent is { Destroyed: true })
            return;
        for (Node? above = parent; above != null; above = above.Parent)
            if (ReferenceEquals(above, this))
            {
                Log.Warning($"{Path} can't lie below itself");
                return;
            }

        (Vector3 position, Quaternion rotation, Vector3 scale) = keepWorld ? (Position, Rotation, Scale) : default;
        Scene? scene = Scene ?? App.Tree.Active;
        Siblings?.Remove(this);
        Node? old = Parent;
        Parent = parent;
        m_scene = parent == null ? scene : null;
        Siblings!.Add(this);
        App.Tree.Version++;
        MarkMoved();
        if (keepWorld)
            SetWorld(position, rotation, scale);
        old?.TellChildrenChanged();
        parent?.TellChildrenChanged();
        TellParentChanged();
        RefreshActive();
    }

    /// <summary>Makes the node stay when another scene replaces the loaded scenes.</summary>
    public void Keep()
    {
        if (Parent != null || Destroyed || m_scene == null || ReferenceEquals(m_scene, App.Tree.Kept))
            return;
        m_scene.Roots.Remove(this);
        m_scene = App.Tree.Kept;
        m_scene.Roots.Add(this);
    }

    /// <summary>Sets the layer of this node and all below it.</summary>
    public void SetLayer(string layer) => SetLayer(Layers.Index(layer));

    /// <summary>Sets the layer of this node and all below it.</summary>
    public void SetLayer(int layer)
    {
        Layer = layer;
        foreach (Node child in m_children)
            child.SetLayer(layer);
    }

    /// <summary>Removes the node with all below it, at the end of the frame or at once.</summary>
    public void Destroy(bool now = false)
    {
        if (Destroyed)
            return;
        if (now)
            DestroyNow();
        else
            App.Tree.DestroyLater(this);
    }

    void DestroyNow()
    {
        m_active = false;
        RefreshActive();
        if (Destroyed) // One of the node's own OnDisabled hooks may have destroyed it.
            return;
        EndComponents();
        MarkDestroyed();
        Siblings?.Remove(this);
        App.Tree.Version++;
        Parent?.TellChildrenChanged();
    }

    // Calls OnDestroyed on the whole subtree before anything in it is marked as destroyed, so that its components can still use each other.
    void EndComponents()
    {
        foreach (Component component in Components)
            component.EndHooks();
        foreach (Node child in m_children)
            if (ReferenceEquals(child.Parent, this)) // A hook may have moved the child to another parent.
                child.EndComponents();
    }

    void MarkDestroyed()
    {
        Destroyed = true;
        ActiveInTree = false;
        foreach (Component component in Components)
        {
            component.EndHooks(); // A hook may have added this component after EndComponents; for all others the call does nothing.
            component.Destroyed = true;
        }
        foreach (Node child in m_children)
            if (ReferenceEquals(child.Parent, this))
                child.MarkDestroyed();
    }

    void TellChildrenChanged()
    {
        foreach (Component component in Components)
            component.CallHook(Hook.ChildrenChanged);
    }

    void TellParentChanged()
    {
        foreach (Component component in Components)
            component.CallHook(Hook.ParentChanged);
        foreach (Node child in m_children)
            child.TellParentChanged();
    }

    // Updates ActiveInTree in the whole subtree first, then calls the hooks of its components from the top down.
    void RefreshActive()
    {
        bool active = InActiveTree;
        if (active == ActiveInTree)
            return;
        List<Component> found = App.Tree.RentList();
        Spread(active, found);
        App.Tree.Version++;
        foreach (Component component in found)
            component.RefreshHooks();
        App.Tree.ReturnList(found);
    }

    void Spread(bool active, List<Component> found)
    {
        ActiveInTree = active;
        foreach (Component component in Components)
            found.Add(component);
        foreach (Node child in m_children)
            if (child.m_active)
                child.Spread(active, found);
    }
}
