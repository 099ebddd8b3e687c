namespace Ardo.Engine;

/// <summary>A list that may change while it is being enumerated: each loop sees the items as they were at its start. Enumerating allocates nothing.</summary>
public sealed class SnapshotList<T> : IReadOnlyList<T> where T : class
{
    internal static readonly SnapshotList<T> Empty = new();

    T[] m_items = [];
    int m_loops; // The number of running loops over m_items. While there are any, items may only be added at its end.

    public int Count { get; private set; }

    public T this[int index] => index < Count ? m_items[index] : throw new ArgumentOutOfRangeException(nameof(index));

    public int IndexOf(T item) => Array.IndexOf(m_items, item, 0, Count);

    public Loop GetEnumerator() => new(this);

    IEnumerator<T> IEnumerable<T>.GetEnumerator() => GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    internal void Add(T item)
    {
        if (Count == m_items.Length)
            Renew(Math.Max(4, Count * 2));
        m_items[Count++] = item;
    }

    internal void Insert(int index, T item)
    {
        if (index == Count)
        {
            Add(item);
            return;
        }
        if (Count == m_items.Length || m_loops > 0)
            Renew(Math.Max(4, Count == m_items.Length ? Count * 2 : m_items.Length));
        Array.Copy(m_items, index, m_items, index + 1, Count - index);
        m_items[index] = item;
        Count++;
    }

    internal void RemoveAt(int index)
    {
        if (m_loops > 0)
            Renew(m_items.Length);
        Count--;
        Array.Copy(m_items, index + 1, m_items, index, Count - index);
        m_items[Count] = null!;
    }

    internal bool Remove(T item)
    {
        int index = IndexOf(item);
        if (index >= 0)
            RemoveAt(index);
        return index >= 0;
    }

    internal void Clear()
    {
        m_items = [];
        Count = m_loops = 0;
    }

    void Renew(int size)
    {
        T[] items = new T[size];
        Array.Copy(m_items, items, Count);
        m_items = items;
        m_loops = 0;
    }

    /// <summary>Enumerates the list as it was at the start of the loop.</summary>
    public struct Loop : IEnumerator<T>
    {
        readonly SnapshotList<T> m_list;
        readonly T[] m_items;
        readonly int m_count;
        int m_next;

        internal Loop(SnapshotList<T> list)
        {
            m_list = list;
            m_items = list.m_items;
            m_count = list.Count;
            list.m_loops++;
        }

        public readonly T Current => m_items[m_next - 1];

        readonly object IEnumerator.Current => Current;

        public bool MoveNext() => m_next++ < m_count;

        public void Reset() => m_next = 0;

        public readonly void Dispose()
        {
            if (ReferenceEquals(m_list.m_items, m_items) && m_list.m_loops > 0)
                m_list.m_loops--;
        }
    }
}
