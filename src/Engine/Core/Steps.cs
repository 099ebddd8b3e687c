namespace Ardo.Engine;

/// <summary>Calls the steps of all running components, each kind in the order in which the components were created.</summary>
sealed class Steps : EngineSystem
{
    readonly SteadyList<Component> _fixed = new(), _update = new(), _late = new();
    List<Component> _starts = [], _starting = [];

    public override void Run(Phase phase)
    {
        if (phase == Phase.Fixed)
            RunAll(_fixed, Hook.FixedStep);
        else if (phase == Phase.Update)
        {
            RunStarts();
            RunAll(_update, Hook.Update);
        }
        else if (phase == Phase.Late)
            RunAll(_late, Hook.LateStep);
    }

    public void AddStart(Component component) => _starts.Add(component);

    public void Add(Component component, Hook hooks)
    {
        if ((hooks & Hook.FixedStep) != 0)
            Put(_fixed, component);
        if ((hooks & Hook.Update) != 0)
            Put(_update, component);
        if ((hooks & Hook.LateStep) != 0)
            Put(_late, component);
    }

    public void Remove(Component component, Hook hooks)
    {
        if ((hooks & Hook.FixedStep) != 0)
            Take(_fixed, component);
        if ((hooks & Hook.Update) != 0)
            Take(_update, component);
        if ((hooks & Hook.LateStep) != 0)
            Take(_late, component);
    }

    static void RunAll(SteadyList<Component> components, Hook hook)
    {
        foreach (Component component in components)
            if (component.Runs)
                component.CallHook(hook);
    }

    static void Put(SteadyList<Component> components, Component component)
    {
        int place = PlaceOf(components, component);
        if (place == components.Count || !ReferenceEquals(components[place], component))
            components.Insert(place, component);
    }

    static void Take(SteadyList<Component> components, Component component)
    {
        int place = PlaceOf(components, component);
        if (place < components.Count && ReferenceEquals(components[place], component))
            components.RemoveAt(place);
    }

    static int PlaceOf(SteadyList<Component> components, Component component)
    {
        (int low, int high) = (0, components.Count);
        if (high > 0 && components[high - 1].InstanceId < component.InstanceId)
            return high;
        while (low < high)
        {
            int middle = (low + high) / 2;
            if (components[middle].InstanceId < component.InstanceId)
                low = middle + 1;
            else
                high = middle;
        }
        return low;
    }

    // Whoever is created by a Start waits for the next frame.
    void RunStarts()
    {
        (_starts, _starting) = (_starting, _starts);
        foreach (Component component in _starting)
            component.CallStart();
        _starting.Clear();
    }
}
