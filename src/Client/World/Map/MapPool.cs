namespace Ardo.World;

/// <summary>Copies of one mark, taken anew for each drawing of the map.</summary>
public sealed class MapPool<T>(T template)
    where T : Component
{
    readonly List<T> m_list = [];

    int m_nUsed;

    public T Take()
    {
        template.Node.Active = false;
        if (m_nUsed == m_list.Count) m_list.Add(template.Node.Copy(template.Node.Parent).Get<T>()!);
        T mark = m_list[m_nUsed++];
        mark.Node.Active = true;
        return mark;
    }

    /// <summary>Begins a drawing: every mark may be taken again.</summary>
    public void Begin() => m_nUsed = 0;

    /// <summary>Ends it: marks that nobody took don't show.</summary>
    public void End()
    {
        template.Node.Active = false;
        for (int i = m_nUsed; i < m_list.Count; i++) m_list[i].Node.Active = false;
    }
}
