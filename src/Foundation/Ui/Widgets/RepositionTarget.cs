namespace Ardo.Ui;

/// <summary>Updates the parent grid whenever this node is shown or hidden.</summary>
[Obsolete(ObsoleteReasons.WIDGET)]
public sealed class RepositionTarget : Component
{
    Grid? m_Grid;

    protected override void OnCreated() => m_Grid = Node.Parent?.Get<Grid>();

    protected override void OnEnabled() => Reposition();

    protected override void OnDisabled() => Reposition();

    void Reposition()
    {
        if (m_Grid.Live() is { } grid) grid.Reposition(now: false);
        else Node.Remove(this);
    }
}
