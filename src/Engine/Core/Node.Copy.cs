namespace Ardo.Engine;

public sealed partial class Node
{
    /// <summary>Copies the node with everything below it. The copy keeps the name and the active state.</summary>
    public Node Copy(Node? parent = null)
    {
        NodeCopier copier = new();
        Node copy = Duplicate(null, copier);
        copier.Fill();
        copy.Enter(parent.Live());
        return copy;
    }

    Node Duplicate(Node? parent, NodeCopier copier)
    {
        Node copy = new(Name, parent, null)
        {
            Tag = Tag, Layer = Layer, m_active = m_active, m_localPosition = m_localPosition, m_localRotation = m_localRotation, m_localScale = m_localScale,
        };
        copier.Pair(this, copy);
        foreach (Component component in Components)
            copier.Pair(component, copy.Add(component.GetType()));
        foreach (Node child in m_children)
            child.Duplicate(copy, copier);
        return copy;
    }

    // Adds a copy, which is in no scene yet, to the active scene or below a parent. From then on the hooks of its components are called.
    void Enter(Node? parent)
    {
        Parent = parent;
        m_scene = parent == null ? App.Tree.Active : null;
        Siblings!.Add(this);
        App.Tree.Version++;
        MarkMoved();
        parent?.TellChildrenChanged();
        RefreshActive();
    }
}
