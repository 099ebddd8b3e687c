namespace Ardo.Engine;

/// <summary>All enabled colliders of the run in a grid over the ground, brought up to date when somebody asks.</summary>
sealed class Collisions : EngineSystem
{
    const float CellSize = 8;
    const int MostCells = 64;

    readonly Dictionary<(int X, int Z), List<Collider>> _cells = [];
    readonly List<Collider> _wide = []; // grounds and the like, looked at by every query
    readonly List<Collider> _changed = [], _found = [], _triggers = [], _left = [];
    readonly Action<Node> _follow;
    int _query;

    public Collisions() => _follow = Changed;

    public override void Run(Phase phase)
    {
        if (phase != Phase.Late)
            return;
        Settle();
        for (int i = 0; i < _triggers.Count; i++)
            Watch(_triggers[i]);
    }

    public void Add(Collider collider)
    {
        collider.Node.Followers += _follow;
        if (collider.IsTrigger)
            _triggers.Add(collider);
        Changed(collider);
    }

    public void Remove(Collider collider)
    {
        collider.Node.Followers -= _follow;
        Take(collider);
        if (_triggers.Remove(collider))
            Watch(collider);
    }

    public void Changed(Collider collider)
    {
        if (collider.Waiting || !collider.Runs)
            return;
        collider.Waiting = true;
        _changed.Add(collider);
    }

    /// <summary>Takes over the new places of all colliders that moved.</summary>
    public void Settle()
    {
        if (_changed.Count == 0)
            return;
        foreach (Collider collider in _changed)
        {
            collider.Waiting = false;
            if (!collider.Runs)
                continue;
            collider.Place();
            Put(collider);
            if (collider.IsTrigger != _triggers.Contains(collider) && !_triggers.Remove(collider))
                _triggers.Add(collider);
        }
        _changed.Clear();
    }

    /// <summary>All colliders on these layers whose box touches another box; the list holds until the next query.</summary>
    public List<Collider> Near(Bounds box, int mask)
    {
        Begin();
        Gather(_wide, box, mask);
        (int minX, int minZ, int maxX, int maxZ) = CellsOf(box);
        if ((long)(maxX - minX + 1) * (maxZ - minZ + 1) > _cells.Count)
        {
            foreach (List<Collider> cell in _cells.Values)
                Gather(cell, box, mask);
            return Sorted();
        }
        for (int x = minX; x <= maxX; x++)
            for (int z = minZ; z <= maxZ; z++)
                if (_cells.TryGetValue((x, z), out List<Collider>? cell))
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
        Settle();
        _found.Clear();
        _query++;
    }

    // In the order of creation, whatever cells they lie in.
    List<Collider> Sorted()
    {
        _found.Sort(static (a, b) => a.InstanceId.CompareTo(b.InstanceId));
        return _found;
    }

    void Gather(List<Collider> colliders, Bounds box, int mask)
    {
        foreach (Collider collider in colliders)
        {
            if (collider.Seen == _query)
                continue;
            collider.Seen = _query;
            if ((mask & 1 << collider.Node.Layer) != 0 && collider.Box.Overlaps(box))
                _found.Add(collider);
        }
    }

    void Put(Collider collider)
    {
        (int MinX, int MinZ, int MaxX, int MaxZ) cells = CellsOf(collider.Box);
        if (collider.Cells == cells)
            return;
        Take(collider);
        collider.Cells = cells;
        if (IsWide(cells))
        {
            _wide.Add(collider);
            return;
        }
        for (int x = cells.MinX; x <= cells.MaxX; x++)
            for (int z = cells.MinZ; z <= cells.MaxZ; z++)
            {
                if (!_cells.TryGetValue((x, z), out List<Collider>? cell))
                    _cells[(x, z)] = cell = [];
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
            _wide.Remove(collider);
            return;
        }
        for (int x = cells.MinX; x <= cells.MaxX; x++)
            for (int z = cells.MinZ; z <= cells.MaxZ; z++)
                if (_cells.TryGetValue((x, z), out List<Collider>? cell))
                    cell.Remove(collider);
    }

    static bool IsWide((int MinX, int MinZ, int MaxX, int MaxZ) cells) => (long)(cells.MaxX - cells.MinX + 1) * (cells.MaxZ - cells.MinZ + 1) > MostCells;

    static (int MinX, int MinZ, int MaxX, int MaxZ) CellsOf(Bounds box) => (Cell(box.Min.X), Cell(box.Min.Z), Cell(box.Max.X), Cell(box.Max.Z));

    static int Cell(float place) => (int)MathF.Floor(Math.Clamp(place / CellSize, -1e6f, 1e6f));

    // Those who came are told first, then those who left.
    void Watch(Collider trigger)
    {
        if (trigger.Entered.Count + trigger.Left.Count == 0)
            return;
        List<Collider> touching = trigger.Touching;
        _left.Clear();
        _left.AddRange(touching);
        if (trigger.Runs)
        {
            Settle();
            foreach (Collider other in Near(trigger.Box, ~0).ToArray())
            {
                if (ReferenceEquals(other, trigger) || !other.Runs || other.Node == trigger.Node || !Overlap.Of(trigger, other))
                    continue;
                if (_left.Remove(other))
                    continue;
                touching.Add(other);
                trigger.Entered.Invoke(other);
            }
        }
        foreach (Collider other in _left.ToArray())
        {
            touching.Remove(other);
            trigger.Left.Invoke(other);
        }
    }
}
