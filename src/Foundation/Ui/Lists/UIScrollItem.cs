namespace Ardo.Ui;

/// <summary>Base class of the items of a UIRecycleScroll.</summary>
[Obsolete(ObsoleteReasons.LIST)]
public class UIScrollItem : Component
{
    public DragScroll? dragItem;

    /// <summary>The index of the data that the item shows.</summary>
    public int Index { get; set; }

    /// <summary>Shows the data of the current index.</summary>
    public virtual void Reset()
    {
    }

    public virtual void ChangeIndex()
    {
    }

    protected override void OnCreated() => dragItem ??= Node.Get<DragScroll>();
}
