/*
 * Collects draw items and their sort keys in two parallel lists, which adding, sorting and
 * clearing keep in step.
 */
using System.Runtime.InteropServices;

namespace Ardo.Engine;

/// <summary>Items to draw, sorted by <see cref="DrawItem.Key"/>.</summary>
sealed class DrawList
{
    readonly List<DrawItem> m_items = [];
    readonly List<ulong> m_keys = [];

    public ReadOnlySpan<DrawItem> Items => CollectionsMarshal.AsSpan(m_items);

    public void Add(in DrawItem item)
    {
        m_items.Add(item);
        // The key is computed once here, so later material changes don't affect the order.
        m_keys.Add(item.Key);
    }

    /// <summary>
    /// Reorders the items along with their ascending keys; items with equal keys may swap places.
    /// </summary>
    public void Sort() => CollectionsMarshal.AsSpan(m_keys).Sort(CollectionsMarshal.AsSpan(m_items));

    public void Clear()
    {
        m_items.Clear();
        m_keys.Clear();
    }
}
