namespace Ardo.Ui;

/// <summary>Base of the items that a paging list moves from one end to the other.</summary>
[Obsolete(ObsoleteReasons.LIST)]
public class UIScrollItem : Component
{
    public DragScroll? dragItem;

    /// <summary>The place of the data that the item shows.</summary>
    public int Index { get; set; }

    /// <summary>Shows the data of its place.</summary>
    public virtual void Reset()
    {
    }

    public virtual void ChangeIndex()
    {
    }

    protected override void OnCreated() => dragItem ??= Node.Get<DragScroll>();
}
