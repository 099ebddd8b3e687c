/*
 * Keeps its items in an array that running loops share with the list, and moves to another array
 * before a change that would disturb them. Each Loop holds the array and count from its start and
 * raises _loops, which Dispose lowers again. Adding writes beyond the loops' counts, but inserting
 * and removing shift items, so Renew first copies them and leaves the old array to the loops.
 */
namespace Ardo.Engine;

/// <summary>A list whose loops see it as it was when they began, whatever is added or removed meanwhile; looping allocates nothing.</summary>
public sealed class SteadyList<T> : IReadOnlyList<T> where T : class
{
    internal static readonly SteadyList<T> Empty = new();

    T[] _items = [];
    int _loops; // running loops over _items; while there are any, it may only grow at its end

    public int Count { get; private set; }

    public T this[int index] => index < Count ? _items[index] : throw new ArgumentOutOfRangeException(nameof(index));

    public int IndexOf(T item) => Array.IndexOf(_items, item, 0, Count);

    public Loop GetEnumerator() => new(this);

    /// <summary>
    /// Callers that enumerate through the interface box the struct and so allocate; a foreach over
    /// the list itself does not.
    /// </summary>
    IEnumerator<T> IEnumerable<T>.GetEnumerator() => GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    internal void Add(T item)
    {
        if (Count == _items.Length)
            Renew(Math.Max(4, Count * 2));
        _items[Count++] = item;
    }

    internal void Insert(int index, T item)
    {
        if (index == Count)
        {
            Add(item);
            return;
        }
        // With A, B, C in an array of 4 and a loop running, inserting at 1 copies to a new array
        // of 4, and the loop still reads A, B, C.
        if (Count == _items.Length || _loops > 0)
            Renew(Math.Max(4, Count == _items.Length ? Count * 2 : _items.Length));
        Array.Copy(_items, index, _items, index + 1, Count - index);
        _items[index] = item;
        Count++;
    }

    internal void RemoveAt(int index)
    {
        if (_loops > 0)
            Renew(_items.Length);
        Count--;
        Array.Copy(_items, index + 1, _items, index, Count - index);
        _items[Count] = null!;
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
        _items = [];
        Count = _loops = 0;
    }

    void Renew(int size)
    {
        T[] items = new T[size];
        Array.Copy(_items, items, Count);
        _items = items;
        // No loop reads the new array yet. Older loops notice in Dispose that theirs was replaced
        // and leave this count alone.
        _loops = 0;
    }

    /// <summary>One walk over the list as it was at its start.</summary>
    public struct Loop : IEnumerator<T>
    {
        readonly SteadyList<T> _list;
        readonly T[] _items;
        readonly int _count;
        int _next;

        internal Loop(SteadyList<T> list)
        {
            _list = list;
            _items = list._items;
            _count = list.Count;
            list._loops++;
        }

        public readonly T Current => _items[_next - 1];

        readonly object IEnumerator.Current => Current;

        public bool MoveNext() => _next++ < _count;

        public void Reset() => _next = 0;

        public readonly void Dispose()
        {
            if (ReferenceEquals(_list._items, _items) && _list._loops > 0)
                _list._loops--;
        }
    }
}
