namespace Ardo.Ui;

/// <summary>Shows as many of its objects as there is something to count.</summary>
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
