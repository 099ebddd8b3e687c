/*
 * Keeps a dictionary in memory and puts its entries back when the transaction that changed them is
 * rolled back. Each mutator calls the base class's Change before touching m_items. The first such
 * call in a transaction runs Remember, which copies the entries to m_before; later calls find the
 * object already tracked and copy nothing. A rollback runs Restore and then Forget, a successful
 * save only Forget.
 */
using System.Collections;
using System.Diagnostics.CodeAnalysis;

namespace Ardo.Realm.Accounts;

/// <summary>A dictionary that is restored if a transaction fails.</summary>
public sealed class RollbackDictionary<TKey, TValue> : RollbackBase, IDictionary<TKey, TValue>, IReadOnlyDictionary<TKey, TValue> where TKey : notnull
{
    readonly Dictionary<TKey, TValue> m_items = [];
    /// <summary>
    /// Holds the entries as they were before the transaction's first change. The copy is shallow: a
    /// change inside a value object isn't undone.
    /// </summary>
    readonly List<KeyValuePair<TKey, TValue>> m_before = [];

    public RollbackDictionary() { }

    /// <summary>
    /// Fills m_items without Change, so a rollback never removes these initial items. A duplicate
    /// key throws an ArgumentException.
    /// </summary>
    public RollbackDictionary(IEnumerable<KeyValuePair<TKey, TValue>> items) => m_items = new(items);

    public int Count => m_items.Count;

    bool ICollection<KeyValuePair<TKey, TValue>>.IsReadOnly => false;

    public Dictionary<TKey, TValue>.KeyCollection Keys => m_items.Keys;

    public Dictionary<TKey, TValue>.ValueCollection Values => m_items.Values;

    IEnumerable<TKey> IReadOnlyDictionary<TKey, TValue>.Keys => Keys;

    IEnumerable<TValue> IReadOnlyDictionary<TKey, TValue>.Values => Values;

    ICollection<TKey> IDictionary<TKey, TValue>.Keys => Keys;

    ICollection<TValue> IDictionary<TKey, TValue>.Values => Values;

    public TValue this[TKey key]
    {
        get => m_items[key];
        set
        {
            // With {a: 1}, setting a to 2 and then b to 3 copies {a: 1} once; a rollback brings
            // back exactly that.
            Change();
            m_items[key] = value;
        }
    }

    public void Add(TKey key, TValue value)
    {
        Change();
        m_items.Add(key, value);
    }

    public bool TryAdd(TKey key, TValue value)
    {
        Change();
        return m_items.TryAdd(key, value);
    }

    public bool Remove(TKey key) => Remove(key, out _);

    public bool Remove(TKey key, [MaybeNullWhen(false)] out TValue value)
    {
        // Looked up first, so that a missing key doesn't cause a copy of the whole dictionary.
        if (!m_items.TryGetValue(key, out value))
            return false;
        Change();
        return m_items.Remove(key);
    }

    public void Clear()
    {
        Change();
        m_items.Clear();
    }

    public TValue? GetValueOrDefault(TKey key) => m_items.GetValueOrDefault(key);

    public bool ContainsKey(TKey key) => m_items.ContainsKey(key);

    public bool TryGetValue(TKey key, [MaybeNullWhen(false)] out TValue value) => m_items.TryGetValue(key, out value);

    void ICollection<KeyValuePair<TKey, TValue>>.Add(KeyValuePair<TKey, TValue> item) => Add(item.Key, item.Value);

    bool ICollection<KeyValuePair<TKey, TValue>>.Contains(KeyValuePair<TKey, TValue> item) => m_items.Contains(item);

    /// <summary>
    /// Removes the entry only if its value matches too, not just its key.
    /// </summary>
    bool ICollection<KeyValuePair<TKey, TValue>>.Remove(KeyValuePair<TKey, TValue> item) => m_items.Contains(item) && Remove(item.Key);

    void ICollection<KeyValuePair<TKey, TValue>>.CopyTo(KeyValuePair<TKey, TValue>[] array, int index) =>
        ((ICollection<KeyValuePair<TKey, TValue>>)m_items).CopyTo(array, index);

    public Dictionary<TKey, TValue>.Enumerator GetEnumerator() => m_items.GetEnumerator();

    IEnumerator<KeyValuePair<TKey, TValue>> IEnumerable<KeyValuePair<TKey, TValue>>.GetEnumerator() => GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    protected override void Remember()
    {
        m_before.Clear();
        m_before.AddRange(m_items);
    }

    protected override void Restore()
    {
        // Refills the same instance, so collections handed out by Keys and Values show the
        // restored entries.
        m_items.Clear();
        foreach ((TKey key, TValue value) in m_before)
            m_items.Add(key, value);
    }

    protected override void Forget() => m_before.Clear();
}
