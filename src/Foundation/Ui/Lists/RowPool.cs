namespace Ardo.Ui;

/// <summary>
/// A list of any length, made of copies of one template row. In a scroll view there are only as many rows as are visible; rows that leave the view are reused
/// at the other end.
/// </summary>
/// <remarks>Rows are laid out from left to right and then downwards. In a list that scrolls sideways they go downwards first.</remarks>
public sealed partial class RowPool<T> : Component
{
    /// <summary>The template of the rows. All rows have its size.</summary>
    public Row<T> m_row = null!;

    /// <summary>Shown while the list is empty; usually a hint how to get a first entry.</summary>
    public Node? m_empty;

    readonly List<T> m_listData = [];
    readonly List<Row<T>> m_listRow = [];

    /// <summary>Raised when another row is selected, by the player or by code.</summary>
    public Signal<T> Chosen { get; } = new();

    /// <summary>Raised for each click that calls <see cref="Row{T}.Press"/>, also repeatedly for the same row. Doesn't select the row.</summary>
    public Signal<T> Pressed { get; } = new();

    /// <summary>Raised each time the last row becomes visible, so that the window can request more data.</summary>
    public Signal EndReached { get; } = new();

    public IReadOnlyList<T> Data => m_listData;

    /// <summary>The rows in use, in no particular order.</summary>
    public IEnumerable<Row<T>> Rows => m_listRow.Where(row => row.Index >= 0);

    public bool HasChosen => ChosenIndex >= 0;

    /// <summary>The selected data; the default value if nothing is selected.</summary>
    public T? ChosenData => HasChosen ? m_listData[ChosenIndex] : default;

    internal int ChosenIndex { get; private set; } = -1;

    /// <summary>Replaces the data. The scroll position is kept, and so is the selection if an equal item is still in the list.</summary>
    public void Fill(IEnumerable<T> data)
    {
        (bool had, T? chosen) = (HasChosen, ChosenData);
        T[] all = [.. data];
        m_listData.Clear();
        m_listData.AddRange(all);
        ChosenIndex = had ? m_listData.IndexOf(chosen!) : -1;
        m_empty?.Active = all.Length == 0;
        m_bEndSeen = false;
        Measure();
        LayOut(anew: true);
    }

    /// <summary>Updates the visible rows after a change of data that they show.</summary>
    public void Refresh() => LayOut(anew: true);

    /// <summary>
    /// Selects the first matching row and scrolls to it. Without a match, deselects the current row and returns false. Set scrolls to false if the list is only
    /// updated, since the player may be looking at another part of it.
    /// </summary>
    /// <param name="notify">Whether <see cref="Chosen"/> is raised.</param>
    public bool Choose(Predicate<T> match, bool scrolls = true, bool notify = true)
    {
        int place = m_listData.FindIndex(match);
        ChooseAt(place, notify);
        if (scrolls && place >= 0) ScrollTo(place);
        return place >= 0;
    }

    public void ChooseAt(int place, bool notify = true)
    {
        if (place == ChosenIndex) return;
        ChosenIndex = place;
        foreach (Row<T> row in Rows) row.Mark();
        if (notify && place >= 0) Chosen.Invoke(m_listData[place]);
    }

    protected override void OnCreated() => m_row.Node.Active = false;
}
