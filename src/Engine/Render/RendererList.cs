/*
 * Pairs a list with a dictionary of each renderer's index, so that removal needs no search: the
 * last renderer fills the gap, which changes the order.
 */
namespace Ardo.Engine;

/// <summary>An unordered list of renderers. Adding and removing takes constant time.</summary>
sealed class RendererList : IEnumerable<Renderer>
{
    readonly List<Renderer> m_all = [];
    readonly Dictionary<Renderer, int> m_places = [];

    public int Count => m_all.Count;

    public void Add(Renderer renderer)
    {
        // Adding a renderer twice keeps its first entry.
        if (m_places.TryAdd(renderer, m_all.Count))
            m_all.Add(renderer);
    }

    public void Remove(Renderer renderer)
    {
        if (!m_places.Remove(renderer, out int place))
            return;
        var last = m_all[^1];
        m_all.RemoveAt(m_all.Count - 1);
        if (last == renderer)
            return;
        // Removing A from A, B, C leaves C, B; C's index changes from 2 to 0.
        m_all[place] = last;
        m_places[last] = place;
    }

    public List<Renderer>.Enumerator GetEnumerator() => m_all.GetEnumerator();

    IEnumerator<Renderer> IEnumerable<Renderer>.GetEnumerator() => m_all.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => m_all.GetEnumerator();
}
