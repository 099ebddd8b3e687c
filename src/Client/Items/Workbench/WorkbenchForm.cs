using Ardo.Badges;
using Ardo.Data;

namespace Ardo.Items;

/// <summary>One page of a workbench: what its list offers, what lies on the bench, and what the button does.</summary>
public abstract class WorkbenchForm
{
    /// <summary>Words for what is worn or locked, and for what would go in in vain.</summary>
    protected const int IN_USE = 78094, ENOUGH = 78284;

    protected static string Text(int id, params object[] args) => LocalizeText.Translation(id, args);

    /// <summary>Forgets what was chosen.</summary>
    public abstract void Clear();

    /// <summary>Whether the list shows this.</summary>
    public abstract bool Shows(Item.Element item);

    public abstract bool IsChosen(Item.Element item);

    /// <summary>The text that says why this can't be chosen beside what is; 0 when it can.</summary>
    public abstract int WhyNot(Item.Element item);

    /// <summary>The red dots of what can be made better here just now; none for a page without.</summary>
    protected virtual eBadgeType[] News => [];

    /// <summary>Whether this has such a dot.</summary>
    public virtual bool IsNews(Item.Element item) => Array.Exists(News, badge => BadgeManager.Instance.GetBagdeCount(badge, item.DbId) > 0);

    /// <summary>More that a slot shows.</summary>
    public virtual void Mark(SlotCell cell, Item.Element item)
    {
    }

    /// <summary>Chooses this, or lets go of it.</summary>
    public abstract void Press(Item.Element item);

    /// <summary>The player pressed the thing over the fire.</summary>
    public abstract void RemoveItem();

    /// <summary>What lies on the bench now.</summary>
    public abstract EnhancePreview Offer();

    /// <summary>The player wants it; all is there.</summary>
    public abstract void Confirm();

    /// <summary>What was chosen, as it is now; an empty one, and nothing chosen, once it is gone.</summary>
    protected static Item.Element Held(ref long id)
    {
        if (id != 0 && ItemManager.GetElement(id, out Item.Element item) && item.Count > 0) return item;
        id = 0;
        return default;
    }
}
