namespace Ardo.Ui;

/// <summary>
/// A list of any length, made of copies of one row. On a scroll view there are only as many as can be seen: what leaves at one
/// end comes in at the other, filled anew.
/// </summary>
/// <remarks>Rows go from left to right as far as there is room, then on below; where the list scrolls sideways, the other way.</remarks>
public sealed partial class RowPool<T> : Component
{
    /// <summary>The sample that is copied. Its size is that of all rows.</summary>
    public Row<T> m_row = null!;

    /// <summary>Shown while the list is empty: a sentence that says where the first one comes from.</summary>
    public Node? m_empty;

    readonly List<T> m_listData = [];
    readonly List<Row<T>> m_listRow = [];

    /// <summary>The player picked another row, or the window did.</summary>
    public Signal<T> Chosen { get; } = new();

    /// <summary>The player pressed a row that does something at once, and may do so again: nothing is picked.</summary>
    public Signal<T> Pressed { get; } = new();

    /// <summary>The last row has come into sight: whoever shows a part of a long list asks for more.</summary>
    public Signal EndReached { get; } = new();

    public IReadOnlyList<T> Data => m_listData;

    /// <summary>The rows that show something now, in no order.</summary>
    public IEnumerable<Row<T>> Rows => m_listRow.Where(row => row.Index >= 0);

    public bool HasChosen => ChosenIndex >= 0;

    /// <summary>What was picked; nothing while there is none.</summary>
    public T? ChosenData => HasChosen ? m_listData[ChosenIndex] : default;

    internal int ChosenIndex { get; private set; } = -1;

    /// <summary>Shows these. The list stays scrolled to where it was, and what equals the chosen one is chosen.</summary>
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

    /// <summary>Fills the rows in sight anew, after a change of something that they show.</summary>
    public void Refresh() => LayOut(anew: true);

    /// <summary>Picks the first row of which this is so, and brings it into sight. False when there is none.</summary>
    public bool Choose(Predicate<T> match)
    {
        int place = m_listData.FindIndex(match);
        ChooseAt(place);
        if (place >= 0) ScrollTo(place);
        return place >= 0;
    }

    public void ChooseAt(int place)
    {
        if (place == ChosenIndex) return;
        ChosenIndex = place;
        foreach (Row<T> row in Rows) row.Mark();
        if (place >= 0) Chosen.Invoke(m_listData[place]);
    }

    protected override void OnCreated() => m_row.Node.Active = false;
}
