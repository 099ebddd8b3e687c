using Ardo.Data;
using Ardo.Ui;

namespace Ardo.Items;

/// <summary>
/// Slots with things of the player. A window says which ones and what is marked on them, and hears which one is pressed; what changes
/// in the bag shows by itself. A finger that rests on a slot opens what there is to know about it.
/// </summary>
public sealed class SlotList : Component
{
    public RowPool<long> m_slots = null!;

    bool m_bStale = true, m_bMarksStale;

    /// <summary>Which things are shown. Call <see cref="Refresh"/> when it answers differently.</summary>
    public Predicate<Item.Element> Filter { get; set; } = static _ => true;

    /// <summary>Another order than that of the bag; what is equal stays in that order.</summary>
    public Comparison<Item.Element>? Order { get; set; }

    /// <summary>While somebody picks one after the other, all keep their places, and what comes in lies behind them.</summary>
    public bool IsSteady { get; set; }

    /// <summary>Marks a slot beyond what the thing itself shows. Each mark has to be set or taken away every time.</summary>
    public Action<SlotCell, Item.Element>? MarkSlot { get; set; }

    /// <summary>The player pressed this one.</summary>
    public Signal<Item.Element> Pressed { get; } = new();

    /// <summary>What it says while there is nothing to show.</summary>
    public string Hint
    {
        set
        {
            // Or the layout's own words would come back with the next time that it is empty.
            m_slots.m_empty?.Get<LocalizeText>()?.Enabled = false;
            m_slots.m_empty?.Get<Label>()?.Text = value;
        }
    }

    /// <summary>The things in their order.</summary>
    public IReadOnlyList<long> Ids => m_slots.Data;

    /// <summary>Collects the things anew at the end of this frame, however often it is asked for.</summary>
    public void Refresh() => m_bStale = true;

    /// <summary>Draws the slots in sight anew at the end of this frame: the things are the same, their marks aren't.</summary>
    public void RefreshMarks() => m_bMarksStale = true;

    public void ScrollToStart() => m_slots.ScrollToStart();

    /// <summary>Collects the things now, for who needs them at once.</summary>
    public void Fill()
    {
        m_bStale = m_bMarksStale = false;
        IEnumerable<Item.Element> things = InventoryOrder.Sorted(Filter);
        if (Order is not null) things = things.Order(Comparer<Item.Element>.Create(Order));
        List<long> ids = [.. things.Select(thing => thing.DbId)];
        if (IsSteady)
        {
            HashSet<long> there = [.. ids];
            List<long> known = [.. m_slots.Data.Where(there.Contains)];
            ids = [.. known, .. ids.Except(known)];
        }
        m_slots.Fill(ids);
    }

    protected override void OnCreated() => Node.GetAbove<UIBase2D>()?.On<Message.InventoryUpdateItemList>(Refresh);

    protected override void LateStep()
    {
        if (m_bStale) Fill();
        else if (m_bMarksStale) m_slots.Refresh();
        m_bMarksStale = false;
    }
}
