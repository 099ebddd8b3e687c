namespace Ardo.Engine;

/// <summary>Renderers in any order: adding and removing takes no time however many there are.</summary>
sealed class RendererList : IEnumerable<Renderer>
{
    readonly List<Renderer> _all = [];
    readonly Dictionary<Renderer, int> _places = [];

    public int Count => _all.Count;

    public void Add(Renderer renderer)
    {
        if (_places.TryAdd(renderer, _all.Count))
            _all.Add(renderer);
    }

    public void Remove(Renderer renderer)
    {
        if (!_places.Remove(renderer, out int place))
            return;
        var last = _all[^1];
        _all.RemoveAt(_all.Count - 1);
        if (last == renderer)
            return;
        _all[place] = last;
        _places[last] = place;
    }

    public List<Renderer>.Enumerator GetEnumerator() => _all.GetEnumerator();

    IEnumerator<Renderer> IEnumerable<Renderer>.GetEnumerator() => _all.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => _all.GetEnumerator();
}
