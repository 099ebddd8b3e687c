namespace Ardo.World;

/// <summary>Copies of a template that are reused whenever the map is drawn again.</summary>
public sealed class MapPool<T>(T template)
    where T : Component
{
    int m_nUsed;

    /// <summary>All copies, including unused ones.</summary>
    public List<T> Items { get; } = [];

    public void Reserve(int nCount)
    {
        while (Items.Count < nCount) Make();
    }

    /// <summary>Returns the next free copy.</summary>
    public T Take()
    {
        Reserve(m_nUsed + 1);
        T mark = Items[m_nUsed++];
        mark.Node.Active = true;
        return mark;
    }

    /// <summary>Returns the first copy that fits, or a new copy. Used for marks that appear and disappear one by one.</summary>
    public T Take(Predicate<T> isFree) => Items.Find(isFree) ?? Make();

    /// <summary>Starts drawing. All copies are free again.</summary>
    public void Begin() => m_nUsed = 0;

    /// <summary>Ends drawing. Hides the copies that weren't used.</summary>
    public void End()
    {
        template.Node.Active = false;
        for (int i = m_nUsed; i < Items.Count; i++) Items[i].Node.Active = false;
    }

    public void Clear()
    {
        Begin();
        End();
    }

    T Make()
    {
        template.Node.Active = false;
        Items.Add(template.Node.Copy(template.Node.Parent).Get<T>()!);
        return Items[^1];
    }
}
