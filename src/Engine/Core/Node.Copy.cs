namespace Ardo.Engine;

public sealed partial class Node
{
    /// <summary>Copies the object with all below it; it keeps its name, its switch and its place within the parent.</summary>
    public Node Copy(Node? parent = null)
    {
        Copier copier = new();
        Node copy = Duplicate(null, copier);
        copier.Fill();
        copy.Enter(parent.Live());
        return copy;
    }

    Node Duplicate(Node? parent, Copier copier)
    {
        Node copy = new(Name, parent, null)
        {
            Tag = Tag, Layer = Layer, _active = _active, _localPosition = _localPosition, _localRotation = _localRotation, _localScale = _localScale,
        };
        copier.Pair(this, copy);
        foreach (Component component in Components)
            copier.Pair(component, copy.Add(component.GetType()));
        foreach (Node child in _children)
            child.Duplicate(copy, copier);
        return copy;
    }

    // From outside all scenes into the active one, or below a parent: here the hooks begin.
    void Enter(Node? parent)
    {
        Parent = parent;
        _scene = parent == null ? App.Tree.Active : null;
        Siblings!.Add(this);
        App.Tree.Version++;
        MarkMoved();
        parent?.TellChildrenChanged();
        RefreshActive();
    }
}
