using System.Runtime.InteropServices;

namespace Ardo.Engine;

/// <summary>Things to draw, sorted by their keys.</summary>
sealed class DrawList
{
    readonly List<DrawItem> _items = [];
    readonly List<ulong> _keys = [];

    public ReadOnlySpan<DrawItem> Items => CollectionsMarshal.AsSpan(_items);

    public void Add(in DrawItem item)
    {
        _items.Add(item);
        _keys.Add(item.Key);
    }

    public void Sort() => CollectionsMarshal.AsSpan(_keys).Sort(CollectionsMarshal.AsSpan(_items));

    public void Clear()
    {
        _items.Clear();
        _keys.Clear();
    }
}
