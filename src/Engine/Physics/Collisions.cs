/*
 * Answers which colliders lie near a box and tells triggers when other colliders begin or stop
 * touching them. A change only queues the collider; UpdateMoved, which runs before each query and
 * in the late phase, measures it again and moves it between cells. Near compares bounding boxes
 * only and leaves exact tests to its caller, as Watch does with Overlap. Part of the state sits on
 * the colliders themselves: Cells tells where one is stored, Waiting whether it is queued, and
 * Seen which query looked at it last.
 */
namespace Ardo.Engine;

/// <summary>All enabled colliders, in a grid on the ground plane. Moved colliders are updated at the next query.</summary>
sealed class Collisions : EngineSystem
{
    const float CellSize = 8;
    const int MostCells = 64;

    readonly Dictionary<(int X, int Z), List<Collider>> m_cells = [];
    readonly List<Collider> m_wide = []; // Colliders that cover too many cells, such as the ground. Every query checks them.
    readonly List<Collider> m_changed = [], m_found = [], m_triggers = [], m_left = [];
    readonly Action<Node> m_follow;
    int m_query;

    public Collisions() => m_follow = Changed;

    public override void Run(Phase phase)
    {
        if (phase != Phase.Late)
            return;
        UpdateMoved();
        // Counts by index because the handlers that Watch invokes may add or remove triggers,
        // which would make a foreach throw.
        for (int i = 0; i < m_triggers.Count; i++)
            Watch(m_triggers[i]);
    }

    public void Add(Collider collider)
    {
        collider.Node.Followers += m_follow;
        if (collider.IsTrigger)
            m_triggers.Add(collider);
        Changed(collider);
    }

    public void Remove(Collider collider)
    {
        collider.Node.Followers -= m_follow;
        Take(collider);
        // A trigger that no longer runs finds no contacts in this last Watch, so Left is invoked
        // for those it still had.
        if (m_triggers.Remove(collider))
            Watch(collider);
    }

    public void Changed(Collider collider)
    {
        // Waiting keeps a collider from being queued twice, however often it moves between two
        // updates.
        if (collider.Waiting || !collider.Runs)
            return;
        collider.Waiting = true;
        m_changed.Add(collider);
    }

    /// <summary>Updates bounds and grid cells of all colliders that have moved or changed.</summary>
    public void UpdateMoved()
    {
        if (m_changed.Count == 0)
            return;
        foreach (Collider collider in m_changed)
        {
            collider.Waiting = false;
            if (!collider.Runs)
                continue;
            collider.Place();
            Put(collider);
            // If the two differ, either the collider has stopped being a trigger and Remove takes
            // it out, or it has become one, Remove finds nothing and it is added.
            if (collider.IsTrigger != m_triggers.Contains(collider) && !m_triggers.Remove(collider))
                m_triggers.Add(collider);
        }
        m_changed.Clear();
    }

    /// <summary>Returns all colliders on these layers whose bounding box overlaps a box. The list is reused by the next query.</summary>
    public List<Collider> Near(Bounds box, int mask)
    {
        Begin();
        Gather(m_wide, box, mask);
        (int minX, int minZ, int maxX, int maxZ) = CellsOf(box);
        // When the box covers more cells than the grid has, going through the existing cells is
        // shorter: 11 by 11 cells are 121 lookups, but with 50 cells in the grid only 50 lists are
        // read. The product is a long because up to 2,000,001 cells per axis would overflow an
        // int.
        if ((long)(maxX - minX + 1) * (maxZ - minZ + 1) > m_cells.Count)
        {
            foreach (List<Collider> cell in m_cells.Values)
                Gather(cell, box, mask);
            return Sorted();
        }
        for (int x = minX; x <= maxX; x++)
            for (int z = minZ; z <= maxZ; z++)
                if (m_cells.TryGetValue((x, z), out List<Collider>? cell))
                    Gather(cell, box, mask);
        return Sorted();
    }

    void Changed(Node node)
    {
        foreach (Component component in node.Components)
            if (component is Collider collider)
                Changed(collider);
    }

    void Begin()
    {
        UpdateMoved();
        m_found.Clear();
        m_query++;
    }

    // Sorts the result by creation, so that it doesn't depend on the grid.
    List<Collider> Sorted()
    {
        m_found.Sort(static (a, b) => a.InstanceId.CompareTo(b.InstanceId));
        return m_found;
    }

    void Gather(List<Collider> colliders, Bounds box, int mask)
    {
        foreach (Collider collider in colliders)
        {
            // A collider is listed in each cell it covers, so the query's number marks it as done
            // and it can't be found twice.
            if (collider.Seen == m_query)
                continue;
            collider.Seen = m_query;
            if ((mask & 1 << collider.Node.Layer) != 0 && collider.Box.Overlaps(box))
                m_found.Add(collider);
        }
    }

    void Put(Collider collider)
    {
        (int MinX, int MinZ, int MaxX, int MaxZ) cells = CellsOf(collider.Box);
        // The box may have moved within the same cells. That needs no work here, since Gather
        // reads the current box.
        if (collider.Cells == cells)
            return;
        // Must come before Cells is overwritten, because Take finds the old lists through it.
        Take(collider);
        collider.Cells = cells;
        if (IsWide(cells))
        {
            m_wide.Add(collider);
            return;
        }
        for (int x = cells.MinX; x <= cells.MaxX; x++)
            for (int z = cells.MinZ; z <= cells.MaxZ; z++)
            {
                if (!m_cells.TryGetValue((x, z), out List<Collider>? cell))
                    m_cells[(x, z)] = cell = [];
                cell.Add(collider);
            }
    }

    void Take(Collider collider)
    {
        if (collider.Cells is not { } cells)
            return;
        collider.Cells = null;
        if (IsWide(cells))
        {
            m_wide.Remove(collider);
            return;
        }
        for (int x = cells.MinX; x <= cells.MaxX; x++)
            for (int z = cells.MinZ; z <= cells.MaxZ; z++)
                if (m_cells.TryGetValue((x, z), out List<Collider>? cell))
                    cell.Remove(collider);
    }

    static bool IsWide((int MinX, int MinZ, int MaxX, int MaxZ) cells) => (long)(cells.MaxX - cells.MinX + 1) * (cells.MaxZ - cells.MinZ + 1) > MostCells;

    static (int MinX, int MinZ, int MaxX, int MaxZ) CellsOf(Bounds box) => (Cell(box.Min.X), Cell(box.Min.Z), Cell(box.Max.X), Cell(box.Max.Z));

    /// <summary>
    /// Floor rounds down below zero too: -3 gives cell -1, where a plain cast would give 0 and make
    /// that cell twice as wide. The clamp keeps the result within the range of an int.
    /// </summary>
    static int Cell(float place) => (int)MathF.Floor(Math.Clamp(place / CellSize, -1e6f, 1e6f));

    // Invokes Entered for new contacts first, then Left for those that have ended.
    void Watch(Collider trigger)
    {
        if (trigger.Entered.Count + trigger.Left.Count == 0)
            return;
        List<Collider> touching = trigger.Touching;
        m_left.Clear();
        // Starts with all former contacts; those found again are taken out below, so the ones that
        // have ended remain.
        m_left.AddRange(touching);
        if (trigger.Runs)
        {
            // Needed although Near updates too, since trigger.Box is read before Near runs.
            UpdateMoved();
            // Works on a copy because a query made by a handler would refill the shared list.
            foreach (Collider other in Near(trigger.Box, ~0).ToArray())
            {
                if (ReferenceEquals(other, trigger) || !other.Runs || other.Node == trigger.Node || !Overlap.Of(trigger, other))
                    continue;
                if (m_left.Remove(other))
                    continue;
                touching.Add(other);
                trigger.Entered.Invoke(other);
            }
        }
        // Copied since a handler may remove a trigger, and the Watch in Remove refills m_left.
        foreach (Collider other in m_left.ToArray())
        {
            touching.Remove(other);
            trigger.Left.Invoke(other);
        }
    }
}
