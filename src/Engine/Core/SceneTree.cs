namespace Ardo.Engine;

/// <summary>All objects of the run by scene, and those that wait for their destruction.</summary>
sealed class SceneTree : EngineSystem
{
    readonly Stack<List<Component>> m_spareLists = new();
    List<EngineObject> m_doomed = [], m_dying = [];

    public SceneTree()
    {
        Active = new("main");
        Loaded = [Active];
    }

    /// <summary>After the waits for the end of the frame.</summary>
    public override int Order => 1000;

    /// <summary>Objects that outlive their scene.</summary>
    public Scene Kept { get; } = new("kept");

    public List<Scene> Loaded { get; }

    /// <summary>Where new objects without a parent go.</summary>
    public Scene Active { get; set; }

    /// <summary>Another number after each change of the tree, for those who keep an order of it.</summary>
    public int Version { get; set; }

    public override void Run(Phase phase)
    {
        if (phase != Phase.End)
            return;
        while (m_doomed.Count > 0) // a last hook may doom more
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

    /// <summary>Takes a scene away; something is always left for new objects to lie in.</summary>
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

    public Node? First<TWanted>(TWanted wanted, Func<Node, TWanted, bool> fits)
    {
        foreach (Scene scene in Scenes())
            foreach (Node root in scene.Roots)
                if (root.First(wanted, fits) is { } found)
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
