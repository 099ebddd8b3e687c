/*
 * Keeps a list in memory and returns it to its earlier content and order if the transaction fails.
 * Mutators call Change before they touch m_items, and the first call in a transaction copies the
 * whole list to m_before through Remember. The base class then calls Restore and Forget on a
 * rollback, or Forget alone after a save.
 */
using System.Collections;

namespace Ardo.Realm.Accounts;

/// <summary>A list that is restored if a transaction fails.</summary>
public sealed class RollbackList<T> : RollbackBase, IList<T>, IReadOnlyList<T>
{
    readonly List<T> m_items = [], m_before = [];

    public int Count => m_items.Count;

    bool ICollection<T>.IsReadOnly => false;

    public T this[int index]
    {
        get => m_items[index];
        set
        {
            Change();
            m_items[index] = value;
        }
    }

    public void Add(T item)
    {
        Change();
        m_items.Add(item);
    }

    public void AddRange(IEnumerable<T> items)
    {
        // Comes before the items are enumerated, so a rollback also removes those added before an
        // enumeration that throws.
        Change();
        m_items.AddRange(items);
    }

    public void Insert(int index, T item)
    {
        Change();
        m_items.Insert(index, item);
    }

    public bool Remove(T item)
    {
        Change();
        return m_items.Remove(item);
    }

    public void RemoveAt(int index)
    {
        Change();
        m_items.RemoveAt(index);
    }

    public int RemoveAll(Predicate<T> match)
    {
        // Avoids the copy when nothing matches. The predicate can run twice per item, so it must
        // give the same answer both times: for [1, 2] and x > 1, both are tested twice.
        if (!m_items.Exists(match))
            return 0;
        Change();
        return m_items.RemoveAll(match);
    }

    public void Clear()
    {
        Change();
        m_items.Clear();
    }

    public bool Contains(T item) => m_items.Contains(item);

    public int IndexOf(T item) => m_items.IndexOf(item);

    public T? Find(Predicate<T> match) => m_items.Find(match);

    public T? FindLast(Predicate<T> match) => m_items.FindLast(match);

    public bool TrueForAll(Predicate<T> match) => m_items.TrueForAll(match);

    public int FindIndex(Predicate<T> match) => m_items.FindIndex(match);

    /// <summary>
    /// The result is a new list; adding to it or removing from it doesn't change this one.
    /// </summary>
    public List<T> FindAll(Predicate<T> match) => m_items.FindAll(match);

    public bool Exists(Predicate<T> match) => m_items.Exists(match);

    public void ForEach(Action<T> work) => m_items.ForEach(work);

    public void CopyTo(T[] array, int index) => m_items.CopyTo(array, index);

    public List<T>.Enumerator GetEnumerator() => m_items.GetEnumerator();

    IEnumerator<T> IEnumerable<T>.GetEnumerator() => GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    protected override void Remember()
    {
        m_before.Clear();
        m_before.AddRange(m_items);
    }

    protected override void Restore()
    {
        // Emptied first, since AddRange appends; the copy's order and duplicates are kept.
        m_items.Clear();
        m_items.AddRange(m_before);
    }

    protected override void Forget() => m_before.Clear();
}
