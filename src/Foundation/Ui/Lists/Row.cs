namespace Ardo.Ui;

/// <summary>A row, card or slot of a <see cref="RowPool{T}"/>. Rows are reused for other data, so Show must set everything that the row displays.</summary>
public abstract class Row<T> : Component
{
    RowPool<T>? m_pool;

    public T Data { get; private set; } = default!;

    /// <summary>The row's index in the list; -1 while the row is unused.</summary>
    public int Index { get; private set; } = -1;

    /// <summary>Whether the row shows the last entry of its list.</summary>
    protected bool IsLast => Index == m_pool?.Data.Count - 1;

    /// <summary>
    /// What the row's buttons act on. If it changes between the two clicks of a double click, the second click is ignored. Null for rows whose buttons may be
    /// clicked in quick succession.
    /// </summary>
    protected virtual object? Subject => null;

    protected abstract void Show(T data);

    /// <summary>Called when the row is selected or deselected. By default sets the row's toggle, if it has one.</summary>
    protected virtual void ShowChosen(bool chosen) => Node.Get<Toggle>()?.Set(chosen, notify: false);

    /// <summary>Shows data in a row that belongs to no list.</summary>
    public void Set(T data)
    {
        Take(data);
        Show(data);
    }

    /// <summary>Selects this row. If it wasn't selected before, the list raises its Chosen event.</summary>
    [Bound]
    public void Choose() => m_pool?.ChooseAt(Index);

    /// <summary>Raises the list's Pressed event without selecting the row.</summary>
    [Bound]
    public void Press() => m_pool?.Pressed.Invoke(Data);

    internal void Join(RowPool<T> pool)
    {
        m_pool = pool;
        if (Node.Get<Toggle>() is { } toggle) toggle.Changed.Add(() => OnToggled(toggle));
    }

    internal void Fill(int place, T data)
    {
        Index = place;
        Take(data);
        Show(data);
        Mark();
    }

    internal void Empty()
    {
        (Index, Data) = (-1, default!);
        Node.Active = false;
    }

    internal void Mark() => ShowChosen(m_pool?.ChosenIndex == Index);

    void Take(T data)
    {
        object? before = Subject;
        Data = data;
        if (!Equals(before, Subject)) UiCamera.Renew(Node);
    }

    // A click on the selected row must not deselect it.
    void OnToggled(Toggle toggle)
    {
        if (toggle.Value) Choose();
        else Mark();
    }
}
