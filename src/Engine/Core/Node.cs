namespace Ardo.Engine;

/// <summary>A scene object with its place, its children and its components.</summary>
public sealed partial class Node : EngineObject
{
    SteadyList<Node> _children = SteadyList<Node>.Empty;
    Scene? _scene; // of roots only
    bool _active = true;

    public Node(string name, Node? parent = null)
        : this(name, parent.Live(), parent.Live() == null ? App.Tree.Active : null)
    {
    }

    Node(string name, Node? parent, Scene? scene)
    {
        Name = name;
        Parent = parent;
        _scene = scene;
        Siblings?.Add(this);
        ActiveInTree = InActiveTree;
        App.Tree.Version++;
        Parent?.TellChildrenChanged();
    }

    /// <summary>An object that lies in no scene: nothing on it runs, it is there to be copied.</summary>
    public static Node Template(string name) => new(name, null, null);

    public string Name { get; set; }

    public string Tag { get; set; } = "";

    public int Layer { get; set; }

    public Node? Parent { get; private set; }

    public Node Root => Parent?.Root ?? this;

    public SteadyList<Node> Children => _children;

    /// <summary>Place among the siblings.</summary>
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

    /// <summary>The object's own switch.</summary>
    public bool Active
    {
        get => _active && !Destroyed;
        set
        {
            if (Destroyed || _active == value)
                return;
            _active = value;
            RefreshActive();
        }
    }

    /// <summary>It and all above it are active.</summary>
    public bool ActiveInTree { get; private set; }

    internal Scene? Scene => Root._scene;

    /// <summary>Names from the root down, for messages.</summary>
    internal string Path => Parent == null ? Name : $"{Parent.Path}/{Name}";

    bool InActiveTree => _active && !Destroyed && (Parent?.ActiveInTree ?? _scene != null);

    SteadyList<Node>? Siblings
    {
        get
        {
            if (Parent == null)
                return _scene?.Roots;
            if (ReferenceEquals(Parent._children, SteadyList<Node>.Empty))
                Parent._children = new();
            return Parent._children;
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
        _scene = parent == null ? scene : null;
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

    /// <summary>Survives the loading of another scene in place of the present ones.</summary>
    public void Keep()
    {
        if (Parent != null || Destroyed || _scene == null || ReferenceEquals(_scene, App.Tree.Kept))
            return;
        _scene.Roots.Remove(this);
        _scene = App.Tree.Kept;
        _scene.Roots.Add(this);
    }

    /// <summary>Sets the layer of the whole subtree.</summary>
    public void SetLayer(string layer) => SetLayer(Layers.Index(layer));

    /// <summary>Sets the layer of the whole subtree.</summary>
    public void SetLayer(int layer)
    {
        Layer = layer;
        foreach (Node child in _children)
            child.SetLayer(layer);
    }

    /// <summary>Removes the object with all below it, at the end of the frame or at once.</summary>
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
        _active = false;
        RefreshActive();
        if (Destroyed) // by one of its own OnDisabled
            return;
        EndComponents();
        MarkDestroyed();
        Siblings?.Remove(this);
        App.Tree.Version++;
        Parent?.TellChildrenChanged();
    }

    // In their last hook all of them still see each other.
    void EndComponents()
    {
        foreach (Component component in Components)
            component.EndHooks();
        foreach (Node child in _children)
            if (ReferenceEquals(child.Parent, this)) // a hook may have saved it
                child.EndComponents();
    }

    void MarkDestroyed()
    {
        Destroyed = true;
        ActiveInTree = false;
        foreach (Component component in Components)
        {
            component.EndHooks(); // for those that hooks added meanwhile
            component.Destroyed = true;
        }
        foreach (Node child in _children)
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
        foreach (Node child in _children)
            child.TellParentChanged();
    }

    // First the whole subtree reads as active or not, then its components hear of it, from the top down.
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
        foreach (Node child in _children)
            if (child._active)
                child.Spread(active, found);
    }
}
