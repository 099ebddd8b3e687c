namespace Ardo.Ui;

/// <summary>Activates as many of its nodes as the given count.</summary>
[Obsolete(ObsoleteReasons.WIDGET)]
public sealed class ObjectsEnable : Component
{
    public List<Node>? m_listObject;

    public void Set(int count)
    {
        Node.Active = m_listObject is not null;
        for (int i = 0; i < m_listObject?.Count; i++) m_listObject[i].Active = i < count;
    }
}
