namespace Ardo.Core;

/// <summary>A stack from which the oldest or any other element can be removed as well.</summary>
public sealed class RemovableStack<T>
{
    readonly List<T> items = [];

    public int Count() => items.Count;

    public void Push(T item) => items.Add(item);

    /// <summary>Removes and returns the newest element; the default value if the stack is empty.</summary>
    public T? Pop() => Take(items.Count - 1);

    /// <summary>Removes and returns the oldest element; the default value if the stack is empty.</summary>
    public T? Front() => Take(0);

    /// <summary>Removes the element at an index; 0 is the oldest.</summary>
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
