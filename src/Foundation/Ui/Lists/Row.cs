namespace Ardo.Ui;

/// <summary>One row, card or slot of a <see cref="RowPool{T}"/>. It shows different data in turn, so each time it sets all that it shows.</summary>
public abstract class Row<T> : Component
{
    RowPool<T>? m_pool;

    /// <summary>What it shows now.</summary>
    public T Data { get; private set; } = default!;

    /// <summary>Its place in the list; -1 while it shows nothing.</summary>
    public int Index { get; private set; } = -1;

    protected abstract void Show(T data);

    /// <summary>The player picked this row, or no longer. A row that is a toggle shows it by itself.</summary>
    protected virtual void ShowChosen(bool chosen) => Node.Get<Toggle>()?.Set(chosen, notify: false);

    /// <summary>Shows something outside of any list.</summary>
    public void Set(T data)
    {
        Data = data;
        Show(data);
    }

    /// <summary>Picks this row; the list tells its window.</summary>
    [Bound]
    public void Choose() => m_pool?.ChooseAt(Index);

    /// <summary>Tells the list's window of each press, and picks nothing.</summary>
    [Bound]
    public void Press() => m_pool?.Pressed.Invoke(Data);

    internal void Join(RowPool<T> pool)
    {
        m_pool = pool;
        if (Node.Get<Toggle>() is { } toggle) toggle.Changed.Add(() => OnToggled(toggle));
    }

    internal void Fill(int place, T data)
    {
        (Index, Data) = (place, data);
        Show(data);
        Mark();
    }

    internal void Empty()
    {
        (Index, Data) = (-1, default!);
        Node.Active = false;
    }

    internal void Mark() => ShowChosen(m_pool?.ChosenIndex == Index);

    // A second click on the same row changes nothing.
    void OnToggled(Toggle toggle)
    {
        if (toggle.Value) Choose();
        else Mark();
    }
}
