using Ardo.Data;
using Ardo.Dialogue;
using Ardo.Ui;

namespace Ardo.Items;

/// <summary>
/// A list of the player's items, which updates itself when the inventory changes. The window sets the filter and the marks, and handles clicks. Holding an item
/// opens its details.
/// </summary>
public sealed class SlotList : Component, ITutorialSort
{
    /// <summary>Sort id with which a guide asks for all weapons instead of a certain item.</summary>
    const int WEAPONS = 1;

    public RowPool<long> m_slots = null!;

    bool m_bStale = true, m_bMarksStale;

    /// <summary>Table id of the item that a guide wants first, or <see cref="WEAPONS"/>; 0 for none.</summary>
    int m_nFirst;

    /// <summary>Decides which items are shown. Call <see cref="Refresh"/> when its result changes.</summary>
    public Predicate<Item.Element> Filter { get; set; } = static _ => true;

    /// <summary>Sort order of the items; null for the inventory's order, which also applies to equal items.</summary>
    public Comparison<Item.Element>? Order { get; set; }

    /// <summary>Whether guides show weapons of the other weapon type first, instead of those of the main weapon's type.</summary>
    public bool ShowsOtherWeapons { get; set; }

    /// <summary>Whether guides that ask for weapons change the order.</summary>
    public bool SortsWeapons { get; set; } = true;

    /// <summary>Whether items keep their places while the player selects several of them. New items are added at the end.</summary>
    public bool IsSteady { get; set; }

    /// <summary>Sets additional marks on a slot. Slots are reused, so each mark has to be set or removed in every call.</summary>
    public Action<SlotCell, Item.Element>? MarkSlot { get; set; }

    /// <summary>Raised when an item is clicked.</summary>
    public Signal<Item.Element> Pressed { get; } = new();

    /// <summary>Text to show while the list is empty.</summary>
    public string Hint
    {
        set
        {
            // Otherwise the template's own text would be restored when the list is empty the next time.
            m_slots.m_empty?.Get<LocalizeText>()?.Enabled = false;
            m_slots.m_empty?.Get<Label>()?.Text = value;
        }
    }

    /// <summary>Ids of the shown items in sorted order.</summary>
    public IReadOnlyList<long> Ids => m_slots.Data;

    /// <summary>Updates the list at the end of this frame; several calls cause only one update.</summary>
    public void Refresh() => m_bStale = true;

    /// <summary>Updates only the marks of the visible slots at the end of this frame.</summary>
    public void RefreshMarks() => m_bMarksStale = true;

    public void ScrollToStart() => m_slots.ScrollToStart();

    /// <summary>Updates the list immediately.</summary>
    public void Fill()
    {
        m_bStale = m_bMarksStale = false;
        IEnumerable<Item.Element> things = InventoryOrder.Sorted(Filter);
        if (Order is not null) things = things.Order(Comparer<Item.Element>.Create(Order));
        List<long> ids = [.. things.Select(thing => thing.DbId)];
        if (m_nFirst != 0) ids = [.. things.OrderByDescending(RankOf).Select(thing => thing.DbId)];
        else if (IsSteady)
        {
            HashSet<long> there = [.. ids];
            List<long> known = [.. m_slots.Data.Where(there.Contains)];
            ids = [.. known, .. ids.Except(known)];
        }
        m_slots.Fill(ids);
    }

    void ITutorialSort.OnTutorialSort(int sortMetaId)
    {
        m_nFirst = sortMetaId == WEAPONS && !SortsWeapons ? 0 : sortMetaId;
        Fill();
        ScrollToStart();
    }

    /// <summary>Returns a number that is higher for items that a guide wants to be first.</summary>
    int RankOf(Item.Element thing)
    {
        if (m_nFirst != WEAPONS && !ShowsOtherWeapons) return thing.MetaId != m_nFirst ? 0 : thing.ReinforceLevel == 0 ? 2 : 1;
        if (ItemManager.GetWeaponDataFromDbID(thing.DbId)?.Weapon_type is not { } type) return 0;
        bool isSame = type == ItemManager.GetWeaponDataFromDbID(DataManager.Instance.Access<Equip>().GetWeapon(1))?.Weapon_type;
        return isSame != ShowsOtherWeapons ? 2 : 1;
    }

    protected override void OnCreated() => Node.GetAbove<UIBase2D>()?.On<Message.InventoryUpdateItemList>(Refresh);

    protected override void LateStep()
    {
        if (m_bStale) Fill();
        else if (m_bMarksStale) m_slots.Refresh();
        m_bMarksStale = false;
    }
}
