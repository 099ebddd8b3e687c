namespace Ardo.World;

/// <summary>Copies of one mark, used again for each drawing of the map.</summary>
public sealed class MapPool<T>(T template)
    where T : Component
{
    int m_nUsed;

    /// <summary>All that were ever made.</summary>
    public List<T> Items { get; } = [];

    public void Reserve(int nCount)
    {
        while (Items.Count < nCount) Make();
    }

    /// <summary>The next one of this drawing.</summary>
    public T Take()
    {
        Reserve(m_nUsed + 1);
        T mark = Items[m_nUsed++];
        mark.Node.Active = true;
        return mark;
    }

    /// <summary>For marks that come and go one by one: the first that fits, or a new one.</summary>
    public T Take(Predicate<T> isFree) => Items.Find(isFree) ?? Make();

    /// <summary>Begins a drawing: every mark may be taken again.</summary>
    public void Begin() => m_nUsed = 0;

    /// <summary>Ends it: marks that nobody took don't show.</summary>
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
