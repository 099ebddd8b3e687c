using Ardo.Badges;
using Ardo.Data;

namespace Ardo.Items;

/// <summary>Base of the pages in an enhancement window. Each page decides which items the list shows, previews the result, and sends the request.</summary>
public abstract class WorkbenchForm
{
    /// <summary>Ids of the texts for an item that is worn or locked, and for a material that is no longer needed.</summary>
    protected const int IN_USE = 78094, ENOUGH = 78284;

    protected static string Text(int id, params object[] args) => LocalizeText.Translation(id, args);

    /// <summary>Clears the selection.</summary>
    public abstract void Clear();

    /// <summary>Whether the list shows this item.</summary>
    public abstract bool Shows(Item.Element item);

    public abstract bool IsChosen(Item.Element item);

    /// <summary>Returns the id of the reason why the item can't be selected in addition to the current selection; 0 if it can.</summary>
    public abstract int SelectionProblem(Item.Element item);

    /// <summary>Badge types of items that can be enhanced on this page.</summary>
    protected virtual eBadgeType[] BadgeTypes => [];

    /// <summary>Whether the item has a badge of one of the types in <see cref="BadgeTypes"/>.</summary>
    public virtual bool HasBadge(Item.Element item) => Array.Exists(BadgeTypes, badge => BadgeManager.Instance.GetBagdeCount(badge, item.DbId) > 0);

    /// <summary>Sets additional marks on an item's slot.</summary>
    public virtual void Mark(SlotCell cell, Item.Element item)
    {
    }

    /// <summary>Selects an item or removes its selection.</summary>
    public abstract void Press(Item.Element item);

    /// <summary>Called when the player clicks the selected item on the workbench.</summary>
    public abstract void RemoveItem();

    /// <summary>Removes from the selection what is gone or can't be enhanced, selects defaults, and returns the preview of the result.</summary>
    public abstract EnhancePreview UpdatePreview();

    /// <summary>Called when the player clicks the button and nothing is missing.</summary>
    public abstract void Confirm();

    /// <summary>Returns the current state of a selected item. If the item no longer exists, clears the id and returns an invalid item.</summary>
    protected static Item.Element Held(ref long id)
    {
        if (id != 0 && ItemManager.GetElement(id, out Item.Element item) && item.Count > 0) return item;
        id = 0;
        return default;
    }

    /// <summary>Removes from a selection what the player no longer has. The selection contains an id once for each item of a stack.</summary>
    protected static void RemoveMissing(List<long> selection)
    {
        foreach ((long id, int count) in selection.CountBy(id => id).ToArray())
        {
            int held = ItemManager.GetElement(id, out Item.Element item) ? item.Count : 0;
            for (int i = held; i < count; i++) selection.Remove(id);
        }
    }
}
