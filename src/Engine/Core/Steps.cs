/*
 * Keeps one list per hook, sorted by InstanceId, and calls the hook on its components when the
 * matching phase runs. Add and Remove change the lists that their Hook flags name, and both find
 * the position through PlaceOf. AddStart queues a component for CallStart, which runs ahead of the
 * Update calls in the same phase.
 */
namespace Ardo.Engine;

/// <summary>Calls FixedStep, Start, Update and LateStep of all running components, in the order in which the components were created.</summary>
sealed class Steps : EngineSystem
{
    readonly SnapshotList<Component> m_fixed = new(), m_update = new(), m_late = new();
    List<Component> m_starts = [], m_starting = [];

    public override void Run(Phase phase)
    {
        if (phase == Phase.Fixed)
            RunAll(m_fixed, Hook.FixedStep);
        else if (phase == Phase.Update)
        {
            RunStarts();
            RunAll(m_update, Hook.Update);
        }
        else if (phase == Phase.Late)
            RunAll(m_late, Hook.LateStep);
    }

    public void AddStart(Component component) => m_starts.Add(component);

    public void Add(Component component, Hook hooks)
    {
        if ((hooks & Hook.FixedStep) != 0)
            Put(m_fixed, component);
        if ((hooks & Hook.Update) != 0)
            Put(m_update, component);
        if ((hooks & Hook.LateStep) != 0)
            Put(m_late, component);
    }

    public void Remove(Component component, Hook hooks)
    {
        if ((hooks & Hook.FixedStep) != 0)
            Take(m_fixed, component);
        if ((hooks & Hook.Update) != 0)
            Take(m_update, component);
        if ((hooks & Hook.LateStep) != 0)
            Take(m_late, component);
    }

    static void RunAll(SnapshotList<Component> components, Hook hook)
    {
        // The loop still yields components that an earlier hook took out of the list, so Runs is
        // asked right before each call.
        foreach (Component component in components)
            if (component.Runs)
                component.CallHook(hook);
    }

    static void Put(SnapshotList<Component> components, Component component)
    {
        int place = PlaceOf(components, component);
        // A component that is already listed is found at its own place, so adding it twice changes
        // nothing.
        if (place == components.Count || !ReferenceEquals(components[place], component))
            components.Insert(place, component);
    }

    static void Take(SnapshotList<Component> components, Component component)
    {
        int place = PlaceOf(components, component);
        if (place < components.Count && ReferenceEquals(components[place], component))
            components.RemoveAt(place);
    }

    /// <summary>
    /// Returns the index of the first component whose InstanceId is not lower, or Count if there is
    /// none. With ids 3, 5 and 9, id 7 gives 2 and id 5 gives 1. The list must be sorted.
    /// </summary>
    static int PlaceOf(SnapshotList<Component> components, Component component)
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

    // If a Start hook creates further components, their Start is called in the next frame.
    void RunStarts()
    {
        (m_starts, m_starting) = (m_starting, m_starts);
        // After the swap, AddStart fills the other list; adding to the one being enumerated would
        // make foreach throw.
        foreach (Component component in m_starting)
            component.CallStart();
        m_starting.Clear();
    }
}
