namespace Ardo.Core;

/// <summary>Gives the newest back first, and lets the oldest or any other go.</summary>
public sealed class RemovableStack<T>
{
    readonly List<T> items = [];

    public int Count() => items.Count;

    public void Push(T item) => items.Add(item);

    /// <summary>The newest; the default when there is none.</summary>
    public T? Pop() => Take(items.Count - 1);

    /// <summary>The oldest; the default when there is none.</summary>
    public T? Front() => Take(0);

    /// <summary>Lets the one at this place go, counted from the oldest.</summary>
    public void Remove(int itemAtPosition) => items.RemoveAt(itemAtPosition);

    public void Clear() => items.Clear();

    public IEnumerator<T> getEnumrator() => items.GetEnumerator();

    T? Take(int place)
    {
        if (items.Count == 0) return default;
        T item = items[place];
        items.RemoveAt(place);
        return item;
    }
}
