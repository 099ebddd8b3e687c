namespace Ardo.Engine;

/// <summary>All nodes of the engine's current run by scene, and the objects that are destroyed at the end of the frame.</summary>
sealed class SceneTree : EngineSystem
{
    readonly Stack<List<Component>> m_spareLists = new();
    List<EngineObject> m_doomed = [], m_dying = [];

    public SceneTree()
    {
        Active = new("main");
        Loaded = [Active];
    }

    /// <summary>Runs after the routines that wait for the end of the frame.</summary>
    public override int Order => 1000;

    /// <summary>Nodes that stay when another scene replaces the loaded scenes.</summary>
    public Scene Kept { get; } = new("kept");

    public List<Scene> Loaded { get; }

    /// <summary>The scene to which new nodes without a parent are added.</summary>
    public Scene Active { get; set; }

    /// <summary>Increased by each change of the tree, so that callers know when a cached order of its nodes is out of date.</summary>
    public int Version { get; set; }

    public override void Run(Phase phase)
    {
        if (phase != Phase.End)
            return;
        while (m_doomed.Count > 0) // OnDestroyed hooks may destroy further objects.
        {
            (m_doomed, m_dying) = (m_dying, m_doomed);
            foreach (EngineObject doomed in m_dying)
                if (doomed is Node node)
                    node.Destroy(now: true);
                else if (doomed is Component component)
                    component.Node.Remove(component, now: true);
            m_dying.Clear();
        }
    }

    public override void End()
    {
        Broadcast(Hook.Quit);
        foreach (Scene scene in Scenes())
            foreach (Node root in scene.Roots)
                root.Destroy(now: true);
    }

    /// <summary>Removes a scene and its nodes. If it was the last one, an empty scene replaces it, so that new nodes can still be added.</summary>
    public void Leave(Scene scene)
    {
        Loaded.Remove(scene);
        if (Loaded.Count == 0)
            Loaded.Add(new("main"));
        if (ReferenceEquals(Active, scene))
            Active = Loaded[^1];
        foreach (Node root in scene.Roots)
            root.Destroy(now: true);
    }

    public void DestroyLater(EngineObject doomed) => m_doomed.Add(doomed);

    /// <summary>Calls a hook on every running component.</summary>
    public void Broadcast(Hook hook, bool paused = false)
    {
        List<Component> all = RentList();
        foreach (Scene scene in Scenes())
            foreach (Node root in scene.Roots)
                if (root.ActiveInTree)
                    all.AddRange(root.GetAll<Component>(below: true));
        foreach (Component component in all)
            if (component.Runs)
                component.CallHook(hook, paused);
        ReturnList(all);
    }

    public Node? First<TWanted>(TWanted wanted, Func<Node, TWanted, bool> fits, bool inactive = false)
    {
        foreach (Scene scene in Scenes())
            foreach (Node root in scene.Roots)
                if (root.First(wanted, fits, inactive) is { } found)
                    return found;
        return null;
    }

    public List<Component> RentList() => m_spareLists.TryPop(out List<Component>? list) ? list : [];

    public void ReturnList(List<Component> list)
    {
        list.Clear();
        m_spareLists.Push(list);
    }

    IEnumerable<Scene> Scenes() => [.. Loaded, Kept];
}
