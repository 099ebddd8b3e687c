/*
 * Holds one character's items in order and by id, and takes part in the store's transactions. A
 * changed property reaches Change through the item's Bag, while Add and Remove also keep a copy of
 * the list as it was. Save writes or deletes the rows of the changed items. AcceptChanges then
 * drops the copies, or Undo restores the items' fields and the list from them.
 */
using System.Collections;
using System.Text;

namespace Ardo.Realm.Accounts;

/// <summary>A character's inventory. Each item is saved separately and only after a change.</summary>
public sealed class ItemList : IReadOnlyList<Item>, ITracked
{
    readonly Character m_owner;
    /// <summary>
    /// Includes removed items, whose rows Save has to delete. Save doesn't empty it, so that a
    /// commit that fails after the writing can still be undone.
    /// </summary>
    readonly HashSet<Item> m_changed = [];
    readonly List<Item> m_items = [];
    /// <summary>
    /// The Id setter reports no change, so an item's id must stay the same while it is in the list;
    /// this index would keep the old key.
    /// </summary>
    readonly Dictionary<long, Item> m_byId = [];
    Item[]? m_before;

    internal ItemList(Character owner, IEnumerable<Item> saved)
    {
        m_owner = owner;
        foreach (Item item in saved)
            Put(item);
    }

    bool ITracked.IsTracked { get; set; }

    public int Count => m_items.Count;

    public Item this[int index] => m_items[index];

    public Item? Find(long id) => m_byId.GetValueOrDefault(id);

    public Item? Find(Predicate<Item> match) => m_items.Find(match);

    public List<Item> FindAll(Predicate<Item> match) => m_items.FindAll(match);

    public bool Exists(Predicate<Item> match) => m_items.Exists(match);

    /// <exception cref="InvalidOperationException">The item is in an inventory already.</exception>
    public void Add(Item item)
    {
        if (item.Bag is not null || item.Id == 0 || m_byId.ContainsKey(item.Id))
            throw new InvalidOperationException($"Item {item.Id} has no number of its own or lies in a bag already.");
        Remember();
        Put(item);
        // An item moved here from another list in the same transaction has its snapshot already,
        // so its setters no longer call Change. Without this call, Save would miss it.
        Change(item);
    }

    public bool Remove(Item item)
    {
        if (item.Bag != this)
            return false;
        Remember();
        Change(item);
        m_items.Remove(item);
        m_byId.Remove(item.Id);
        item.Bag = null;
        return true;
    }

    public IEnumerator<Item> GetEnumerator() => m_items.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>Called before an item is changed.</summary>
    internal void Change(Item item)
    {
        if (m_owner.Store is not { } store)
            return;
        item.Remember();
        m_changed.Add(item);
        store.Changes.Track(this);
    }

    /// <summary>Describes the items that differ from what is saved.</summary>
    internal IEnumerable<string> FindUnsaved()
    {
        Dictionary<long, string> saved = m_owner.Store!.ItemsOf(m_owner.Id).ToDictionary(item => item.Id, TextOf);
        // The filter takes each listed id out of the saved ones, and what is left is reported
        // last: with 1 and 2 saved and 2 and 3 listed, 3 comes first, then 1. The result can
        // therefore be enumerated only once.
        return m_items.Where(item => !saved.Remove(item.Id, out string? known) || known != TextOf(item)).Select(item => $"item {TextOf(item)} of {m_owner.Id}")
            .Concat(saved.Values.Select(gone => $"saved item {gone} of {m_owner.Id}"));

        static string TextOf(Item item) => Encoding.UTF8.GetString(SavedJson.Write(item));
    }

    /// <summary>Marks all items as changed, because their owner has just been added to the store.</summary>
    internal void ChangeAll() => m_items.ForEach(Change);

    void ITracked.Save(Database database)
    {
        if (m_owner.IsGone)
            return;
        foreach (Item item in m_changed)
        {
            // An item moved to another character is written by that list and deleted by this one.
            // DeleteItem also compares the owner, so either list can be saved first.
            if (item.Bag == this)
                database.WriteItem(m_owner.Id, item.Id, SavedJson.Write(item).ToArray());
            else
                database.DeleteItem(m_owner.Id, item.Id);
        }
    }

    void ITracked.AcceptChanges()
    {
        foreach (Item item in m_changed)
            item.Settle();
        m_changed.Clear();
        m_before = null;
    }

    void ITracked.Undo()
    {
        foreach (Item item in m_changed)
            item.Undo();
        m_changed.Clear();
        if (m_before is not { } before)
            return;
        m_before = null;
        // If an item's former list was undone first, its Bag points there again and must stay so.
        foreach (Item item in m_items.Where(item => item.Bag == this))
            item.Bag = null;
        m_items.Clear();
        m_byId.Clear();
        foreach (Item item in before)
            Put(item);
    }

    void Put(Item item)
    {
        m_items.Add(item);
        m_byId.Add(item.Id, item);
        item.Bag = this;
    }

    void Remember()
    {
        if (m_owner.Store is not null)
            m_before ??= [.. m_items];
    }
}
