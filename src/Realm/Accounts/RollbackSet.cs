/*
 * Keeps a set in memory whose members are put back if the transaction fails. Its mutators call
 * Change before altering m_items, which copies the members to m_before once per transaction;
 * Restore reads that copy and Forget empties it.
 */
using System.Collections;

namespace Ardo.Realm.Accounts;

/// <summary>A set that is restored if a transaction fails.</summary>
public sealed class RollbackSet<T> : RollbackBase, IReadOnlyCollection<T>
{
    readonly HashSet<T> m_items = [];
    /// <summary>
    /// A list is enough, because the copy is only filled, read through and cleared, never searched.
    /// </summary>
    readonly List<T> m_before = [];

    public int Count => m_items.Count;

    public bool Add(T item)
    {
        // An item that is already present changes nothing, so it returns before Change would copy
        // the set.
        if (m_items.Contains(item))
            return false;
        Change();
        return m_items.Add(item);
    }

    public void UnionWith(IEnumerable<T> items)
    {
        Change();
        m_items.UnionWith(items);
    }

    public bool Remove(T item)
    {
        if (!m_items.Contains(item))
            return false;
        Change();
        return m_items.Remove(item);
    }

    public int RemoveWhere(Predicate<T> match)
    {
        Change();
        return m_items.RemoveWhere(match);
    }

    public void Clear()
    {
        Change();
        m_items.Clear();
    }

    public bool Contains(T item) => m_items.Contains(item);

    public HashSet<T>.Enumerator GetEnumerator() => m_items.GetEnumerator();

    IEnumerator<T> IEnumerable<T>.GetEnumerator() => GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    protected override void Remember()
    {
        m_before.Clear();
        m_before.AddRange(m_items);
    }

    protected override void Restore()
    {
        m_items.Clear();
        // Adds to an emptied set, so members added during the transaction are gone and removed
        // ones are back.
        m_items.UnionWith(m_before);
    }

    protected override void Forget() => m_before.Clear();
}
